#pragma once

#include "engine/slot/audio/MusicController.h"

namespace Pelzo::Games {

/// Music in numbered levels. It starts silent, at level 0. When it is enabled again, its level's loop comes back.
class MultiLevelMusicController : public MusicController {
 public:
  struct MusicLevel {
    static void Describe(Description<MusicLevel>& d);

    int levelNumber = 0;
    AssetRef<SoundClip> musicClip;
    /// Its sound ends the music, instead of looping.
    bool musicTerminator = false;
  };

  static void Describe(Description<MultiLevelMusicController>& d);

  int CurrentMusicLevel() const { return currentMusicLevel; }
  /// A level without music is taken too, and changes nothing that can be heard.
  void SetMusicLevel(int musicLevel);

 protected:
  void WakeStep() override;
  void EnableStep() override;

 private:
  const MusicLevel* FindLevel(bool terminator) const;

  std::vector<MusicLevel> levels;

  int currentMusicLevel = 0;
};

/// Sets the level of the music.
class DelayedSetMusicLevel : public InstantStep {
 public:
  static void Describe(Description<DelayedSetMusicLevel>& d);

 protected:
  void Act() override { musicController->SetMusicLevel(musicLevel); }

 private:
  Ref<MultiLevelMusicController> musicController;
  int musicLevel = 0;
};

}  // namespace Pelzo::Games
