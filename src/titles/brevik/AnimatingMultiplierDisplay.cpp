#include "titles/brevik/AnimatingMultiplierDisplay.h"

#include "engine/flow/contract/GameLoadUtility.h"

namespace Pelzo::Games {

PELZO_REGISTER(AnimatingMultiplierDisplay);

void AnimatingMultiplierDisplay::Describe(Description<AnimatingMultiplierDisplay>& d) {
  d.Field("multipliers", &AnimatingMultiplierDisplay::multipliers, Required)
      .Field("lightObject", &AnimatingMultiplierDisplay::lightObject)
      .Field("sameMultiplierDelay", &AnimatingMultiplierDisplay::sameMultiplierDelay);
}

void AnimatingMultiplierDisplay::EnableStep() {
  for (const auto& badge : multipliers) {
    GameLoadUtility::RunAfterGameLoaded(whileEnabled, {badge.Get(), &BrevikMultiplierController::LoadAudio});
  }
}

void AnimatingMultiplierDisplay::Perform() {
  if (displayingMultiplier == multiplier) {
    sameMultiplierDelay.Perform();
    return Finish();
  }
  BrevikMultiplierController* lit = BadgeOf(displayingMultiplier);
  lit ? lit->PlayOutro(WhileThisRuns({this, &AnimatingMultiplierDisplay::PlayIntro})) : PlayIntro();
}

void AnimatingMultiplierDisplay::PlayIntro() {
  BrevikMultiplierController* badge = Advance();
  if (!badge) return Finish();
  sameMultiplierDelay.Perform();
  badge->PlayIntro(WhileThisRuns({this, [this] { Finish(); }}));
}

void AnimatingMultiplierDisplay::PassInterruptOn(bool callDelayFinished) {
  BrevikMultiplierController* old = BadgeOf(displayingMultiplier);
  BrevikMultiplierController* badge = Advance();
  if (old && old != badge) old->InterruptReset(false);
  if (badge) badge->InterruptReset(true);
  sameMultiplierDelay.Interrupt(callDelayFinished);
}

BrevikMultiplierController* AnimatingMultiplierDisplay::Advance() {
  displayingMultiplier = multiplier;
  BrevikMultiplierController* badge = BadgeOf(multiplier);
  if (lightObject) lightObject->SetActive(badge != nullptr);
  return badge;
}

BrevikMultiplierController* AnimatingMultiplierDisplay::BadgeOf(int value) const {
  const auto found = std::ranges::find_if(multipliers, [&](const auto& badge) { return badge->Multiplier() == value; });
  return found == multipliers.end() ? nullptr : found->Get();
}

}  // namespace Pelzo::Games
