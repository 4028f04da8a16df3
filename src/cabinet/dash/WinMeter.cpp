#include "cabinet/dash/WinMeter.h"

#include "cabinet/dash/SpinResultReader.h"
#include "model/ClampedSum.h"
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

void WinMeter::StartRound() {
  CutShort();
  roundWin = wonBefore = 0;
}

void WinMeter::RequestAnswered(const INetworkData& spin) {
  wonBefore = roundWin;
  lastWinThreshold = ReadRoundThreshold(spin);
}

void WinMeter::ResumeRound(std::int64_t won, std::int64_t uncounted) {
  roundWin = wonBefore = std::max<std::int64_t>(won - uncounted, 0);
  if (uncounted > 0) {
    currentSpin.SpinWinnings = uncounted;
    currentSpin.TotalWinnings = won;
    currentSpin.WinThreshold = lastWinThreshold;
  }
  if (roundWin == 0) return;
  winLabel->SetText(Casino::CoinUtils::ConvertNumberToCoinString(roundWin));
  SetAlpha(1);
}

float WinMeter::PlayWinAnimation() {
  if (!options.rollupEnabled || currentSpin.SpinWinnings <= 0) {
    WinRollupAnimationStartedEvent(0);
    WinRollupAnimationCompleteEvent(false);
    return 0;
  }
  winAnimationActive = true;
  TallyBeganEvent();
  const std::int64_t shown = options.useMultiplier ? 0 : roundWin;
  AddResult();
  FadeTo(1, WinFadeInSeconds, 0);
  if (!IsActiveAndEnabled()) {
    WinRollupAnimationStartedEvent(0);
    WinTallyCompleteHandler(false);
    return 0;
  }
  // A sum that stands there already, as after a bonus that has counted it, is not celebrated again.
  const int tier = Amount() > shown ? currentSpin.WinThreshold : 1;
  const Casino::CoinUtils::CoinChange change{.startCoins = double(std::max(shown, Amount() - currentSpin.SpinWinnings)),
                                             .endCoins = double(Amount()),
                                             .duration = winMeterAnimator->PlayWinAnimation(tier),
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
  AddResult();
  SetAlpha(Amount() > 0 ? 1 : 0);
  WinTallyCompleteHandler(true);
}

void WinMeter::AddToWin(std::int64_t coins) {
  roundWin = Casino::ClampedSum(roundWin, coins);
  ShowAmount();
  SetAlpha(1);
}

void WinMeter::ShowResultAtOnce() {
  SetAlpha(options.fadeOutWinOnNewSpin ? 0 : 1);
  if (options.fadeOutWinOnNewSpin) return;
  AddResult();
  ShowAmount();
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
  roundWin = wonBefore = 0;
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

void WinMeter::AddResult() {
  if (options.useMultiplier) return;
  const std::int64_t sum =
      options.incrementScore ? currentSpin.TotalWinnings : Casino::ClampedSum(wonBefore, currentSpin.SpinWinnings);
  roundWin = std::max(roundWin, sum);
}

void WinMeter::ShowAmount() {
  winLabel->SetText(Casino::CoinUtils::ConvertNumberToCoinString(Amount()) + (options.useMultiplier ? "x" : ""));
}

void WinMeter::WinTallyCompleteHandler(bool interrupted) {
  count.Stop();
  counting = winAnimationActive = false;
  ShowAmount();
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
