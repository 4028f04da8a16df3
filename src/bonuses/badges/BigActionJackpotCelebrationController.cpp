/*
 * Lights the reels of a winning spin. Play checks with the data forwarder that the spin has won
 * and, after a delay, starts the effect of each reel that has a full, eligible badge. An effect
 * goes from its intro sequence to its idle clip, and a flag in it remembers that it is lit. Once
 * all reels have started again, Stop ends the effects that are lit.
 */
#include "bonuses/badges/BigActionJackpotCelebrationController.h"

#include "bonuses/badges/BigActionJackpotManager.h"

namespace Pelzo::Games {

namespace {

constexpr std::string_view ReelEffectIntro = "Intro";

}  // namespace

PELZO_REGISTER(BigActionJackpotCelebrationController);

void BigActionJackpotCelebrationController::Describe(Description<BigActionJackpotCelebrationController>& d) {
  using Self = BigActionJackpotCelebrationController;
  d.Field("dataForwarder", &Self::dataForwarder)
      .Field("celebrationStartDelay", &Self::celebrationStartDelay)
      .Field("reelEffects", &Self::reelEffects);
}

void BigActionJackpotCelebrationController::WakeStep() {
  if (!dataForwarder) Log::Error("BigActionJackpotCelebrationController - Missing dataForwarder reference.");
  const auto* manager = BigActionJackpotManager::Of(*this);
  if (!manager || !manager->reelContainer) return;
  manager->reelContainer->AllReelsStarted += {this, &BigActionJackpotCelebrationController::Stop};
}

void BigActionJackpotCelebrationController::Play() {
  if (!dataForwarder || !dataForwarder->Win()) return;
  After(celebrationStartDelay, {this, &BigActionJackpotCelebrationController::StartCelebration});
}

void BigActionJackpotCelebrationController::StartCelebration() {
  for (int reel = 0; reel < std::ssize(reelEffects); ++reel) {
    // Each full badge counts, not just the neighbours that made the win: with placements 1, 1, 0,
    // 1, reels 0, 1 and 3 light up.
    if (dataForwarder->PlacementOn(reel) == OverlayPlacement::Overlay) reelEffects[reel].StartCelebration();
  }
}

void BigActionJackpotCelebrationController::Stop() {
  // Drops a start that is still waiting out its delay, so that no reel lights up during the new
  // spin.
  StopRoutines();
  for (ReelEffect& effect : reelEffects) effect.StopCelebration();
}

void BigActionJackpotCelebrationController::ReelEffect::Describe(Description<ReelEffect>& d) {
  d.Field("animationPlayer", &ReelEffect::animationPlayer)
      .Field("idleClip", &ReelEffect::idleClip, Required)
      .Field("outroClip", &ReelEffect::outroClip, Required)
      .Field("introSequence", &ReelEffect::introSequence);
}

void BigActionJackpotCelebrationController::ReelEffect::StartCelebration() {
  if (!introSequence || !animationPlayer) return;
  if (PictureSink* picture = introSequence->GetSpriteRenderer()) picture->color = Color{1, 1, 1, 1};
  introSequence->Play(ReelEffectIntro, {animationPlayer.Get(),
                                        [player = animationPlayer, clip = idleClip] { player->Play(clip->Name()); }});
  // Set only when both players exist, so that StopCelebration can use them without checking again.
  celebrating = true;
}

void BigActionJackpotCelebrationController::ReelEffect::StopCelebration() {
  if (!std::exchange(celebrating, false)) return;
  // Left playing, its end would begin the idle clip over the outro.
  introSequence->Stop();
  // On an inactive object the outro is skipped, and the player is put back to the intro instead.
  if (!animationPlayer->Owner().IsActiveInHierarchy()) return animationPlayer->Reset(ReelEffectIntro, 0);
  animationPlayer->Stop(idleClip->Name());
  animationPlayer->Play(outroClip->Name(),
                        {animationPlayer.Get(), [player = animationPlayer] { player->Owner().SetActive(false); }});
}

}  // namespace Pelzo::Games
