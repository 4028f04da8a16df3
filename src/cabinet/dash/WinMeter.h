#pragma once

#include "cabinet/dash/WinMeterAnimator.h"
#include "host/network/messages/INetworkData.h"
#include "integration/CabinetTypes.h"
#include "runtime/text/Label.h"

namespace Pelzo {

/// The part of the dash that counts a win up, shows it, and lets it fade. What it shows is one sum for the whole round:
/// each count goes on from the last, up to the next paid spin. It must not stand on its label's object, which blinks.
class WinMeter : public Component {
 public:
  /// What a game may choose.
  struct Options {
    bool rollupEnabled = true;
    bool fadeOutWinOnNewSpin = true;
    /// A result's total is that of the round. Otherwise its win comes on top of what the round had won before.
    bool incrementScore = false;
    /// Appends an "x". The number is then an offer, and no win yet.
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

  /// What the next count adds to the sum.
  void SetSpinResult(const SpinResult& result) { currentSpin = result; }
  /// The server has refused the spin, so there is nothing to count.
  void DropSpinWin() { currentSpin.SpinWinnings = 0; }
  /// A paid spin begins, and with it a sum of its own.
  void StartRound();
  /// The server has answered a request. However often its result is handed over, it is added once.
  void RequestAnswered(const INetworkData& spin);
  int LastWinThreshold() const { return lastWinThreshold; }
  /// The player was cut off, and comes back to a round that has won this much. What a bonus will count once more is not
  /// shown before.
  void ResumeRound(std::int64_t won, std::int64_t uncounted);
  /// Whether something of this round has been shown.
  bool HoldsWin() const { return roundWin > 0; }

  /// Gives the duration. That is 0, and it is complete already, when there is nothing to count or nobody to see it.
  float PlayWinAnimation();
  bool WinAnimationActive() const { return winAnimationActive; }
  void ResetWinAnimation() { winAnimationActive = false; }
  /// Stops the animation, and completes a count that runs.
  void CutShort();
  /// The same, but it shows the amount and completes whether or not a count runs.
  void SlamRollup();

  /// For coins that were won beside the game.
  void AddToWin(std::int64_t coins);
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
  void AddResult();
  std::int64_t Amount() const { return options.useMultiplier ? currentSpin.SpinWinnings : roundWin; }
  void ShowAmount();
  void WinTallyCompleteHandler(bool interrupted);

  void SetAlpha(float alpha);
  void FadeTo(float alpha, float duration, float delay);
  Routine AnimateWinTextAlpha(float duration, float delay);
  Routine Flash(float interval, float duration);

  SpinResult currentSpin;
  std::int64_t roundWin = 0;
  /// What the round had won before the last reply.
  std::int64_t wonBefore = 0;
  int lastWinThreshold = 0;
  bool winAnimationActive = false;
  /// Outlasts the routine of the count, which ends without a word when the dash is switched off.
  bool counting = false;
  float targetAlpha = 1;
  RoutineHandle count;
  RoutineHandle fade;
  RoutineHandle flashing;
};

}  // namespace Pelzo
