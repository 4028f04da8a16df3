#pragma once

namespace Pelzo::Casino {

/// The popups, and hosts of popups, that the lobby can show.
enum class LobbyView : int {
  AccountManagement,
  AppUpdateAvailable,
  AppUpdateRequired,
  BigWin,
  BogoPromo,
  BonusGameShare,
  BoosterCoins,
  CoinStore,
  CrashOut,
  DailyBonus,
  Deal,
  Gifting,
  JackpotWin,
  Marketing,
  Onboarding,
  OpenToPublic,
  PiggyBank,
  PlayerLevelUp,
  Privacy,
  ProgressiveBetSelector,
  PromoBonusRush,
  PromoGoodieBag,
  PromoInviteFriends,
  PromoPigsInSpace,
  PromoSpinToWin,
  PromoStickerCard,
  PromoXPKapowBonanza,
  PurchaseAnimation,
  PushNotificationsEnable,
  Rating,
  Rewards,
  Sales,
  Settings,
  SlotUnlocks,
  Tournament,
  VipRewards,
  VipStatusUpgrade,
  WelcomeOffers,
};

}  // namespace Pelzo::Casino
