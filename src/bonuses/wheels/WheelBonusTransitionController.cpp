/*
 * Both classes here look up the wheel's presentation by the name of its scene and make the same
 * pair of calls on it: one as the base game returns, and a later one that deactivates the wedge
 * objects. The controller makes them around a switch of scenes, the flow step in its act and its
 * cleanup. Neither keeps the presentation between the two calls, so when it cannot be found the
 * effect is left out and the flow goes on.
 */
#include "bonuses/wheels/WheelBonusTransitionController.h"

#include "runtime/content/Scenes.h"

namespace Pelzo::Games {
namespace {

// Gives null both for a scene that is not found and for one without the component, so callers need
// a single test.
WheelBonusPresentationElements* PresentationIn(const std::string& scene) {
  const Object* root = Scenes::Instance().Find(scene);
  return root ? root->FindInChildren<WheelBonusPresentationElements>() : nullptr;
}

}  // namespace

PELZO_REGISTER(WheelBonusTransitionController);
PELZO_REGISTER(Delayed_WB_BG_Transition);

void WheelBonusTransitionController::Describe(Description<WheelBonusTransitionController>& d) {
  d.Base<TransitionController>().Field("wheelBonusTraisitionSettingIndex",
                                       &WheelBonusTransitionController::wheelBonusTraisitionSettingIndex);
}

void WheelBonusTransitionController::WakeStep() {
  FinishedTransition += {this, &WheelBonusTransitionController::FinishedTransitionHandler};
}

// A negative index turns into a huge number in the cast, so the one comparison rejects it as well
// as an index past the end.
const TransitionSettings* WheelBonusTransitionController::WayToWheel() const {
  const auto index = static_cast<std::size_t>(wheelBonusTraisitionSettingIndex);
  return index < allTransitionSettings.size() ? &allTransitionSettings[index] : nullptr;
}

void WheelBonusTransitionController::PerformSceneSwitch() {
  const TransitionSettings* way = WayToWheel();
  // The setting describes the way to the wheel, so the way back is recognised by the same two
  // names with their ends swapped.
  if (way && way->transitionTo == CurrentSceneName() && way->transitionFrom == NextSceneName()) {
    if (auto* presentation = PresentationIn(way->transitionTo)) presentation->HandleBaseGameFromBonus();
  }
  TransitionController::PerformSceneSwitch();
}

void WheelBonusTransitionController::FinishedTransitionHandler(const std::string& scene) {
  const TransitionSettings* way = WayToWheel();
  if (!way || way->transitionFrom != scene) return;
  if (auto* presentation = PresentationIn(way->transitionTo)) presentation->DeactivateAllWedgeObjects();
}

void Delayed_WB_BG_Transition::Describe(Description<Delayed_WB_BG_Transition>& d) {
  d.Field("wheelSceneName", &Delayed_WB_BG_Transition::wheelSceneName);
}

void Delayed_WB_BG_Transition::Act() {
  if (auto* presentation = PresentationIn(wheelSceneName)) presentation->HandleBaseGameFromBonus();
}

void Delayed_WB_BG_Transition::Cleanup() {
  if (auto* presentation = PresentationIn(wheelSceneName)) presentation->DeactivateAllWedgeObjects();
}

}  // namespace Pelzo::Games
