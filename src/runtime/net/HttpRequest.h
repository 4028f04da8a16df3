#pragma once

#include <cstddef>
#include <cstdint>
#include <filesystem>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Pelzo {

/// What to ask of an http or https address, and how much patience to have. Times count by the application's real clock.
struct HttpRequest {
  std::string url;
  /// Whole lines: "Pragma: no-cache".
  std::vector<std::string> headers;
  /// Makes it a POST, sent in one piece.
  std::optional<std::string> body;
  /// Certificates that may vouch for an https host, beside those of the system.
  std::filesystem::path caFile;
  /// For another try. An idle connection of the last network looks alive until it is used.
  bool needsNewConnection = false;

  /// Seconds for the whole exchange.
  std::optional<double> timeLimit;
  /// Seconds in which fewer than `leastProgress` bytes went in either direction.
  double stallLimit = 30;
  std::int64_t leastProgress = 1;
  /// Bytes of the response's body.
  std::size_t sizeLimit = 16 << 20;

  /// Takes the body piece by piece, in place of `HttpTransfer::Body`. It gets nothing of a response with an error
  /// status, and fails the transfer by throwing.
  std::function<void(std::string_view bytes)> receive;
};

}  // namespace Pelzo
