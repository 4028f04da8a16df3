/*
 * Carries a wheel bonus from the spin to the end of its summary. The ring's completion event
 * starts HandleWheelSummary, which shows the wedge, closes the wheel and passes on to
 * PresentSummary. Played out or cut short, the summary ends in FireSummaryComplete, which raises
 * the event that others wait for. The presentation's slam state marks the phase that can be cut
 * short, so each step here sets it as it begins or ends.
 */
#include "bonuses/wheels/Wheel.h"

#include "bonuses/wheels/music/WheelMusicController.h"
#include "integration/ICabinetManager.h"
#include "integration/IProgressiveManager.h"
#include "runtime/base/Log.h"

namespace Pelzo::Games {

PELZO_REGISTER(Wheel);

void Wheel::Describe(Description<Wheel>& d) {
  d.Field("glowDelayTime", &Wheel::glowDelayTime)
      .Field("summaryScreenDuration", &Wheel::summaryScreenDuration)
      .Field("wheelParentObject", &Wheel::wheelParentObject, Required)
      .Field("wheelRing", &Wheel::wheelRing, Required)
      .Field("center", &Wheel::wheelCenterParentObject)
      .Field("wheelBonusPresentationElements", &Wheel::wheelBonusPresentationElements, Required)
      .Field("wheelParametersForwarder", &Wheel::wheelParametersForwarder, Required)
      .Field("useLegacyCrossFadeBehavior", &Wheel::useLegacyCrossFadeBehavior)
      .Field("musicAndSummaryCrossFadeTime", &Wheel::musicAndSummaryCrossFadeTime)
      .Field("wheelBonusMusic", &Wheel::wheelBonusMusic)
      .Field("wheelTerminatorMusic", &Wheel::wheelTerminatorMusic)
      .Field("wheelWedgeLandedMusic", &Wheel::wheelWedgeLandedMusic)
      .Field("wheelEnterSound", &Wheel::wheelEnterSound)
      .Field("summaryMusic", &Wheel::summaryMusic)
      .Operation("PlayBonusTerminatorMusic", &Wheel::PlayBonusTerminatorMusic);
}

void Wheel::WakeStep() {
  wheelRing->WheelSpinComplete += {this, &Wheel::WheelRing_WheelSpinComplete};
  Presentation().WedgeSlammedEvent += {this, &Wheel::WheelBonusPresentationElements_WedgeSlammedEvent};
  Presentation().SummarySlammedEvent += {this, &Wheel::WheelBonusPresentationElements_SummarySlammedEvent};
  wheelParentObject->SetActive(true);
}

// A stop outside of the ring is logged and replaced by the last wedge: with 12 wedges, a stop of
// 12 gives 11. The ring then never gets an index past its end.
int Wheel::StopIndex() const {
  const int stop = wheelParametersForwarder->Latest().WheelStopIndex;
  if (stop >= 0 && stop < std::ssize(wheelRing->Segments())) return stop;
  Log::Error("The server stops the wheel on wedge {}, but it has only {}.", stop, wheelRing->Segments().size());
  return static_cast<int>(wheelRing->Segments().size()) - 1;
}

void Wheel::SpinWheels(WheelThrow wheelThrow) {
  Presentation().ToggleTouchDragText(false);
  Presentation().SetSlamState(WheelBonusSlam::SlamWheel);
  wheelRing->SegmentOffset = StopIndex();
  wheelRing->SpinWheel(wheelThrow.WheelSpeed, wheelThrow.Rotation(), false);
}

void Wheel::SnapWheels() {
  wheelRing->SegmentOffset = StopIndex();
  wheelRing->SnapWheel();
}

void Wheel::WheelRing_WheelSpinComplete() {
  // The progressive manager is optional, so its resets are processed only where one exists.
  if (auto* jackpots = Existing<IProgressiveManager>()) jackpots->ProcessResets();
  Run(HandleWheelSummary(false));
}

void Wheel::StartPowerhitSummary() {
  Presentation().ToggleTouchDragText(false);
  SnapWheels();
  Run(HandleWheelSummary(true));
}

// Skipping leaves out the landing sound, the grow and the wait, but still enables the wedge's
// canvas. It serves both a player who comes back and a wedge display that was slammed.
Routine Wheel::HandleWheelSummary(bool skipWedgeDisplay) {
  Presentation().EnableWedgeCanvas(wheelRing->Segments());
  if (!skipWedgeDisplay) {
    wheelWedgeLandedMusic.Play();
    Presentation().DisplayWedgeGrow(wheelRing->Segments());
    co_await Seconds(glowDelayTime);
  }
  // This makes the slam unavailable before the summary starts, so a late press on the wedge cannot
  // start a second one.
  CloseWheel();
  co_await PresentSummary();
}

void Wheel::WheelBonusPresentationElements_WedgeSlammedEvent() {
  Presentation().SnapWedgeGrow(wheelRing->Segments());
  // The routine being cut short is still waiting out glowDelayTime and would present the summary a
  // second time. It must be stopped before the new one is run, or the new one would be stopped
  // too.
  StopRoutines();
  Run(HandleWheelSummary(true));
}

void Wheel::CloseWheel() {
  Presentation().SetSlamState(WheelBonusSlam::Unavailable);
  SetColliderEnabled(*wheelParentObject, false);
}

Routine Wheel::PresentSummary() {
  Presentation().PlayWinScreenSummary();
  co_await RollUpSummary();
  StopBonusMusic();
  FireSummaryComplete();
}

// The slam opens only after the first half second. With the default duration of 7 the whole course
// takes 0.5 + 6 = 6.5 seconds.
Routine Wheel::RollUpSummary() {
  CrossfadeBonusAndSummaryMusic();
  co_await Seconds(0.5);
  Instance<ICabinetManager>().PlayWinRollupAnimation();
  Presentation().EnableSummarySlam();
  co_await Seconds(summaryScreenDuration - 1);
  Presentation().SetSlamState(WheelBonusSlam::Unavailable);
}

// Cuts the summary's music at once, whereas a summary that plays out leaves it sounding and stops
// only the bonus music.
void Wheel::WheelBonusPresentationElements_SummarySlammedEvent() {
  summaryPlayback.Stop();
  StopBonusMusic();
  FireSummaryComplete();
}

void Wheel::FireSummaryComplete() {
  // Stopping comes before the event, so routines that a listener starts on this wheel survive. It
  // also ends a wait for the summary's clip, which could otherwise begin to play after the summary
  // is over.
  StopRoutines();
  Presentation().SetSlamState(WheelBonusSlam::Unavailable);
  WheelSummaryComplete();
}

void Wheel::ResetWheelElements() {
  wheelRing->ResetWheelRotation();
  Presentation().ResetPresentationElements();
}

void Wheel::DisplayGeometry(bool enable) {
  SetActive(wheelCenterParentObject, enable);
  wheelRing->DisplayGeometry(enable);
}

// The enter sound is missing here because PreloadAudio loads it separately; UnloadAudio releases
// it with the others.
void Wheel::LoadAudio() {
  for (GameClip* clip : {&wheelTerminatorMusic, &wheelWedgeLandedMusic, &summaryMusic}) clip->Load();
  wheelRing->LoadAudio();
}

void Wheel::UnloadAudio() {
  for (GameClip* clip : {&wheelTerminatorMusic, &wheelWedgeLandedMusic, &summaryMusic, &wheelEnterSound})
    clip->Unload();
  wheelRing->UnloadAudio();
}

void Wheel::PlayBonusMusic() const {
  WheelMusicController& channel = WheelMusicController::Instance();
  // Music that already plays is only brought back to full volume, so it does not start over.
  channel.CheckForIsPlaying() ? channel.SetMusicVolume(1) : channel.PlayMusic(wheelBonusMusic, true, 1);
}

void Wheel::StopBonusMusic() const { WheelMusicController::Instance().StopMusic(); }

Routine Wheel::FadeOutBonusMusic() const {
  return WheelMusicController::Instance().FadeOut(musicAndSummaryCrossFadeTime);
}

// Both routines run side by side, and the caller does not wait for either.
void Wheel::CrossfadeBonusAndSummaryMusic() {
  Run(FadeOutBonusMusic());
  Run(BringInSummaryMusic());
}

/// After a restart the summary comes before its music has loaded.
Routine Wheel::BringInSummaryMusic() {
  co_await summaryMusic.Ready();
  // It starts silent, as both kinds of fade below raise the volume from 0.
  summaryPlayback = summaryMusic.Play({.volume = 0});
  const float time = musicAndSummaryCrossFadeTime;
  // With a time of 0.5, the legacy ramp gains 0.5 a second and needs 2 seconds to reach full
  // volume; the other fade needs half a second.
  Run(useLegacyCrossFadeBehavior ? RampVolume(summaryPlayback, 1, time) : FadeVolume(summaryPlayback, 0, 1, time));
}

}  // namespace Pelzo::Games
