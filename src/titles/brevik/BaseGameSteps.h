/*
 * One step loads and plays a sound when it acts, and the other unloads it. Each has an audio
 * player of its own, so the two share no state here and their data has to tell both of the same
 * sound.
 */
#pragma once

#include "bonuses/shared/TriggerWinCycleController.h"
#include "engine/flow/audio/GameLayerAudioPlayer.h"
#include "engine/flow/contract/FlowStep.h"

namespace Pelzo::Games {

class VIPWinCycleController : public TriggerWinCycleController {};

/// Starts a sound that outlasts its scene.
class DelayedCrossSceneAudioStart : public InstantStep, public ICleanup {
 public:
  static void Describe(Description<DelayedCrossSceneAudioStart>& d);

  void Cleanup() override { audioPlayer.Unload(); }

 protected:
  void Act() override { audioPlayer.LoadAndPlay(); }
  void DestroyStep() override { Cleanup(), InstantStep::DestroyStep(); }

 private:
  GameLayerAudioPlayer audioPlayer;
};

/// Stops that sound, from any scene.
class DelayedCrossSceneAudioStop : public InstantStep {
 public:
  static void Describe(Description<DelayedCrossSceneAudioStop>& d);

 protected:
  void Act() override { audioPlayer.Unload(); }
  // A stop that is cut short still unloads the sound, as a finished one does.
  void Interrupt() override { Act(); }

 private:
  GameLayerAudioPlayer audioPlayer;
};

}  // namespace Pelzo::Games
