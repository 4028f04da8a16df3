#include "casino/lobby/Lobby.h"
#include "casino/lobby/LobbyView.h"
#include "casino/store/coinstore/CoinStoreController.h"
#include "casino/store/crashout/CrashOutPopup.h"
#include "casino/store/deals/DealPopupController.h"
#include "casino/store/piggybank/PiggyBankController.h"
#include "casino/store/sales/CoinPurchaseAnimation.h"
#include "casino/store/sales/SalePopups.h"
#include "casino/store/stickers/StickerCardPopups.h"
#include "model/events/ClientEvents.h"

namespace Pelzo::Casino {

/// Brings all that sells coins into the lobby.
class StoreFeature : public Component, public ILobbyFeature {
 public:
  void Join(Lobby& lobby) override {
    JoinCoinStore(lobby);
    JoinDeal(lobby);
    JoinPiggyBank(lobby);
    JoinAnnouncements(lobby);
    JoinCrashOut(lobby);
  }

 private:
  static void JoinCoinStore(Lobby& lobby) {
    auto& store = lobby.Views.Create<CoinStoreController>(LobbyView::CoinStore);
    store.CoinStoreBundleClickEvent += {&lobby.Purchases, &LobbyPurchases::MakePurchase};
    store.CoinStoreRedeemGiftCardEvent += {&lobby.Purchases, &LobbyPurchases::RedeemGiftCard};
    store.OnFreeCoinsOffer += {&lobby.Actions, &LobbyActions::FreeCoinsOfferHandler};
    store.CoinStoreCloseButtonClick += {&lobby.Actions, &LobbyActions::CoinStoreClosedHandler};
    store.SaleEndedEvent += lobby.Queue.Adding(TriggerCoinStoreEvent);
  }

  static void JoinDeal(Lobby& lobby) {
    auto& deal = lobby.Views.Create<DealPopupController>(LobbyView::Deal);
    deal.PurchaseEvent += {&lobby.Purchases, &LobbyPurchases::BuyDeal};
    deal.DealDismissedEvent += {&lobby.Actions, &LobbyActions::DealDismissedHandler};
  }

  static void JoinPiggyBank(Lobby& lobby) {
    auto& bank = lobby.Views.Create<PiggyBankController>(LobbyView::PiggyBank);
    bank.PurchasePiggyBankEvent += {&lobby.Purchases, &LobbyPurchases::MakePurchase};
    auto& sale = lobby.Views.Create<PromoPigsInSpacePopupController>(LobbyView::PromoPigsInSpace);
    sale.OpenPiggyBankEvent += lobby.Queue.Adding(TriggerPiggyBankPopupEvent);
  }

  static void JoinAnnouncements(Lobby& lobby) {
    lobby.Views.Create<PurchaseAnimationController>(LobbyView::PurchaseAnimation);
    auto& sales = lobby.Views.Create<SalesPopupController>(LobbyView::Sales);
    sales.OpenStoreEvent += lobby.Queue.Adding(TriggerCoinStoreEvent);
    auto& stickers = lobby.Views.Create<PromoStickerCardController>(LobbyView::PromoStickerCard);
    stickers.StickerCardOpenStoreEvent += lobby.Queue.Adding(TriggerCoinStoreAfterVIPPopupEvent);
  }

  static void JoinCrashOut(Lobby& lobby) {
    auto& offer = lobby.Views.Create<CrashOutPopup>(LobbyView::CrashOut, "casino_elements_2/Popup_CrashOut");
    offer.PurchaseEvent += {&lobby.Purchases, &LobbyPurchases::MakePurchase};
    offer.CloseClickEvent += lobby.Queue.Adding(TriggerCoinStoreEvent);
  }
};

PELZO_REGISTER(StoreFeature);

}  // namespace Pelzo::Casino
