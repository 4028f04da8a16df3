#pragma once

#include "runtime/core/Component.h"
#include "toolkit/audio/MusicLoop.h"

namespace Pelzo::Casino {

/// The lobby's music, and the sound of the casino floor that lies beneath a game. One fades out as the other comes in.
class LobbyMusic : public Component {
 public:
  static constexpr float LobbyMusicVolume = 0.8f;
  static constexpr float GameMusicVolume = 0.4f;

  static void Describe(Description<LobbyMusic>& d);

  MusicLoop audioLobbyMusic;
  MusicLoop audioGameMusic;

  /// The loop of the current scene at its full volume, and the other off.
  void Restore();
  /// The loop of the current scene at half its volume, beneath a popup or a spin.
  void Lower();
  /// Makes way for a popup's own music.
  void Silence();
};

}  // namespace Pelzo::Casino
