#pragma once

#include "host/services/desktop/DesktopServices.h"
#include "shell/screen/LoadScreenController.h"
#include "tests/shell/Recorders.h"
#include "tests/support/sandbox/SandboxStage.h"

namespace Pelzo::Casino {

using Texts = std::vector<std::string>;

/// The host with the real load screen, a recording lobby and cabinet, and a sandbox that serves two small games.
class HostStage : public SandboxStage {
 protected:
  HostStage();

  /// Puts up the load screen and the lobby, as the lobby scene does. After `Restart` it is the player's next start.
  void Launch(bool lobbyFirst = true);

  /// An object of the load screen, by its name.
  Object& Part(std::string_view name) const;
  bool Shows(std::string_view name) const { return screen && Part(name).IsActiveInHierarchy(); }
  [[nodiscard]] bool AdvanceUntilShown(std::string_view name, double limit = 50);
  /// Waits for the button, and for whatever brings it to rest.
  void TapWhenShown(std::string_view name);
  void ChooseGuest();
  [[nodiscard]] bool AdvanceUntilHandedOver() {
    return AdvanceUntil([&] { return !screen; }, 30);
  }

  Calls calls;
  std::unique_ptr<RecordingLobby> lobby;
  RecordingCabinet* cabinet = nullptr;
  std::optional<DesktopServices> outside;
  Ref<LoadScreenController> screen;
};

}  // namespace Pelzo::Casino
