#pragma once

#include "bonuses/zorb/ZorbParametersForwarder.h"
#include "bonuses/zorb/audio/ZorbAudioPlayer.h"
#include "bonuses/zorb/meter/MeterResizeAnimations.h"
#include "bonuses/zorb/meter/ZorbRollupMeter.h"
#include "bonuses/zorb/meter/ZorbWinMeterGlow.h"
#include "engine/flow/forwarders/BetInfoForwarder.h"
#include "runtime/text/ITextSink.h"

namespace Pelzo::Games {

/// Collects the rings' values as they stop, as a sum that rolls up or as the digits of a number. It ends on the
/// server's win in line bets, so no multiplier is applied here.
class ZorbWinMeterController : public Component, public IZorbAudioUser {
 public:
  static void Describe(Description<ZorbWinMeterController>& d);

  bool RollingUp() const { return rollupMeter->RollingUp(); }
  int MeterSize() const { return winMeterResize.CurrentSize(); }
  std::int64_t FinalMeterValue() const;

  void ActivateWinMeter();
  void DeactivateWinMeter();
  /// Shows what is won up to this ring. It never goes back to an earlier one.
  void UpdateMeterValue(ZorbRing ring);
  /// Gives the seconds that it takes.
  float ResizeMeterDown() const { return Builds() ? winMeterResize.Resize(FinalMeterValue()) : 0; }

 protected:
  void FrameStep() override;

 private:
  const IZorbParameters& Parameters() const { return zorbParametersForwarder->Latest(); }
  bool Builds() const { return Parameters().WheelType == WheelType::Build; }
  std::int64_t ValueUpTo(ZorbRing ring) const;
  void ResetMeterSize();
  void BuildTo(ZorbRing ring);
  void RollTo(ZorbRing ring);

  Ref<Object> meterBackground;
  MeterResizeAnimations winMeterResize;
  /// Plays its default clip with each new value.
  Ref<ClipPlayer> meterValueScaleAnimation;
  Ref<ZorbRollupMeter> rollupMeter;
  Ref<ITextSink> buildValueTextField;
  Ref<ZorbWinMeterGlow> winMeterGlow;
  Ref<BetInfoForwarder> betInfoForwarder;
  Ref<ZorbParametersForwarder> zorbParametersForwarder;

  std::optional<ZorbRing> reached;
  bool rollingUpLastFrame = false;
};

}  // namespace Pelzo::Games
