#include "casino/lobby/Lobby.h"

namespace Pelzo::Casino {

/// Takes the lobby's backdrop away while a game covers it, as drawing it would cost a screenful for nothing.
class LobbyBackdrop : public Component, public ILobbyFeature {
 public:
  static void Describe(Description<LobbyBackdrop>& d) { d.Field("backdrop", &LobbyBackdrop::backdrop); }

  void Join(Lobby& lobby) override {
    lobby.Games.SceneEnteredEvent += {this, [this](Scene scene) { SetActive(backdrop, scene != Scene::Game); }};
  }

 private:
  Ref<Object> backdrop;
};

PELZO_REGISTER(LobbyBackdrop);

}  // namespace Pelzo::Casino
