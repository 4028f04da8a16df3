#include "runtime/net/HttpTransfer.h"

#include <curl/curl.h>
#include <fmt/format.h>

#include <cstdlib>
#include <tuple>
#include <utility>

#include "runtime/core/Clock.h"

namespace Pelzo {
namespace {

/// Naming any host replaces the environment's list, so that is carried over.
std::string HostsWithoutProxy() {
  std::string hosts = "localhost,127.0.0.0/8,::1";
  for (const char* variable : {"no_proxy", "NO_PROXY"}) {
    const char* listed = std::getenv(variable);
    if (listed && listed == std::string_view("*")) return listed;
    if (listed) hosts += fmt::format(",{}", listed);
  }
  return hosts;
}

/// Any other failure, such as a certificate that does not fit, would only come again.
bool IsOfTheNetwork(int failure) {
  constexpr std::array Failures{CURLE_COULDNT_RESOLVE_PROXY, CURLE_COULDNT_RESOLVE_HOST, CURLE_COULDNT_CONNECT,
                                CURLE_SSL_CONNECT_ERROR,     CURLE_SEND_ERROR,           CURLE_RECV_ERROR,
                                CURLE_GOT_NOTHING,           CURLE_PARTIAL_FILE,         CURLE_OPERATION_TIMEDOUT};
  return std::ranges::count(Failures, failure) > 0;
}

template <class T>
T Info(CURL* easy, CURLINFO key) {
  T value{};
  curl_easy_getinfo(easy, key, &value);
  return value;
}

}  // namespace

/// The library's side of a transfer, which lasts until it ends.
struct HttpTransfer::Handle {
  ~Handle() {
    curl_multi_remove_handle(multi, easy);
    curl_easy_cleanup(easy);
    curl_slist_free_all(headers);
  }

  std::string Describe(int failure) const {
    const std::string text = failure == CURLE_OK ? "" : curl_easy_strerror(static_cast<CURLcode>(failure));
    // Only these tell what is wrong with a certificate. Other details may name a proxy with its password.
    return failure == CURLE_PEER_FAILED_VERIFICATION ? fmt::format("{}: {}", text, details.data()) : text;
  }

  CURLM* multi;
  CURL* easy = curl_easy_init();
  curl_slist* headers = nullptr;
  std::array<char, CURL_ERROR_SIZE> details{};
};

HttpTransfer::HttpTransfer(HttpRequest request, void* multi, std::size_t& allowance)
    : request(std::move(request)),
      handle(new Handle{multi}),
      allowance(allowance),
      startedAt(Time().Real()),
      movedAt(startedAt) {
  Configure();
  if (const CURLMcode code = curl_multi_add_handle(multi, handle->easy)) End(curl_multi_strerror(code));
}

HttpTransfer::~HttpTransfer() = default;

float HttpTransfer::Progress() const {
  if (done && !Failed()) return 1;
  return declaredLength > 0 ? static_cast<float>(received) / static_cast<float>(*declaredLength) : 0;
}

void HttpTransfer::Configure() {
  const auto set = [this](CURLoption option, auto value) { curl_easy_setopt(handle->easy, option, value); };
  set(CURLOPT_URL, request.url.c_str());
  // The library could also read local files and speak many other protocols, and addresses come from outside.
  set(CURLOPT_PROTOCOLS_STR, "http,https");
  set(CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
  set(CURLOPT_FOLLOWLOCATION, 1L);
  set(CURLOPT_MAXREDIRS, 8L);
  set(CURLOPT_NOPROXY, HostsWithoutProxy().c_str());
  // The library goes on looking into the system's folder of certificates.
  if (!request.caFile.empty()) set(CURLOPT_CAINFO, request.caFile.c_str());
  set(CURLOPT_NOSIGNAL, 1L);
  // Without this, ending a transfer waits for its name look-up.
  set(CURLOPT_QUICK_EXIT, 1L);
  // Where a host has several addresses, a silent one gets half of this.
  set(CURLOPT_CONNECTTIMEOUT_MS, static_cast<long>(request.stallLimit * 1000));
  // Over HTTP/2 all requests share a connection, on which some servers send one file after the other.
  set(CURLOPT_HTTP_VERSION, long{CURL_HTTP_VERSION_1_1});
  set(CURLOPT_FRESH_CONNECT, long{request.needsNewConnection});
  set(CURLOPT_ERRORBUFFER, handle->details.data());
  set(CURLOPT_PRIVATE, this);
  set(CURLOPT_WRITEFUNCTION, &Collect);
  set(CURLOPT_WRITEDATA, this);
  set(CURLOPT_HEADERFUNCTION, &NoteHeader);
  set(CURLOPT_HEADERDATA, this);
  if (request.body) {
    set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.body->size()));
    set(CURLOPT_POSTFIELDS, request.body->data());
    request.headers.emplace_back("Expect:");
  }
  for (const std::string& line : request.headers) handle->headers = curl_slist_append(handle->headers, line.c_str());
  set(CURLOPT_HTTPHEADER, handle->headers);
}

