/*
 * Compares the bare parsing of a JSON message of some 100 KB with the host's way, which turns the
 * same text into network data and looks up 100 amounts in it.
 */
#include <nlohmann/json.hpp>

#include "benchmarks/Bench.h"
#include "host/network/messages/NetworkUtils.h"

namespace Pelzo {
namespace {

std::string ProductKey(int index) { return fmt::format("product{}", index); }

/// A store of some 400 products.
std::string MessageOf100k() {
  std::string text = R"({"command":"StoreInventoryUpdate","data":{)";
  // Each product ends in a comma, which the server time after the loop needs before it.
  for (int i = 0; text.size() < 100'000; ++i) {
    text += '"' + ProductKey(i) +
            R"(":{"storeId":"com.example.coins.large","best":true,"stops":[10,25,50,100,250],)"
            R"("priceList":{"USD":{"currency":"USD","amount":19.99,"salePrice":9.99}},)"
            R"("deliverables":{"Coins":{"amount":25000000000},"VIPXP":{"amount":200}}},)";
  }
  return text + R"("serverTime":1798281600000}})";
}

const bool json = AddLine("json_100k_ms", [](benchmark::State& state) {
  const std::string text = MessageOf100k();
  for (auto _ : state) benchmark::DoNotOptimize(nlohmann::json::parse(text));
});

const bool message = AddLine("message_100k_ms", [](benchmark::State& state) {
  const std::string text = MessageOf100k();
  for (auto _ : state) {
    const INetworkData data = NetworkUtils::TransformResponseData(text)["data"];
    // Takes every fourth product, from product0 to product396. At some 230 characters each, the
    // text holds more than 400, so all of these exist.
    for (int i = 0; i < 100; ++i) benchmark::DoNotOptimize(data[ProductKey(i * 4)].Long("deliverables.Coins.amount"));
  }
});

}  // namespace
}  // namespace Pelzo
