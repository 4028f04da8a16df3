#include "engine/slot/features/ReelsceneControllerWithFeatures.h"

namespace Pelzo::Games {

PELZO_REGISTER(ReelsceneControllerWithFeatures);

void ReelsceneControllerWithFeatures::Describe(Description<ReelsceneControllerWithFeatures>& d) {
  d.Base<ReelSceneController>().Field("featureController", &ReelsceneControllerWithFeatures::featureController,
                                      Required);
}

void ReelsceneControllerWithFeatures::WakeStep() {
  featureController->AllFeaturesComplete += {this, [this] { InvokeAllPlayElementsFinished(); }};
  ReelSceneController::WakeStep();
}

/// A pick is a spin without stops. Then the state that it carries along says how the reels stand.
void ReelsceneControllerWithFeatures::ProcessSceneInfo(const INetworkData& scene, const SpinReply& lastSpin) {
  const auto placesReels = [this](const SpinReply& spin) { return spin.ReelStops() && spin.Scene() == sceneName; };
  const SpinReply state = lastSpin.MachineState();
  ReelSceneController::ProcessSceneInfo(scene, placesReels(state) && !placesReels(lastSpin) ? state : lastSpin);
}

void ReelsceneControllerWithFeatures::PostSpinDelayFinished() {
  if (featureController->NextFeature() == featureController->DefaultFeature()) return InvokeAllPlayElementsFinished();
  featureController->TransitionToNextFeature();
}

}  // namespace Pelzo::Games
