#pragma once

#include <string>

#include "host/network/messages/IDataUpdate.h"
#include "runtime/core/Object.h"
#include "runtime/text/ITextSink.h"

// The rows of the rewards dropdown. The first two take the player's "nextLevel" record, and have "%DT%" in their texts.
namespace Pelzo::Casino {

/// The coins and VIP points that the next level pays.
class LevelUpReward : public Component, public IDataUpdate {
 public:
  static void Describe(Description<LevelUpReward>& d);
  static bool IsToldBy(const INetworkData& record);

  void UpdateData(const INetworkData& record) override;

 private:
  Ref<ITextSink> CoinText, VipText;
  std::string initialCoin, initialVip;
};

/// The highest bet of the next level.
class LevelUpMaxBetIncrease : public Component, public IDataUpdate {
 public:
  static void Describe(Description<LevelUpMaxBetIncrease>& d);
  static bool IsToldBy(const INetworkData& record);

  void UpdateData(const INetworkData& record) override;

 private:
  Ref<ITextSink> MaxBetAmountText;
  std::string initialMaxBetAmount;
};

/// A game that the next level opens, shown by the badge in its lobby bundle.
class LevelUpNewSlotUnlocked : public Component {
 public:
  /// Stands for a game that is not out yet.
  static constexpr auto ComingSoon = "ComingSoon";

  static void Describe(Description<LevelUpNewSlotUnlocked>& d);

  /// For a game without a badge the row logs an error and destroys itself.
  void SetId(const std::string& id);

 private:
  Ref<Object> gameContainer;
  Ref<Object> currentGameAsset;
};

}  // namespace Pelzo::Casino
