#include "titles/sorrel/SorrelBonusMusic.h"

#include "bonuses/wheels/music/WheelMusicController.h"
#include "runtime/base/Log.h"

namespace Pelzo::Games {

PELZO_REGISTER(SorrelBonusMusic);

void SorrelBonusMusic::Describe(Description<SorrelBonusMusic>& d) {
  d.Field("bonusMusicAction", &SorrelBonusMusic::bonusMusicAction)
      .Field("BonusMusicClip", &SorrelBonusMusic::bonusMusicClip)
      .Field("SummaryMusicClip", &SorrelBonusMusic::summaryMusicClip)
      .Field("MusicFadeOutTime", &SorrelBonusMusic::musicFadeOutTime)
      .Field("PreloadBonusMusicClip", &SorrelBonusMusic::preloadBonusMusicClip)
      .Field("FadeOutSummaryMusic", &SorrelBonusMusic::fadeOutSummaryMusic);
}

void SorrelBonusMusic::EnableStep() {
  if (preloadBonusMusicClip) bonusMusicClip.Load();
}

// An interrupt leaves a fade running, which would otherwise leave the music playing at half its volume.
void SorrelBonusMusic::Perform() {
  switch (bonusMusicAction) {
    case BonusMusicAction::PlayMusic:
      PlayMusic();
      return Finish();
    case BonusMusicAction::PlaySummaryMusic:
      return FinishAfter(Run(PlaySummaryMusic()));
    case BonusMusicAction::StopMusic:
      return FinishAfter(Run(FadeOut()));
  }
}

void SorrelBonusMusic::PlayMusic() const {
  if (!bonusMusicClip) return Log::Error("BonusMusicClip must be assigned in the scene data.");
  WheelMusicController& channel = WheelMusicController::Instance();
  if (!channel.CheckForIsPlaying()) channel.PlayMusic(bonusMusicClip.GetClip(), true, 1);
}

Routine SorrelBonusMusic::PlaySummaryMusic() {
  if (!summaryMusicClip) Log::Error("SummaryMusicClip must be assigned in the scene data.");
  co_await FadeOut();
  WheelMusicController::Instance().PlayMusic(summaryMusicClip, false, 1);
}

Routine SorrelBonusMusic::FadeOut() {
  const bool cutsSummary = !fadeOutSummaryMusic && !GameLayerAudio::AllOf(summaryMusicClip).empty();
  return WheelMusicController::Instance().FadeOut(cutsSummary ? 0 : musicFadeOutTime);
}

}  // namespace Pelzo::Games
