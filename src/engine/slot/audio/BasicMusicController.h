#pragma once

#include "engine/slot/audio/MusicController.h"

namespace Pelzo::Games {

/// Plays one loop while it is enabled, from when the game has loaded. As a step it ends that: it fades to the
/// terminator and waits for it. Any interrupt fades to silence, until the component is enabled again.
class BasicMusicController : public MusicController {
 public:
  static void Describe(Description<BasicMusicController>& d);

 protected:
  void WakeStep() override;
  void EnableStep() override;
  void Perform() override;
  void Interrupt() override;

 private:
  AssetRef<SoundClip> musicLoop;
  AssetRef<SoundClip> musicTerminator;
};

}  // namespace Pelzo::Games
