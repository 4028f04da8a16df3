#include "casino/lobby/LobbyMusic.h"

#include "model/ApplicationState.h"

namespace Pelzo::Casino {

PELZO_REGISTER(LobbyMusic);

void LobbyMusic::Describe(Description<LobbyMusic>& d) {
  d.Field("audioLobbyMusic", &LobbyMusic::audioLobbyMusic).Field("audioGameMusic", &LobbyMusic::audioGameMusic);
}

void LobbyMusic::Restore() {
  const bool inGame = ApplicationState::Instance().InGame();
  audioLobbyMusic.Play(inGame ? 0 : LobbyMusicVolume);
  audioGameMusic.Play(inGame ? GameMusicVolume : 0);
}

void LobbyMusic::Lower() {
  if (ApplicationState::Instance().InGame()) {
    audioGameMusic.Play(GameMusicVolume / 2);
  } else {
    audioLobbyMusic.Play(LobbyMusicVolume / 2);
  }
}

void LobbyMusic::Silence() {
  audioLobbyMusic.FadeOut();
  audioGameMusic.FadeOut();
}

}  // namespace Pelzo::Casino
