#pragma once

#include "engine/flow/audio/GameClip.h"
#include "titles/torvane/gallowin/ChasePlan.h"
#include "titles/torvane/gallowin/TorvaneBonusPowerHit.h"
#include "titles/torvane/gallowin/TorvaneBonusStop.h"
#include "titles/torvane/gallowin/TorvaneDataForwarder.h"
#include "titles/torvane/gallowin/TorvaneSpinButton.h"

namespace Pelzo::Games {

/// The chase around a ring of lights. At the player's press a light runs without end while the server is asked, and
/// when the reply has come it slows down, phase by phase, to rest on the prize.
class TorvaneBonusPresentation : public Component {
 public:
  static void Describe(Description<TorvaneBonusPresentation>& d);

  /// The light has come to rest, hurried or not.
  Event<> onPresentationComplete;
  /// Whether a reply starts the chase.
  bool AllowPresentation = true;

  TorvaneSpinButton& SpinButton() const { return *spinButton; }

  /// Stops everything, and lights the first light.
  void ResetBonus();
  /// The player may press when its sound has ended.
  void BeginBonusIntro() { Run(intro, BonusIntroRoutine()); }
  void PlayWithoutStop();
  /// With an index outside the ring, no light is left on.
  void Play(int stopIndex);
  /// Lets a run that still waits for its reply rest on no light.
  void PlayWithoutPrize();
  void Slam();
  /// Takes back a run that still waits for its reply, so that the player can press again.
  void Rearm();

  // For clips and controls.
  void StartIdleText();
  void StopBonusIntroAnimation();
  void ResetBackground() { Dimming().PoseFirstFrame(); }
  void InvokePresentationComplete() { onPresentationComplete(); }
  int FindStopIndex(int startIndex, int moveCount) const;

 protected:
  void EnableStep() override;
  void DisableStep() override;

 private:
  Routine BonusIntroRoutine();
  Routine PlayIntroSound();
  void AwaitPlayer();
  void OnSpinButtonPressed(TorvaneButtonStates state);
  void StartChase(TorvaneButtonStates buttonState);
  Routine PlayFlow();
  bool AwaitsReply() const { return chase.IsRunning() && !endingPosition; }
  /// Gives the seconds until the next step.
  float MoveLight(const TorvaneBonusSpeedSetting& phase);
  void LightOnly(int position);
  void Complete();

  Playable IdleText() const { return {IdleTextAnimationObject.Get(), IdleTextAnimationClip}; }
  Playable Dimming() const { return {DimBackgroundAnimationObject.Get(), DimBackgroundAnimationClip}; }

  int startingPosition = 0;
  Ref<TorvaneSpinButton> spinButton;
  Ref<TorvaneDataForwarder> dataForwarder;
  Ref<TorvaneBonusPowerHitController> powerhitController;
  /// The first also paces the endless run.
  std::vector<TorvaneBonusSpeedSetting> speedSettings;
  std::vector<Ref<TorvaneBonusStop>> bonusElements;
  GameClip BonusIntroSound{*this};
  Ref<ClipPlayer> BonusIntroAnimationObject;
  AssetRef<Clip> BonusIntroAnimationClip;
  Ref<ClipPlayer> IdleTextAnimationObject;
  AssetRef<Clip> IdleTextAnimationClip;
  float IdleTextAnimationDelay = 5;
  Ref<ClipPlayer> DimBackgroundAnimationObject;
  AssetRef<Clip> DimBackgroundAnimationClip;

  int currentPosition = 0;
  /// None until the reply has come.
  std::optional<int> endingPosition;
  RoutineHandle intro;
  RoutineHandle idle;
  RoutineHandle chase;
  AudioPlayback introPlayback;
};

}  // namespace Pelzo::Games
