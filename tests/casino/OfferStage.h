#pragma once

#include "model/CasinoModel.h"
#include "runtime/text/ITextSink.h"
#include "tests/casino/LobbyStage.h"
#include "tests/support/Gestures.h"

namespace Pelzo::Casino {

/// A logged-in player in the lobby, for tests of what it offers. The server's clock stands at `Start`.
class OfferStage : public LobbyStage {
 protected:
  static constexpr std::int64_t Start = 1'000'000;

  OfferStage() {
    LogIn(fmt::format(R"({{"serverTime": {}}})", Start));
    TakeAsked();
  }

  static std::int64_t In(int seconds) { return CasinoModel::ServerTime() + seconds * 1000; }

  /// A product record, with these further members.
  static std::string Product(std::string_view id, std::string_view price = "4.99", std::string_view more = "") {
    return fmt::format(R"({{"id": "{0}", "storeId": "store.{0}", "priceList": {{"USD": {{"amount": "{1}"}}}},
                           "deliverables": {{"Coins": {{"amount": 1500}}, "VIPXP": {{"amount": 20}}}}{2}{3}}})",
                       id, price, more.empty() ? "" : ", ", more);
  }

  /// The active object that these names lead to, each at any depth below the last: "Popup_Deal/Buy". Null if none.
  Object* Seen(std::string_view path) const { return SeenBelow(host.Owner(), path); }
  std::string TextOf(std::string_view path) const {
    return Seen(path) ? Seen(path)->Find<ITextSink>()->Text() : "(not seen)";
  }
  /// Taps it once all has come to rest, and waits for what follows.
  void Choose(std::string_view path) {
    Settle();
    ASSERT_NE(Seen(path), nullptr) << path;
    Tap(*Seen(path));
    Settle();
  }

 private:
  static Object* SeenBelow(Object& root, std::string_view path) {
    const std::string_view name = path.substr(0, path.find('/'));
    for (Object* child : root.Children()) {
      if (!child->IsActiveInHierarchy()) continue;
      if (child->Name() == path) return child;
      if (Object* found = SeenBelow(*child, child->Name() == name ? path.substr(name.size() + 1) : path)) return found;
    }
    return nullptr;
  }
};

}  // namespace Pelzo::Casino
