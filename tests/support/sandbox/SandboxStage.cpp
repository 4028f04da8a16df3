#include "tests/support/sandbox/SandboxStage.h"

#include <cmath>

#include "host/settings/AppSettings.h"
#include "tests/support/TestContent.h"

namespace Pelzo {

SandboxStage::SandboxStage()
    : server({.stateFolder = scratch / "sandbox",
              .contentFolder = BuiltContentFolder(),
              .gamePort = 0,
              .httpPort = 0,
              .clock = [this] { return std::llround(serverSeconds * 1000); },
              .scenario = "bare"}) {
  ApplicationStartedEvent += {this, &SandboxStage::ApplicationStartedHandler};
  ApplicationStartedHandler();
}

bool SandboxStage::AdvanceUntilReceived(std::string_view command, int count, double limit) {
  if (!AdvanceUntil([&] { return server.received.Count(command) >= count; }, limit)) return false;
  Step();
  return true;
}

void SandboxStage::ApplicationStartedHandler() {
  AppSettings& settings = AppSettings::Instance();
  settings.ServerHost = server.GameAddress();
  settings.CaFile = server.CertificateFile();
  settings.ErrorServiceUrl = server.HttpUrl();
  App().PhaseEvent(Phase::Input) += {this, &SandboxStage::FrameHandler};
}

void SandboxStage::FrameHandler() {
  serverSeconds += Time().UnscaledDelta();
  server.Poll();
}

}  // namespace Pelzo
