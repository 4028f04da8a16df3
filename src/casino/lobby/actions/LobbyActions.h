#pragma once

#include "casino/lobby/LobbyViews.h"
#include "model/items/ItemModels.h"
#include "model/promo/ExpiringPromoModel.h"

namespace Pelzo::Casino {

struct Lobby;

/// What the views' buttons lead to, where that is more than one call of another part. A feature subscribes these to its
/// views' events.
class LobbyActions : public Tracked {
 public:
  explicit LobbyActions(Lobby& lobby) : lobby(lobby) {}

  /// Its tile and its widget are to go.
  Event<ExpiringPromoTypes> PromotionEndedEvent;

  // Choices that come with a type. SelectionTables.cpp has the rows; a type without one does nothing.

  void CarouselItemSelectHandler(const BaseItemModel& item);
  void OnboardingCTAClickHandler(const std::string& featureType);
  void ToastClickHandler(const ToastBaseModel& toast);
  void BannerClickHandler(const BannerModel& banner);

  // Popups that show at once.

  void ShowCoinStore();
  void ShowDeal();
  void ShowGifting(GiftingTab tab);
  void ShowSettings(SettingsTab tab);
  /// The popup that tells of a running promotion.
  void ShowPromotion(LobbyView host);
  /// The player's progress in spin-to-win, or its farewell when its time is up.
  void CheckPromoSpinToWinState();
  /// Ends the promotion with its farewell.
  void SpinToWinTimeExpiredHandler();
  /// Ends it without one, which would tell the winner of its last prize that the time is up.
  void SpinToWinCompletedHandler();

  // Popups that show when the current one has hidden.

  /// Queues the event and hides the view.
  void QueueInPlaceOf(LobbyView view, std::shared_ptr<IEventData> event);
  void QueueGifting(GiftingTab tab);
  /// For a VIP popup, which then hides: the deal if both it and the deal's popup know of one, or else the store.
  void OfferCoinsInPlaceOf(LobbyView view, bool hasDeal);
  /// The store follows a deal that was turned down, unless something else does.
  void DealDismissedHandler();
  /// A player who leaves the store still unable to pay for a spin is led to their friends' gifts.
  void CoinStoreClosedHandler();

  // The rest.

  void CollectDailyBonus();
  void FreeCoinsOfferHandler(const std::string& productId);
  void ShareGame();
  bool IsDealAvailable() const;
  /// Tells the deal's popup the player's tier.
  void PrepareDeal();

 private:
  /// Puts the popup on that tab. The invitation promotion, which leads there, ends now if its time is up.
  void PrepareGifting(GiftingTab tab);
  void CheckPromoInviteFriendState();

  Lobby& lobby;
};

}  // namespace Pelzo::Casino
