#pragma once

#include <boost/describe/enum.hpp>

#include "engine/flow/audio/GameClip.h"
#include "engine/flow/contract/FlowStep.h"

namespace Pelzo::Games {

BOOST_DEFINE_ENUM_CLASS(BonusMusicAction, PlayMusic, PlaySummaryMusic, StopMusic)

/// Steers the bonuses' music channel, so that the wheel's tune can go on through the free games.
class SorrelBonusMusic : public FlowStep {
 public:
  static void Describe(Description<SorrelBonusMusic>& d);

 protected:
  void EnableStep() override;
  void Perform() override;

 private:
  void PlayMusic() const;
  Routine PlaySummaryMusic();
  Routine FadeOut();

  BonusMusicAction bonusMusicAction = BonusMusicAction::PlayMusic;
  GameClip bonusMusicClip;
  AssetRef<SoundClip> summaryMusicClip;
  float musicFadeOutTime = 0.5f;
  bool preloadBonusMusicClip = false;
  /// Otherwise the summary's music is cut off.
  bool fadeOutSummaryMusic = false;
};

}  // namespace Pelzo::Games
