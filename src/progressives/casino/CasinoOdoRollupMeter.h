#pragma once

#include "progressives/meters/UvOdoRollupMeter.h"
#include "runtime/core/UiRect.h"

namespace Pelzo::Casino {

/// The odometer of a casino-wide jackpot, which is told its level by code and dims while the bet is too low for it. It
/// lights up when the player has won it, once the reels have stopped and their own win is counted.
class CasinoOdoRollupMeter : public UvOdoRollupMeter {
 public:
  static void Describe(Description<CasinoOdoRollupMeter>& d);

  /// Takes effect when the meter is next enabled.
  void SetProgressiveIds(std::string gameId, std::string progressiveId);
  void SetAvailability(bool available) override;
  void SetAlpha(float alpha) { Mesh().color.a = Clamp01(alpha); }

 protected:
  void EnableStep() override;

 private:
  void FitIntoReference();
  void HitHandler(const IProgressiveHit& hit);
  void LightUp();

  /// Shown while the jackpot cannot be won.
  Ref<Object> availabilityOverlay;
  Ref<UiRect> scaleReference;
  /// Its own clip puts it out.
  Ref<Object> hitLight;
  Color activeColor;
  Color disabledColor;
  Subscriptions untilCounted;
};

}  // namespace Pelzo::Casino
