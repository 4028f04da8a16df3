#pragma once

#include "engine/flow/audio/GameClip.h"
#include "engine/slot/anticipation/IAnticipationController.h"

namespace Pelzo::Games {

/// Plays its first sound for the first hit of a pattern that lands, its second for the second, and so on.
class AnticipationSmartSound : public Component {
 public:
  class SmartSound {
   public:
    static void Describe(Description<SmartSound>& d);

    void SetLoaded(bool loaded);
    /// Silent unless it is loaded.
    void Play() const;

   private:
    AssetRef<SoundClip> smartSoundToPlay;
    float smartSoundVolume = 1;

    std::shared_ptr<GameClip> held;
  };

  static void Describe(Description<AnticipationSmartSound>& d);

 protected:
  void WakeStep() override;
  void EnableStep() override { LoadSmartSounds(std::ssize(smartSounds)); }
  /// This unloads nothing unless a subclass sees to it: the sounds stay until the component goes.
  void DisableStep() override { UnloadSmartSounds(std::ssize(smartSounds)); }

  virtual void EligibleReelFinished(const AnticipationStatus& status);
  /// Loads the sounds for so many hits, and unloads those for more.
  virtual void LoadSmartSounds(int possibleReelHits);
  virtual void UnloadSmartSounds(int possibleReelHits);
  /// Plays the one of these sounds that belongs to the landing, if it was a hit of the pattern.
  void PlayHit(const std::vector<SmartSound>& sounds, const AnticipationStatus& status) const;

  std::vector<SmartSound> smartSounds;

 private:
  Ref<IAnticipationController> anticipationController;
  std::string patternId;
  bool smartSoundOnStop = false;
};

}  // namespace Pelzo::Games
