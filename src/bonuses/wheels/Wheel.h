#pragma once

#include "bonuses/wheels/WheelBonusPresentationElements.h"
#include "bonuses/wheels/WheelRing.h"

namespace Pelzo::Games {

/// Spins a ring to the server's stop and presents what it won: the wedge grows, the summary comes with its music, the
/// dash rolls up. The player can cut each of the three short.
class Wheel : public Component {
 public:
  static void Describe(Description<Wheel>& d);

  /// The bonus has been presented.
  Event<> WheelSummaryComplete;

  WheelBonusPresentationElements& Presentation() const { return *wheelBonusPresentationElements; }

  void SpinWheels(WheelThrow wheelThrow);
  /// Shows the ring at rest on the server's stop.
  void SnapWheels();
  /// For a dummy wheel that the ring shall follow.
  void OnWheelRotationChanged(float angle) { wheelRing->RotateWheel(angle); }
  /// For a player who comes back after the spin: the summary, without the wedge's display.
  virtual void StartPowerhitSummary();

  WheelBonusSlam GetWheelSlamState() const { return Presentation().GetSlamState(); }
  void SlamWheels(bool fireWheelSpinComplete = true) { wheelRing->SlamWheel(fireWheelSpinComplete); }
  void SlamWedge() { Presentation().InvokeWedgeSlammed(); }
  void SlamSummary() { Presentation().InvokeSummarySlam(); }

  void ResetWheelElements();
  void DisplayGeometry(bool enable);

  void PreloadAudio() { wheelEnterSound.Load(); }
  void LoadAudio();
  void UnloadAudio();
  void PlayWheelEnterSound() { wheelEnterSound.PlayWhenLoaded(); }
  /// Music that another scene has started goes on.
  void PlayBonusMusic() const;
  void StopBonusMusic() const;
  /// For a clip of the title's.
  void PlayBonusTerminatorMusic() { wheelTerminatorMusic.Play(); }

 protected:
  void WakeStep() override;

  virtual void WheelRing_WheelSpinComplete();
  /// All that follows the wedge's display. It must end with `FireSummaryComplete`.
  virtual Routine PresentSummary();
  virtual void WheelBonusPresentationElements_SummarySlammedEvent();

  /// Ends the wedge's display, and the touches on the wheel.
  void CloseWheel();
  /// The course of a summary that has appeared: its music, the roll-up, and the time to read it.
  Routine RollUpSummary();
  void CrossfadeBonusAndSummaryMusic();
  Routine FadeOutBonusMusic() const;
  void FireSummaryComplete();

  Ref<WheelRing> wheelRing;
  float summaryScreenDuration = 7;
  float musicAndSummaryCrossFadeTime = 0.5f;
  AudioPlayback summaryPlayback;

 private:
  int StopIndex() const;
  Routine BringInSummaryMusic();
  Routine HandleWheelSummary(bool skipWedgeDisplay);
  void WheelBonusPresentationElements_WedgeSlammedEvent();

  float glowDelayTime = 2;
  Ref<Object> wheelParentObject;
  Ref<Object> wheelCenterParentObject;
  Ref<WheelBonusPresentationElements> wheelBonusPresentationElements;
  Ref<WheelBonusParametersForwarder> wheelParametersForwarder;
  /// The summary's music rises by the cross-fade's time each second, in place of within that time.
  bool useLegacyCrossFadeBehavior = true;
  AssetRef<SoundClip> wheelBonusMusic;
  GameClip wheelTerminatorMusic;
  GameClip wheelWedgeLandedMusic;
  GameClip wheelEnterSound;
  GameClip summaryMusic;
};

}  // namespace Pelzo::Games
