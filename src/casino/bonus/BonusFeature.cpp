#include "casino/bonus/daily/DailyBonusController.h"
#include "casino/bonus/hourly/BoosterCoinsPopup.h"
#include "casino/lobby/Lobby.h"
#include "casino/lobby/LobbyView.h"

namespace Pelzo::Casino {

/// Brings the daily bonus and the hourly bonus's booster into the lobby. The footer and a game's side panel hold the
/// hourly bonus's buttons.
class BonusFeature : public Component, public ILobbyFeature {
 public:
  void Join(Lobby& lobby) override {
    auto& daily = lobby.Views.Create<DailyBonusController>(LobbyView::DailyBonus);
    daily.Init();
    daily.DailyBonusCollectRequest += {&lobby.Actions, &LobbyActions::CollectDailyBonus};
    daily.DailyBonusFacebookConnectEvent += {&lobby, [&lobby] { lobby.Logins.ExecuteFacebookLogin(); }};
    lobby.Link.RestoredEvent += {&daily, &DailyBonusController::RepeatLostRequest};
    lobby.Views.ServerErrorEvent += {&daily, &DailyBonusController::HandleServerError};

    auto& booster = lobby.Views.Create<BoosterCoinsPopup>(LobbyView::BoosterCoins,
                                                          "casino_elements_2/Popup_PeriodicBonus_SuperCoinBoost");
    booster.PurchaseEvent += {&lobby.Purchases, &LobbyPurchases::MakePurchase};
  }
};

PELZO_REGISTER(BonusFeature);

}  // namespace Pelzo::Casino
