#pragma once

#include "host/errors/ISessionReporter.h"
#include "model/ApplicationState.h"
#include "model/ServerClock.h"
#include "model/player/EarlyPushes.h"
#include "model/player/PlayerState.h"

namespace Pelzo::Casino {

/// The player's state as the game server reports it. The lobby creates it and hands it every message before any view.
/// Its static members speak of the lobby's model, and can be used before there is one.
class CasinoModel : public Tracked, public PlayerState, public IDataUpdate, public ISessionReporter {
 public:
  /// Puts the application state back to the login scene, not idle.
  CasinoModel();

  /// Another player has logged in, and the last one's state is gone. Whoever else keeps something about a player must
  /// let go of it now. The login's reply follows.
  Event<> PlayerChangedEvent;
  /// With every message that the model has taken. To a new player, the pushes that came ahead of their login's reply
  /// are told once more, just before it.
  Event<const INetworkData&> MessageTakenEvent;
  /// The server repeats an event that was acknowledged, with this "passThrough". It is not queued again.
  Event<const INetworkData&> EventRepeatedEvent;

  /// A login has begun, or the session has ended, so the next pushes may be for another player.
  void ExpectPlayer() { earlyPushes.Begin(); }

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
  static CasinoModel* Current();

  void WelcomePlayer(const INetworkData& loginReply);
  bool IsForAnother(const INetworkData& message) const;
  void Take(const INetworkData& message);
  void QueueEvent(const INetworkData& push);
  void Apply(const INetworkData& message);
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

  std::optional<std::string> version;
  EarlyPushes earlyPushes;
};

}  // namespace Pelzo::Casino
