#include "cabinet/dash/WinMeter.h"

#include "model/CoinUtils.h"
#include "runtime/Runtime.h"

namespace Pelzo {
namespace {

constexpr float WinFadeInSeconds = 0.15f;
constexpr float WinFadeOutSeconds = 0.5f;
constexpr float WinFadeOutDelay = 0.5f;

}  // namespace

PELZO_REGISTER(WinMeter);

void WinMeter::Describe(Description<WinMeter>& d) {
  d.Field("winLabel", &WinMeter::winLabel, Required).Field("winMeterAnimator", &WinMeter::winMeterAnimator, Required);
}

float WinMeter::PlayWinAnimation() {
  if (!options.rollupEnabled || currentSpin.SpinWinnings <= 0) {
    WinRollupAnimationStartedEvent(0);
    WinRollupAnimationCompleteEvent(false);
    return 0;
  }
  winAnimationActive = true;
  TallyBeganEvent();
  FadeTo(1, WinFadeInSeconds, 0);
  if (!IsActiveAndEnabled()) {
    WinRollupAnimationStartedEvent(0);
    WinTallyCompleteHandler(false);
    return 0;
  }
  const std::int64_t before = std::max<std::int64_t>(Amount() - currentSpin.SpinWinnings, 0);
  const Casino::CoinUtils::CoinChange change{.startCoins = before,
                                             .endCoins = Amount(),
                                             .duration = winMeterAnimator->PlayWinAnimation(currentSpin.WinThreshold),
                                             .isMultiplierValue = options.useMultiplier};
  counting = true;
  Run(count, IterateCoinChange(winLabel, change, {this, [this] { WinTallyCompleteHandler(false); }}));
  WinRollupAnimationStartedEvent(change.duration);
  return change.duration;
}

void WinMeter::CutShort() {
  winMeterAnimator->StopWinAnimation();
  if (counting) WinTallyCompleteHandler(true);
}

void WinMeter::SlamRollup() {
  winMeterAnimator->StopWinAnimation();
  SetAlpha(Amount() > 0 ? 1 : 0);
  WinTallyCompleteHandler(true);
}

void WinMeter::ShowResultAtOnce() {
  SetAlpha(options.fadeOutWinOnNewSpin ? 0 : 1);
  if (!options.fadeOutWinOnNewSpin) ShowAmount(currentSpin.SpinWinnings);
}

void WinMeter::FadeOut() { FadeTo(0, WinFadeOutSeconds, WinFadeOutDelay); }

void WinMeter::FlashWinMeter(bool flash, float interval, float flashDuration) {
  flashing.Stop();
  winLabel->Owner().SetActive(true);
  if (flash) Run(flashing, Flash(interval, flashDuration));
}

void WinMeter::ForgetGame() {
  count.Stop();
  counting = winAnimationActive = false;
  options = {};
  currentSpin = {};
  winLabel->SetText("");
  FlashWinMeter(false, 0, 0);
  winMeterAnimator->StopWinAnimation();
  winMeterAnimator->SetCustomRollupSounds(nullptr, nullptr);
}

/// A fade or a flash may have been cut off halfway.
void WinMeter::EnableStep() {
  SetAlpha(targetAlpha);
  FlashWinMeter(false, 0, 0);
}

void WinMeter::DisableStep() {
  if (counting && !App().IsQuitting()) WinTallyCompleteHandler(true);
}

void WinMeter::ShowAmount(std::int64_t amount) {
  winLabel->SetText(Casino::CoinUtils::ConvertNumberToCoinString(amount) + (options.useMultiplier ? "x" : ""));
}

void WinMeter::WinTallyCompleteHandler(bool interrupted) {
  count.Stop();
  counting = winAnimationActive = false;
  ShowAmount(Amount());
  TallyEndedEvent();
  WinRollupAnimationCompleteEvent(interrupted);
}

void WinMeter::SetAlpha(float alpha) {
  fade.Stop();
  winLabel->color.a = targetAlpha = alpha;
}

void WinMeter::FadeTo(float alpha, float duration, float delay) {
  if (!IsActiveAndEnabled()) return SetAlpha(alpha);
  targetAlpha = alpha;
  Run(fade, AnimateWinTextAlpha(duration, delay));
}

Routine WinMeter::AnimateWinTextAlpha(float duration, float delay) {
  const float from = winLabel->color.a;
  for (float elapsed = Time().Delta(); elapsed < delay + duration; elapsed += Time().Delta()) {
    winLabel->color.a = Lerp(from, targetAlpha, Clamp01((elapsed - delay) / duration));
    co_await NextFrame();
  }
  winLabel->color.a = targetAlpha;
}

Routine WinMeter::Flash(float interval, float duration) {
  Object& label = winLabel->Owner();
  for (float elapsed = 0; duration <= 0 || elapsed < duration; elapsed += std::max(interval, Time().Delta())) {
    co_await Seconds(interval);
    label.SetActive(!label.IsActive());
  }
  label.SetActive(true);
}

}  // namespace Pelzo
