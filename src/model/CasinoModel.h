#pragma once

#include "host/errors/ISessionReporter.h"
#include "model/ApplicationState.h"
#include "model/ServerClock.h"
#include "model/events/EventQueue.h"
#include "model/player/PlayerModel.h"
#include "model/player/VipRewardsModel.h"
#include "model/promo/ExpiringPromoModel.h"
#include "model/store/InventoryModel.h"

namespace Pelzo::Casino {

/// The player's state as the game server reports it. The lobby creates it and hands it every message before any view.
/// Its static members belong to the application, and work before there is a model.
class CasinoModel : public Tracked, public IDataUpdate, public ISessionReporter {
 public:
  /// Puts the application state back to the login scene, not idle.
  CasinoModel();

  /// The popups and screens that wait for the lobby to be idle.
  EventQueue Events;
  /// Coins that the running game keeps out of the shown balance until it has presented them.
  std::int64_t CoinsWitheldByGame = 0;

  /// Never throws. An event, VIP record or promotion with an unreadable number is logged and left out, any other
  /// unreadable value counts as missing, and the rest of the message still applies.
  void UpdateData(const INetworkData& message) override;

  bool LoggedIn() const { return player.has_value(); }
  /// Null until a message has brought one. The same goes for the VIP rewards.
  PlayerModel* Player() { return player ? &*player : nullptr; }
  const PlayerModel* Player() const { return player ? &*player : nullptr; }
  VipRewardsModel* VipRewards() { return vipRewards ? &*vipRewards : nullptr; }
  const VipRewardsModel* VipRewards() const { return vipRewards ? &*vipRewards : nullptr; }
  const InventoryModel& Inventory() const { return inventory; }
  /// The content version: the name of the asset map's first manifest.
  const std::optional<std::string>& Version() const { return version; }

  SessionReport ReportSession() const override;

  static ApplicationState& GetApplicationState() { return ApplicationState::Instance(); }

  /// The clock that every expiry is compared with, in milliseconds.
  static std::int64_t ServerTime() { return ServerClock::Instance().Now(); }
  static void SetServerTime(std::int64_t milliseconds) { ServerClock::Instance().Capture(milliseconds); }

  /// Whether the player wants wins shared. Every call of the setter tells the server.
  static bool ShareFlag();
  static void SetShareFlag(bool share);

  /// While an animation holds the lobby it shows no event and starts no spin. Both are safe in a disable step.
  static bool WaitOnAnimation();
  static void SetWaitOnAnimation(bool wait);

  /// The running promotions, each null when there is none.
  static std::shared_ptr<PromoSpinToWinModel> GetPromoSpinToWinModel();
  static std::shared_ptr<PromoInviteFriendsModel> GetPromoInviteFriendsModel();

 private:
  void UpdatePlayer(const INetworkData& data);
  void UpdateVipRewards(const INetworkData& record);

  void AssetMapHandler(const INetworkData& message);
  void FacebookLoginHandler();
  void StoreInventoryHandler(const INetworkData& message);
  void SpinHandler(const INetworkData& message);
  void SpinToWinProgressHandler(const INetworkData& message);
  void SpinToWinPopupHandler(const INetworkData& message);
  void InviteFriendsPopupHandler(const INetworkData& message);

  template <class Promo>
  void UpdatePromo(std::shared_ptr<Promo>& running, const INetworkData& data);
  void RegisterExpiringPromoModel(std::shared_ptr<ExpiringPromoModel> promotion);
  void CheckExpiringPromos();
  void PromoExpiredHandler(const ExpiringPromoModel& promotion);

  std::optional<PlayerModel> player;
  std::optional<VipRewardsModel> vipRewards;
  InventoryModel inventory;
  std::optional<std::string> version;
  /// The promotions whose end is looked for after every message.
  std::vector<std::shared_ptr<ExpiringPromoModel>> expiringPromos;
};

}  // namespace Pelzo::Casino
