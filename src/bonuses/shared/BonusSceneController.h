#pragma once

#include "engine/flow/data/SpinReply.h"
#include "engine/slot/game/SceneControllerBase.h"
#include "runtime/drawing/Camera.h"

namespace Pelzo::Games {

/// The base of a scene without reels. Hiding it deactivates this object with all below it. A subclass begins its show
/// in `ShowScene`, which the rules screen would call again, so the way into it must disable the dash's other buttons.
class BonusSceneController : public SceneControllerBase {
 public:
  static void Describe(Description<BonusSceneController>& d);

  void ShowScene() override;
  void HideScene() override;
  void UpdateData(const INetworkData& message) override;

 protected:
  void WakeStep() override;

  /// Hands the message's "data" to the scene's forwarders. The scene counts as loaded afterwards.
  virtual void ProcessMachineInfo(const INetworkData& message);

  /// With every spin, whichever scene it was played in. It hands the spin to the scene's forwarders.
  virtual void ProcessSpin(const SpinReply& spin) { ForwardToAll(dataForwarders, spin.Node()); }

  /// The server has refused a spin or a choice while this scene is shown.
  virtual void SpinRefused() {}
  /// A scene that says no leaves the player the bet and the rules.
  virtual bool IsBonus() const { return true; }

  bool IsShown() const { return shown; }

  Ref<Camera> sceneCamera;

 private:
  void ProcessError(const INetworkData& errorData) override;
  void SetShown(bool on);

  bool shown = false;
};

}  // namespace Pelzo::Games
