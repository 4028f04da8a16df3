#pragma once

#include "sandbox/Server.h"
#include "tests/support/Stage.h"

namespace Pelzo {

/// A stage with the local game server. The server works at the start of every frame and runs on the test's clock; it
/// goes on across `Restart()`, and the application's settings point at it.
class SandboxStage : public Stage {
 public:
  SandboxStage();

  /// Steps until the server has received so many requests of a command, and one frame more for its answer.
  [[nodiscard]] bool AdvanceUntilReceived(std::string_view command, int count = 1, double limit = 10);

  /// The server's time in seconds since 1970. Add to it for a jump of its clock.
  double serverSeconds = 1'800'000'000;
  /// It serves the build's content, until `SetContentFolder` says otherwise. Its scenario is "bare", until
  /// `SetScenario` names another.
  Sandbox::Server server;

 private:
  void ApplicationStartedHandler();
  void FrameHandler();
};

}  // namespace Pelzo
