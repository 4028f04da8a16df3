#pragma once

#include "engine/flow/audio/GameLayerAudioPlayer.h"

namespace Pelzo::Games {

/// One phase of the chase.
struct TorvaneBonusSpeedSetting {
  static void Describe(Description<TorvaneBonusSpeedSetting>& d);

  /// It takes the further steps that lead to the prize. If no phase does, the last must.
  bool applyCorrectionOffset = false;
  /// The bounds of its steps, both included.
  int minTicks = 0;
  int maxTicks = 0;
  /// Of the lights' clips. A step lasts as long as a light takes to come on.
  float speed = 1;
  GameLayerAudioPlayer audio;
};

/// Draws the steps of each phase, so that a light which has run `stepsRun` already comes to rest `distance` ahead of
/// where it began. There must be a phase and a light.
std::vector<int> PlanChase(const std::vector<TorvaneBonusSpeedSetting>& phases, int lights, int distance, int stepsRun);

}  // namespace Pelzo::Games
