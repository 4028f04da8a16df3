#pragma once

#include "engine/flow/animation/Playable.h"
#include "runtime/Runtime.h"

namespace Pelzo::Games {

/// Flashes a message at a player who has not spun for a while. At rest the message stands at the end of its clip.
class ZorbNagController : public Component {
 public:
  static void Describe(Description<ZorbNagController>& d);

  /// One that is under way goes on.
  void StartNag();
  void StopNag();
  /// The next start waits anew.
  void PauseNag() { StopNag(); }

 protected:
  void DisableStep() override { playing = false; }

 private:
  Playable Flash() const { return Playable::Adding(nagMessage.Get(), flashAnimation); }

  float preNagDelay = 0;
  Ref<ClipPlayer> nagMessage;
  AssetRef<Clip> flashAnimation;

  RoutineHandle wait;
  bool playing = false;
};

}  // namespace Pelzo::Games
