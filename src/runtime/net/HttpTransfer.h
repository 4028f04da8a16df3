#pragma once

#include <cstdint>
#include <memory>

#include "runtime/net/HttpRequest.h"

namespace Pelzo {

/// One request under way, and its response. A routine can `co_await` the pointer that `HttpClient::Start` gives;
/// dropping that pointer aborts it.
class HttpTransfer {
 public:
  ~HttpTransfer();

  bool IsDone() const { return done; }
  /// A network error, a limit that was passed, an abort, or a status outside 200 to 299.
  bool Failed() const { return !error.empty(); }
  /// It failed because the network did, so another try may go better.
  bool BrokeOff() const { return brokeOff; }
  /// It never holds the address, which may carry a key.
  const std::string& Error() const { return error; }

  /// 0 until the headers of the last response are there.
  int Status() const { return status; }
  std::optional<std::int64_t> DeclaredLength() const { return declaredLength; }
  std::size_t Received() const { return received; }
  /// From 0 to 1; without a declared length it is 0 until the end.
  float Progress() const;
  /// Empty when the request has a receiver of its own.
  const std::string& Body() const { return body; }

  void Abort() { End("The request was aborted."); }

 private:
  friend class HttpClient;
  struct Handle;

  HttpTransfer(HttpRequest request, void* multi, std::size_t& allowance);

  void Configure();
  static std::size_t Collect(char* bytes, std::size_t, std::size_t count, void* transfer);
  static std::size_t NoteHeader(char* bytes, std::size_t, std::size_t count, void* transfer);
  void Resume();
  /// Passes on what this frame brought, and ends the transfer if it is over or has passed a limit.
  void Update();
  void ReadHeaders();
  void HandOver();
  void CheckTimes();
  void End(std::string reason);

  HttpRequest request;
  std::unique_ptr<Handle> handle;
  /// What all transfers together may still take in this frame.
  std::size_t& allowance;
  /// The library's verdict, once it has one.
  std::optional<int> result;
  /// Those of the last response.
  bool headersEnded = false;
  bool paused = false;
  bool done = false;
  bool brokeOff = false;

  double startedAt;
  double movedAt;
  std::int64_t moved = 0;

  int status = 0;
  std::optional<std::int64_t> declaredLength;
  std::size_t received = 0;
  std::string arrived;
  std::string body;
  std::string error;
};

}  // namespace Pelzo
