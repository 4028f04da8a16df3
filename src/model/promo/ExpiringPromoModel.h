#pragma once

#include "host/network/messages/IDataUpdate.h"
#include "model/events/IEventData.h"
#include "runtime/base/Callback.h"

namespace Pelzo::Casino {

enum class ExpiringPromoTypes { InviteFriends, SpinToWin };

/// A promotion that runs until a time on the server's clock.
class ExpiringPromoModel : public IDataUpdate, public std::enable_shared_from_this<ExpiringPromoModel> {
 public:
  Event<const ExpiringPromoModel&> PromoExpiredEvent;

  std::int64_t ExpiryTime = 0;

  /// Takes a message's "data". Throws `NetworkDataError` for an unreadable number.
  void UpdateData(const INetworkData& record) override;

  /// True until it is ended.
  bool Active() const { return active; }
  /// Whether it is active though its end has passed.
  bool CheckPromoExpiration() const;
  /// Makes the casino model forget it. The player is not told.
  void End();
  /// Ends it, and gives the event that tells the player.
  std::shared_ptr<IEventData> GeneratePromoEndedEvent();

  virtual ExpiringPromoTypes PromoType() const = 0;
  /// The types of the queued events that lose their meaning when it ends.
  virtual std::vector<std::string_view> ConflictingEvents() const = 0;

 private:
  virtual std::shared_ptr<IEventData> MakeEndedEvent() const = 0;

  bool active = true;
};

/// A meter of qualifying spins that pays a prize each time it is full.
class PromoSpinToWinModel : public ExpiringPromoModel {
 public:
  AssetId EndedId;   ///< The popup for its end.
  AssetId WidgetId;  ///< Its widget at the side of the lobby.
  float ProgressBar = 0;
  int SpinCount = 0;
  int SpinTarget = 0;
  int WinCount = 0;

  void UpdateData(const INetworkData& record) override;
  ExpiringPromoTypes PromoType() const override { return ExpiringPromoTypes::SpinToWin; }
  std::vector<std::string_view> ConflictingEvents() const override;

 private:
  std::shared_ptr<IEventData> MakeEndedEvent() const override;
};

class PromoInviteFriendsModel : public ExpiringPromoModel {
 public:
  ExpiringPromoTypes PromoType() const override { return ExpiringPromoTypes::InviteFriends; }
  std::vector<std::string_view> ConflictingEvents() const override;

 private:
  std::shared_ptr<IEventData> MakeEndedEvent() const override;
};

}  // namespace Pelzo::Casino