// Bytes are only put aside here, as a receiver that ran inside the library could not start or end a transfer.
std::size_t HttpTransfer::Collect(char* bytes, std::size_t, std::size_t count, void* transfer) {
  auto& self = *static_cast<HttpTransfer*>(transfer);
  self.paused = self.allowance == 0;
  if (self.paused) return CURL_WRITEFUNC_PAUSE;
  self.allowance -= std::min(self.allowance, count);
  self.arrived.append(bytes, count);
  return count;
}

std::size_t HttpTransfer::NoteHeader(char* bytes, std::size_t, std::size_t count, void* transfer) {
  auto& self = *static_cast<HttpTransfer*>(transfer);
  const std::string_view line(bytes, count);
  // Another response may follow, as after a redirect.
  if (line.starts_with("HTTP/")) self.headersEnded = false;
  if (line == "\r\n" || line == "\n") self.headersEnded = true;
  return count;
}

void HttpTransfer::Resume() {
  if (done || !std::exchange(paused, false)) return;
  // Waiting for its turn is no stall.
  movedAt = Time().Real();
  curl_easy_pause(handle->easy, CURLPAUSE_CONT);
}

void HttpTransfer::Update() {
  // The library takes a response that breaks off within its headers for an empty one.
  if (result == CURLE_OK && !headersEnded) result = CURLE_PARTIAL_FILE;
  if (!done && status == 0) ReadHeaders();
  if (!done) HandOver();
  if (!done && result) {
    brokeOff = IsOfTheNetwork(*result);
    End(handle->Describe(*result));
  }
  if (!done) CheckTimes();
}

void HttpTransfer::ReadHeaders() {
  const auto code = Info<long>(handle->easy, CURLINFO_RESPONSE_CODE);
  const auto length = Info<curl_off_t>(handle->easy, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T);
  // Redirects pass through here too, and their bodies never arrive.
  const bool isLast = result == CURLE_OK || !arrived.empty() || (length >= 0 && code >= 200 && code / 100 != 3);
  if (code == 0 || !isLast) return;
  status = static_cast<int>(code);
  if (length >= 0) declaredLength = length;
  if (status / 100 != 2) End(fmt::format("The server answered with the status {}.", status));
}

void HttpTransfer::HandOver() {
  std::string bytes = std::exchange(arrived, {});
  received += bytes.size();
  if (received > request.sizeLimit || std::cmp_greater(declaredLength.value_or(0), request.sizeLimit)) {
    return End(fmt::format("The response is longer than the {} bytes allowed.", request.sizeLimit));
  }
  if (bytes.empty()) return;
  try {
    if (request.receive) {
      request.receive(bytes);
    } else {
      body += bytes;
    }
  } catch (const std::exception& failure) {
    End(fmt::format("The response was not taken: {}", failure.what()));
  }
  // The next frame's bytes find the room made, which costs more than to copy them.
  bytes.clear();
  arrived = std::move(bytes);
}

void HttpTransfer::CheckTimes() {
  const double now = Time().Real();
  const auto total = Info<curl_off_t>(handle->easy, CURLINFO_SIZE_UPLOAD_T) + static_cast<std::int64_t>(received) +
                     Info<long>(handle->easy, CURLINFO_HEADER_SIZE);
  // A redirect begins the count anew.
  if (std::abs(total - moved) >= request.leastProgress) std::tie(moved, movedAt) = std::pair(total, now);
  if (request.timeLimit && now - startedAt >= *request.timeLimit) {
    End(fmt::format("The request took more than {} seconds.", *request.timeLimit));
  } else if (now - movedAt >= request.stallLimit) {
    brokeOff = true;
    End(fmt::format("Next to nothing arrived for {} seconds.", request.stallLimit));
  }
}

void HttpTransfer::End(std::string reason) {
  if (std::exchange(done, true)) return;
  error = std::move(reason);
  handle.reset();
}

}  // namespace Pelzo
