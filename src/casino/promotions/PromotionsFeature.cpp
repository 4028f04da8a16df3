#include "casino/lobby/Lobby.h"
#include "casino/lobby/LobbyView.h"
#include "casino/promotions/goodiebag/GoodieBagPopups.h"
#include "casino/promotions/popups/PromoHosts.h"
#include "casino/promotions/spintowin/PromoSpinToWinPopupController.h"
#include "model/events/ClientEvents.h"

namespace Pelzo::Casino {

/// Brings the promotions' popups into the lobby. Their widgets are made by the footer and by a game's side panel.
class PromotionsFeature : public Component, public ILobbyFeature {
 public:
  void Join(Lobby& lobby) override {
    JoinSpinToWin(lobby.Views, lobby.Actions);
    JoinInviteFriends(lobby.Views, lobby.Actions);
    JoinOffers(lobby.Views, lobby.Queue);
    lobby.Views.Create<PromoXPKapowBonanzaPopupController>(LobbyView::PromoXPKapowBonanza);
    lobby.Views.Create<PromoBonusRushPopupController>(LobbyView::PromoBonusRush);
    lobby.Views.Create<MarketingPopupController>(LobbyView::Marketing);
  }

 private:
  static void JoinSpinToWin(LobbyViews& views, LobbyActions& actions) {
    auto& host = views.Create<PromoSpinToWinPopupController>(LobbyView::PromoSpinToWin);
    host.CompleteEvent += {&actions, &LobbyActions::SpinToWinCompletedHandler};
    host.TimeExpiredEvent += {&actions, &LobbyActions::SpinToWinTimeExpiredHandler};
  }

  static void JoinInviteFriends(LobbyViews& views, LobbyActions& actions) {
    auto& host = views.Create<PromoInviteFriendsPopupController>(LobbyView::PromoInviteFriends);
    host.ProgressPopupCTAClickEvent += {&actions, [&actions] { actions.QueueGifting(GiftingTab::InviteFriends); }};
  }

  static void JoinOffers(LobbyViews& views, PopupQueue& queue) {
    auto& goodieBag = views.Create<PromoGoodieBagPopupController>(LobbyView::PromoGoodieBag);
    goodieBag.InfoPopupCTAClickedHandler += queue.Adding(TriggerCoinStoreEvent);
    auto& bogo = views.Create<BOGOPromoPopupController>(LobbyView::BogoPromo);
    bogo.BOGOOpenStoreEvent += queue.Adding(TriggerCoinStoreEvent);
    auto& welcome = views.Create<WelcomeOffersController>(LobbyView::WelcomeOffers);
    welcome.VipOfferClaimedEvent += queue.Adding(TriggerVipRewardsPopupEvent);
  }
};

PELZO_REGISTER(PromotionsFeature);

}  // namespace Pelzo::Casino
