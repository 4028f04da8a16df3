#include "titles/falcrest/FalcrestDelayedTransition.h"

#include "engine/flow/skipping/TapInCameras.h"

namespace Pelzo::Games {

PELZO_REGISTER(FalcrestDelayedTransition);

void FalcrestDelayedTransition::TransitionAnimation::Describe(Description<TransitionAnimation>& d) {
  d.Field("SceneName", &TransitionAnimation::SceneName, Required)
      .Field("SymbolName", &TransitionAnimation::SymbolName, Required)
      .Field("AnimationClips", &TransitionAnimation::AnimationClips);
}

void FalcrestDelayedTransition::Describe(Description<FalcrestDelayedTransition>& d) {
  using Self = FalcrestDelayedTransition;
  d.Field("baseGameScene", &Self::baseGameScene, Required)
      .Field("baseGameSceneName", &Self::baseGameSceneName)
      .Field("reelController", &Self::reelController, Required)
      .Field("transitionController", &Self::transitionController, Required)
      .Field("transitionAnimations", &Self::transitionAnimations)
      .Field("transitionToBonusAudio", &Self::transitionToBonusAudio)
      .Field("transitionFromBonusAudio", &Self::transitionFromBonusAudio)
      .Field("elementsToCleanupOnTransition", &Self::elementsToCleanupOnTransition)
      .Field("onLeavingLastFreeGameComponent", &Self::onLeavingLastFreeGameComponent)
      .Field("onEnteringEachMiniGameComponent", &Self::onEnteringEachMiniGameComponent)
      .Field("inputCameras", &Self::inputCameras)
      .Field("fastForwardMediaComponents", &Self::fastForwardMediaComponents);
}

void FalcrestDelayedTransition::Slam() {
  if (transitionInProgress) FinishAtEndState();
}

void FalcrestDelayedTransition::FrameStep() {
  if (TapInCameras(inputCameras)) Slam();
}

void FalcrestDelayedTransition::Perform() {
  CleanUpAfter(elementsToCleanupOnTransition);
  transitionInProgress = true;
  spinButton.Take(true, fastForwardMediaComponents);
  FinishAtEndStateAfter(Transition());
}

Routine FalcrestDelayedTransition::Transition() {
  if (LeavesBaseGame()) {
    co_await PlayReelClips(transitionController->NextSceneName(), true);
    onEnteringEachMiniGameComponent.Perform();
    co_return;
  }
  baseGameScene->ShowScene();
  transitionController->CurrentScene()->HideScene();
  (EntersBaseGame() ? onLeavingLastFreeGameComponent : onEnteringEachMiniGameComponent).Perform();
  co_await PlayReelClips(transitionController->CurrentSceneName(), false);
  co_await PlayReelClips(transitionController->NextSceneName(), true);
}

std::vector<FalcrestDelayedTransition::Gate> FalcrestDelayedTransition::GatesOf(const std::string& sceneName) const {
  std::vector<Gate> gates;
  const auto entry = std::ranges::find(transitionAnimations, sceneName, &TransitionAnimation::SceneName);
  if (entry == transitionAnimations.end()) return gates;
  const int reel = entry - transitionAnimations.begin();
  for (int row = 0; row < std::ssize(entry->AnimationClips); ++row) {
    const AssetRef<Clip>& clip = entry->AnimationClips[row];
    Symbol* symbol = reelController->Reels().SymbolAt({reel, row});
    auto* player = symbol && symbol->SymbolName() == entry->SymbolName ? symbol->Owner().Find<ClipPlayer>() : nullptr;
    if (player && clip) gates.emplace_back(player, &player->AddClip(clip));
  }
  return gates;
}

Routine FalcrestDelayedTransition::PlayReelClips(std::string sceneName, bool forward) {
  const std::vector<Gate> gates = GatesOf(sceneName);
  // Those that wait for their turn stand as the way in left them.
  for (const auto& [player, clip] : gates) player->Pose(clip->Name(), forward ? 0 : ClipPlayer::End);
  for (const auto& [player, clip] : gates) {
    if (!clip) continue;
    clip->speed = forward ? 1 : -1;
    clip->SetNormalizedTime(forward ? 0 : 1);
    player->Play(clip->Name());
    sound = (forward ? transitionToBonusAudio : transitionFromBonusAudio).Play();
    co_await Seconds(clip->Length());
  }
}

void FalcrestDelayedTransition::Interrupt() {
  StopRoutines();
  ResetClips();
  sound.Stop();
  if (spinButton.IsHeld()) spinButton.Control().SetEnabled(true);
  spinButton.Release();
  if (std::exchange(transitionInProgress, false) && transitionController->NextScene()) SwapScenes();
}

void FalcrestDelayedTransition::ResetClips() const {
  for (const TransitionAnimation& entry : transitionAnimations) {
    for (const auto& [player, clip] : GatesOf(entry.SceneName)) player->Pose(clip->Name(), 0);
  }
}

void FalcrestDelayedTransition::SwapScenes() const {
  transitionController->CurrentScene()->HideScene();
  transitionController->NextScene()->ShowScene();
  if (!EntersBaseGame()) baseGameScene->HideScene();
}

}  // namespace Pelzo::Games
