#pragma once

#include "cabinet/dash/WinMeterAnimator.h"
#include "integration/CabinetTypes.h"
#include "runtime/text/Label.h"

namespace Pelzo {

/// The part of the dash that counts a win up, shows it, and lets it fade. It must not stand on its label's object,
/// which blinks.
class WinMeter : public Component {
 public:
  /// What a game may choose.
  struct Options {
    bool rollupEnabled = true;
    bool fadeOutWinOnNewSpin = true;
    /// Counts on from the total before the spin, instead of from 0.
    bool incrementScore = false;
    /// Appends an "x".
    bool useMultiplier = false;
  };

  static void Describe(Description<WinMeter>& d);

  Ref<Label> winLabel;
  Ref<WinMeterAnimator> winMeterAnimator;

  Options options;

  /// A win begins to show, or has been counted. These come before the two below, and not for a roll-up of nothing.
  Event<> TallyBeganEvent;
  Event<> TallyEndedEvent;
  /// With the duration.
  Event<float> WinRollupAnimationStartedEvent;
  /// With whether it was cut short.
  Event<bool> WinRollupAnimationCompleteEvent;

  /// What the next count shows.
  void SetSpinResult(const SpinResult& result) { currentSpin = result; }
  /// The server has refused the spin, so there is nothing to count.
  void DropSpinWin() { currentSpin.SpinWinnings = 0; }

  /// Gives the duration. That is 0, and it is complete already, when there is nothing to count or nobody to see it.
  float PlayWinAnimation();
  bool WinAnimationActive() const { return winAnimationActive; }
  void ResetWinAnimation() { winAnimationActive = false; }
  /// Stops the animation, and completes a count that runs.
  void CutShort();
  /// The same, but it shows the amount and completes whether or not a count runs.
  void SlamRollup();

  /// Shows the spin's win without a count, unless wins fade out.
  void ShowResultAtOnce();
  void FadeOut();
  void ClearWinMeter() { SetAlpha(0); }
  /// With a duration of 0 it blinks until told to stop.
  void FlashWinMeter(bool flash, float interval, float flashDuration);

  /// Drops the win, the options and the sounds of a game that has gone.
  void ForgetGame();

 protected:
  void EnableStep() override;
  void DisableStep() override;

 private:
  std::int64_t Amount() const { return options.incrementScore ? currentSpin.TotalWinnings : currentSpin.SpinWinnings; }
  void ShowAmount(std::int64_t amount);
  void WinTallyCompleteHandler(bool interrupted);

  void SetAlpha(float alpha);
  void FadeTo(float alpha, float duration, float delay);
  Routine AnimateWinTextAlpha(float duration, float delay);
  Routine Flash(float interval, float duration);

  SpinResult currentSpin;
  bool winAnimationActive = false;
  /// Outlasts the routine of the count, which ends without a word when the dash is switched off.
  bool counting = false;
  float targetAlpha = 1;
  RoutineHandle count;
  RoutineHandle fade;
  RoutineHandle flashing;
};

}  // namespace Pelzo
