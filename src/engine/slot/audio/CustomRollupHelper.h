#pragma once

#include "engine/flow/audio/GameClip.h"
#include "engine/flow/contract/FlowStep.h"
#include "integration/CustomRollup.h"

namespace Pelzo::Games {

/// Gives the cabinet's win meter the game's own roll-up sounds: from when it is performed until a cleanup, or with
/// `addOnEnable` while it is enabled.
class CustomRollupHelper : public InstantStep, public ICleanup {
 public:
  static void Describe(Description<CustomRollupHelper>& d);

  void AddRollupSounds();
  void RemoveRollupSounds();
  void Cleanup() override { RemoveRollupSounds(); }

 protected:
  void Act() override { AddRollupSounds(); }
  void WakeStep() override;
  void EnableStep() override;
  void DisableStep() override;

 private:
  std::vector<CustomRollup> customRollups;
  bool addOnEnable = false;

  /// The count may begin right after the step, so the sounds are there already.
  GameClips sounds{*this};
};

}  // namespace Pelzo::Games
