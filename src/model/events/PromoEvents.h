#pragma once

#include "model/events/IEventData.h"

namespace Pelzo::Casino {

// The events of the lobby's timed promotions whose popups read fields.

/// Announces a promotion and its end. Bonus rush, invite friends and the experience booster tell no more than that.
struct TimedPromoEvent : IEventData {
  using IEventData::IEventData;
  void ReadFields(const INetworkData& data) override;

  std::int64_t ExpiryTime = 0;
};

struct TriggerPromoPigsInSpaceInfoPopupEvent : TimedPromoEvent {
  using TimedPromoEvent::TimedPromoEvent;
  void ReadFields(const INetworkData& data) override;

  std::string BonusPercent;
};

struct TriggerPromoGoodieBagInfoPopupEvent : TimedPromoEvent {
  using TimedPromoEvent::TimedPromoEvent;
  void ReadFields(const INetworkData& data) override;

  /// The most that a bag can bring.
  float CoinBonusPercent = 0;
};

struct TriggerPromoGoodieBagActivatePopupEvent : IEventData {
  using IEventData::IEventData;
  void ReadFields(const INetworkData& data) override;

  float CoinBonusPercent = 0;
  bool FirstActivation = false;
};

/// Spin to win has reached its goal, or has ended.
struct TriggerPromoSpinToWinPopupEvent : IEventData {
  using IEventData::IEventData;
  void ReadFields(const INetworkData& data) override;

  /// The prizes won so far.
  int WinCount = 0;
};

struct TriggerPromoSpinToWinProgressPopupEvent : TriggerPromoSpinToWinPopupEvent {
  using TriggerPromoSpinToWinPopupEvent::TriggerPromoSpinToWinPopupEvent;
  void ReadFields(const INetworkData& data) override;

  std::int64_t ExpiryTime = 0;
  int SpinCount = 0;
  int SpinTarget = 0;
};

struct TriggerPromoSpinToWinRewardPopupEvent : ShareableEventData {
  using ShareableEventData::ShareableEventData;
  void ReadFields(const INetworkData& data) override;

  /// Whether the promotion goes on after this prize.
  bool Repeatable = false;
  int WinCount = 0;
};

}  // namespace Pelzo::Casino
