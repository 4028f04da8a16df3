#pragma once

#include <map>
#include <string>
#include <vector>

#include "runtime/base/Tracked.h"

namespace Pelzo {

/// Answers HTTP requests on loopback with exactly the bytes that a test gives it, right or wrong, and then closes.
/// It works in every frame of the running application.
class CannedHttpServer : public Tracked {
 public:
  CannedHttpServer();
  ~CannedHttpServer() override;

  /// A whole response with its declared length.
  static std::string Response(std::string_view body, int status = 200);

  /// From now on `path` is answered so. Gives its address.
  std::string Serve(const std::string& path, std::string response);
  /// The same, but the connection stays open afterwards, for `Continue`.
  std::string ServeAndLinger(const std::string& path, std::string beginning);
  /// Sends more on every connection that lingers.
  void Continue(std::string_view bytes);

  /// What each connection has sent so far.
  std::vector<std::string> requests;

 private:
  struct Answer {
    std::string bytes;
    bool lingers = false;
  };
  struct Client {
    int socket;
    std::string unsent;
    bool answered = false;
    bool lingers = false;
  };

  void InputPhaseHandler();
  void Attend(Client& client, std::string& request);

  int listener;
  int port;
  std::map<std::string, Answer> answers;
  std::vector<Client> clients;
};

}  // namespace Pelzo
