#pragma once

#include "bonuses/freegames/IMultiplierDisplayElement.h"
#include "engine/slot/anticipation/AnticipationSmartSound.h"

namespace Pelzo::Games {

/// Has a set of sounds for some multipliers, and the base's for the others. Only the one in use is loaded.
class LeveledAnticipationSmartSound : public AnticipationSmartSound, public IMultiplierDisplayElement {
 public:
  struct LeveledSmartAudioClips {
    static void Describe(Description<LeveledSmartAudioClips>& d);

    int level = 0;
    std::vector<SmartSound> smartSounds;
  };

  static void Describe(Description<LeveledAnticipationSmartSound>& d);

  void SetMultiplier(int value) override;

 protected:
  void EnableStep() override { LoadChosenSet(); }
  void EligibleReelFinished(const AnticipationStatus& status) override { PlayHit(ChosenSet(), status); }

 private:
  const std::vector<SmartSound>& ChosenSet() const;
  void LoadChosenSet();

  std::vector<LeveledSmartAudioClips> leveledSmartSounds;

  int multiplier = 0;
};

}  // namespace Pelzo::Games
