#pragma once

#include "model/player/VIPTier.h"
#include "toolkit/buttons/Pressable.h"
#include "toolkit/text/PatternText.h"

// The rows of the daily bonus's result. A `Tooltip` beside each, or beside each of its faces, explains it.

namespace Pelzo::Casino {

class BaseBar : public Component {
 public:
  static void Describe(Description<BaseBar>& d);

  void SetTotal(double coins);

 private:
  /// Only one of them shows.
  PatternText ValueTextField, ZeroTextField;
};

class WheelSpinBar : public BaseBar {};

class StreakBar : public BaseBar {
 public:
  static void Describe(Description<StreakBar>& d);

  void SetDay(int day, int maxDays);

 private:
  PatternText DayText;
  /// Both show the length of the longest streak.
  PatternText DayMaxText, DayLabelText;
};

class FriendBar : public BaseBar {
 public:
  static void Describe(Description<FriendBar>& d);

  Event<> FacebookConnectEvent;

  void SetFriends(int count, double coinsForEach);
  void HandleFacebookConnected(bool connected);

 protected:
  void StartStep() override;

 private:
  Ref<Object> FriendsConnected, FriendsDisconnected;
  Ref<Pressable> FacebookConnectBtn;
  /// The first may also tell the coins, at "%COINS%" in its sentence.
  PatternText FriendsCountText, FriendsCoinAmountText, FriendsMaxCountText;
  int MaxFriends = 30;
};

class MysteryBar : public BaseBar {
 public:
  static void Describe(Description<MysteryBar>& d);

  /// Without coins it is locked.
  void SetPrize(double coins, int spinsToUnlock);
  bool HasMysteryPrize() const { return hasMysteryPrize; }

 private:
  Ref<Object> StatusUnlocked, StatusLocked;
  /// All that tell the number of spins, in either face.
  std::vector<PatternText> SpinsToUnlockTexts;

  bool hasMysteryPrize = false;
};

class VIPBar : public BaseBar {
 public:
  static void Describe(Description<VIPBar>& d);

  void SetTier(VIPTier::Tiers tier, int bonusPercent);

 private:
  /// From Bronze upwards.
  std::vector<Ref<Object>> tiers, tooltipTiers;
  PatternText BonusPercentText;
};

/// For a template that gives each tier a percentage of its own.
class VIPBarTier : public Component {
 public:
  static void Describe(Description<VIPBarTier>& d) { d.Field("BonusPercentText", &VIPBarTier::BonusPercentText); }

  void SetBonusPercent(int percent) { BonusPercentText.Set(std::to_string(percent)); }

 private:
  PatternText BonusPercentText;
};

}  // namespace Pelzo::Casino
