#pragma once

#include <vector>

#include "runtime/core/Singleton.h"
#include "runtime/net/HttpTransfer.h"

namespace Pelzo {

/// Runs HTTP requests side by side, a little in every frame, and never blocks.
///
///     const auto transfer = HttpClient::Instance().Start({.url = url});
///     co_await transfer;
///     if (!transfer->Failed()) Show(transfer->Body());
class HttpClient : public Tracked, public Singleton<HttpClient> {
 public:
  /// About so many bytes reach all receivers together in one frame, so that their work cannot hold it up.
  static constexpr std::size_t BytesPerFrame = 384 << 10;

  HttpClient();
  ~HttpClient() override;

  [[nodiscard]] std::shared_ptr<HttpTransfer> Start(HttpRequest request);

 private:
  void ArrivalsHandler();
  void CollectResults();

  void* multi;
  std::vector<std::weak_ptr<HttpTransfer>> transfers;
  std::size_t allowance = 0;
};

}  // namespace Pelzo
