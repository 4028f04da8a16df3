#include "casino/lobby/Lobby.h"
#include "casino/lobby/carousel/CarouselController.h"

namespace Pelzo::Casino {

/// Connects the game carousel with the lobby.
class CarouselFeature : public Component, public ILobbyFeature {
 public:
  static void Describe(Description<CarouselFeature>& d) { d.Field("carousel", &CarouselFeature::carousel, Required); }

  void Join(Lobby& lobby) override {
    CarouselController* view = carousel.Get();
    // The load screen has no backdrop of its own, so tiles that are built behind it would show through.
    view->Owner().SetActive(false);
    view->CarouselItemSelectEvent += {&lobby.Actions, &LobbyActions::CarouselItemSelectHandler};
    lobby.Views.MessageEvent += {view, &CarouselController::UpdateData};
    lobby.Locks.Watch(Control::Carousel, {view, [view](bool on) { on ? view->Activate() : view->Deactivate(); }});
    lobby.Games.SceneEnteredEvent += {view, [view](Scene scene) { view->Owner().SetActive(scene == Scene::Lobby); }};
    lobby.Games.LoadProgressEvent += {view, &CarouselController::ShowGameLoadProgress};
    lobby.Games.LaunchFailedEvent += {view, &CarouselController::ResetGameState};
    lobby.Games.ScrollToGameEvent += {view, &CarouselController::ScrollTo};
    lobby.Actions.PromotionEndedEvent += {this, &CarouselFeature::RemoveBanner};
  }

 private:
  void RemoveBanner(ExpiringPromoTypes promotion) {
    if (promotion == ExpiringPromoTypes::InviteFriends) carousel->RemoveItem("BannerInviteBonusPromo");
    if (promotion == ExpiringPromoTypes::SpinToWin) carousel->RemoveItem("BannerSpinBonusPromo");
  }

  Ref<CarouselController> carousel;
};

PELZO_REGISTER(CarouselFeature);

}  // namespace Pelzo::Casino
