/*
 * Picks a message by the number of free games used, which also is its index in the list. Act plays
 * it and Interrupt poses it at its end, and both first let ShowParent switch the parent on or off.
 * The parameters have to be handed over before either runs. The index of the last message played
 * is kept, so that a repeated Act does not start it again.
 */
#include "titles/brevik/MultiplierMessageController.h"

namespace Pelzo::Games {

PELZO_REGISTER(MultiplierMessageController);

void MultiplierMessageController::AnimationPairing::Describe(Description<AnimationPairing>& d) {
  d.Field("animation", &AnimationPairing::animation).Field("clip", &AnimationPairing::clip);
}

void MultiplierMessageController::PreSpinAnimation::Describe(Description<PreSpinAnimation>& d) {
  d.Field("multiplierObjects", &PreSpinAnimation::multiplierObjects)
      .Field("disabledMultiplierObjects", &PreSpinAnimation::disabledMultiplierObjects)
      .Field("animations", &PreSpinAnimation::animations);
}

void MultiplierMessageController::PreSpinAnimation::Play() const {
  // Hiding comes first, so that a message may hide all of its kind and show itself.
  SetActive(disabledMultiplierObjects, false);
  SetActive(multiplierObjects, true);
  for (const AnimationPairing& pairing : animations) pairing.Get().Play();
}

void MultiplierMessageController::PreSpinAnimation::Stop() const {
  for (const AnimationPairing& pairing : animations) pairing.Get().PoseLastFrame();
}

bool MultiplierMessageController::PreSpinAnimation::IsPlaying() const {
  return std::ranges::any_of(animations, [](const AnimationPairing& pairing) { return pairing.Get().IsPlaying(); });
}

void MultiplierMessageController::Describe(Description<MultiplierMessageController>& d) {
  using Self = MultiplierMessageController;
  d.Field("multiplierMessagesParent", &Self::multiplierMessagesParent, Required)
      .Field("preSpinAnimations", &Self::preSpinAnimations)
      .Field("logoAnimation", &Self::logoAnimation)
      .Field("retriggerIntroClip", &Self::retriggerIntroClip);
}

void MultiplierMessageController::EnableStep() {
  multiplierMessagesParent->SetActive(false);
  // Forgetting the last message lets the same index play again after the step was disabled.
  messageOnDisplay = -1;
}

void MultiplierMessageController::Act() {
  if (logoAnimation && logoAnimation->Owner().IsActiveInHierarchy()) {
    // Posing the first frame of the retrigger's clip undoes what that clip changed. An inactive
    // logo is left alone.
    Playable::Adding(logoAnimation.Get(), retriggerIntroClip).PoseFirstFrame();
  }
  const int used = ShowParent();
  // The exchange stores the new index and compares the old one in one go. Without a message the
  // old index stays.
  if (used < 0 || std::exchange(messageOnDisplay, used) == used) return;
  // A previous message that still runs is put at its end before the next one starts, as its clips
  // may move the same things.
  if (used > 0 && preSpinAnimations[used - 1].IsPlaying()) preSpinAnimations[used - 1].Stop();
  preSpinAnimations[used].Play();
}

void MultiplierMessageController::Interrupt() {
  if (const int used = ShowParent(); used >= 0) preSpinAnimations[used].Stop();
}

int MultiplierMessageController::ShowParent() {
  const int used = FreeGamesParameters ? FreeGamesParameters->FreeGamesUsed : -1;
  // With three messages, 2 games used gives index 2, while 3 gives -1 and hides the parent.
  const bool listed = used >= 0 && used < std::ssize(preSpinAnimations);
  multiplierMessagesParent->SetActive(listed);
  return listed ? used : -1;
}

}  // namespace Pelzo::Games
