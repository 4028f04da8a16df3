#include "runtime/net/HttpClient.h"

#include <curl/curl.h>

namespace Pelzo {

HttpClient::HttpClient() {
  curl_global_init(CURL_GLOBAL_DEFAULT);
  multi = curl_multi_init();
  // Servers close idle connections, which over TLS shows only in their use. A request that finds six such fails.
  constexpr long MostIdle = 4;
  curl_multi_setopt(multi, CURLMOPT_MAXCONNECTS, MostIdle);
  App().PhaseEvent(Phase::Arrivals) += {this, &HttpClient::ArrivalsHandler};
}

HttpClient::~HttpClient() {
  for (const auto& entry : transfers) {
    if (const auto transfer = entry.lock()) transfer->Abort();
  }
  curl_multi_cleanup(multi);
  curl_global_cleanup();
}

std::shared_ptr<HttpTransfer> HttpClient::Start(HttpRequest request) {
  std::shared_ptr<HttpTransfer> transfer(new HttpTransfer(std::move(request), multi, allowance));
  transfers.push_back(transfer);
  return transfer;
}

void HttpClient::ArrivalsHandler() {
  std::erase_if(transfers, [](const auto& entry) { return entry.expired() || entry.lock()->IsDone(); });
  if (transfers.empty()) return;

  allowance = BytesPerFrame;
  for (const auto& entry : transfers) entry.lock()->Resume();
  int running = 0;
  curl_multi_perform(multi, &running);
  CollectResults();
  // A receiver may start transfers and drop them.
  for (const auto& entry : std::vector(transfers)) {
    if (const auto transfer = entry.lock()) transfer->Update();
  }
}

void HttpClient::CollectResults() {
  int left = 0;
  while (const CURLMsg* message = curl_multi_info_read(multi, &left)) {
    HttpTransfer* transfer = nullptr;
    curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
    transfer->result = message->data.result;
  }
}

}  // namespace Pelzo
