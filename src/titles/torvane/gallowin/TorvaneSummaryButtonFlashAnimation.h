#pragma once

#include "engine/flow/animation/Playable.h"
#include "engine/flow/audio/GameClip.h"
#include "engine/flow/contract/FlowStep.h"
#include "titles/torvane/gallowin/TorvaneDataForwarder.h"

namespace Pelzo::Games {

/// Dims the light that has won, and then flashes it to the strikes of a bell. The jackpot's last strike is its own.
class TorvaneSummaryButtonFlashAnimation : public FlowStep {
 public:
  static void Describe(Description<TorvaneSummaryButtonFlashAnimation>& d);

 protected:
  void Perform() override;
  void Interrupt() override;

 private:
  Ref<ClipPlayer> PrizeButton() const { return dataForwarder->Latest().PrizeOf(valueButtons); }
  Routine Flash();
  Routine Strike(int plainStrikes, bool jackpot);

  Ref<TorvaneDataForwarder> dataForwarder;
  AssetRef<Clip> dimAnimation;
  AssetRef<Clip> flashAnimation;
  AssetRef<Clip> progressiveFlashAnimation;
  GameClip strikeSound{*this};
  float strikeSoundVolume = 1;
  GameClip strikeJackpotSound{*this};
  float strikeJackpotSoundVolume = 1;
  int numberOfStrikeSounds = 3;
  float strikeSoundRepeatDelay = 0.5f;
  std::vector<Ref<ClipPlayer>> valueButtons;

  RoutineHandle striking;
  AudioPlayback strikePlayback;
  AudioPlayback jackpotPlayback;
};

}  // namespace Pelzo::Games
