#include "casino/hud/menu/SettingsMenuController.h"
#include "casino/hud/topbar/TopHudController.h"
#include "casino/lobby/LobbyView.h"
#include "host/analytics/ClientAnalytics.h"
#include "runtime/device/SettingsStore.h"
#include "runtime/text/Label.h"
#include "tests/casino/LobbyStage.h"
#include "tests/support/Gestures.h"
#include "toolkit/audio/AudioManager.h"

namespace Pelzo::Casino {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class TopHud : public LobbyStage {
 protected:
  TopHud() {
    LogIn(R"({"config": {"maxBetKapowUnlockLevel": 5}, "player": {"level": 4, "levelProgress": 0.8}})");
    CasinoModel::SetServerTime(1'000'000);
  }

  Object& Bar(const std::string& path) const { return Part("Casino/TopHudContainer/TopHud/Body/" + path); }
  Object& Menu(const std::string& path) const { return Part("Casino/TopHudContainer/SettingsMenu/" + path); }
  std::string TextOf(const std::string& path) const { return Bar(path).Find<Label>()->Text(); }
  static std::string PictureOf(const Object& object) { return object.Find<Image>()->sprite->Name(); }
  float Fill() const { return Bar("Level/Track/Fill").Find<Image>()->Fill(); }
  bool IndicatorIsIn(const char* state) const { return Bar("MaxBetKapow").Find<Animator>()->IsIn(state); }

  void ReachLevel(int level, float progress = 0) {
    Deliver("Update", fmt::format(R"({{"player": {{"level": {}, "levelProgress": {}}}}})", level, progress));
    host.UpdateExperience();
  }
  void NextLevelBrings(std::string_view record) {
    Deliver("Update", fmt::format(R"({{"player": {{"nextLevel": {}}}}})", record));
  }

  Texts Rows() const {
    Texts rows;
    for (Object* row : Bar("Rewards/Body/Rows").Children()) {
      std::string& texts = rows.emplace_back();
      for (const Label* label : row->FindAllInChildren<Label>()) texts += (texts.empty() ? "" : " ") + label->Text();
    }
    return rows;
  }
};

TEST_F(TopHud, HomeTakesThePlaceOfTheVipButtonInAGameAndRestsDuringASpin) {
  EXPECT_FALSE(Bar("Home").IsActive());
  EnterGame("Gems");
  EXPECT_FALSE(Bar("Vip").IsActive());
  EXPECT_EQ(Bar("Home").Find<ClickAnalytic>()->Description, "Gems");

  host.SpinSequenceStarted(300, false);
  EXPECT_EQ(TextOf("Balance/Amount"), "700");
  Tap(Bar("Home"));
  EXPECT_THAT(TakeAsked(), IsEmpty());

  host.SpinSequenceComplete(true);
  Tap(Bar("Home"));
  EXPECT_THAT(TakeAsked(), ElementsAre("send machine/exit"));
  Deliver("machine/exit");
  EXPECT_TRUE(Bar("Vip").IsActive());
}

TEST_F(TopHud, HastyTapsOnHomeDoNotReachTheVipButton) {
  int vipClicks = 0;
  Bar("..").Find<TopHudController>()->VipClickEvent += {this, [&] { ++vipClicks; }};
  EnterGame();
  Tap(Bar("Home"));
  Deliver("machine/exit");
  for (int tap = 0; tap < 3; ++tap) {
    Advance(0.3);
    Tap(Bar("Vip"));
  }
  EXPECT_EQ(vipClicks, 0);
  Advance(0.6);
  Tap(Bar("Vip"));
  EXPECT_EQ(vipClicks, 1);
}

TEST_F(TopHud, EachButtonOpensItsViewOnceHoweverOftenTheBarWasAway) {
  EnterGame();
  for (int i = 0; i < 3; ++i) {
    host.HideInGameInterface();
    EXPECT_FALSE(Bar(".").IsActiveInHierarchy());
    host.ShowInGameInterface();
  }
  Deliver("machine/exit");
  Deliver("StoreInventoryUpdate", R"({"dealButton": {}})");
  int storeClicks = 0;
  Bar("..").Find<TopHudController>()->StoreClickEvent += {this, [&] { ++storeClicks; }};

  using enum LobbyView;
  for (const auto& [button, name] : {std::pair{"Balance", CoinStore},
                                     {"DealStore", CoinStore},
                                     {"Deal", Deal},
                                     {"PiggyBank", PiggyBank},
                                     {"Vip", VipRewards}}) {
    auto& view = Place<AnimatedComponent>("casino_shared_templates/Panel_Base");
    lobby.Views.Add(name, view);
    Settle();
    Tap(Bar(button));
    EXPECT_TRUE(view.ShownOrShowing()) << button;
    view.Hide();
  }
  EXPECT_EQ(storeClicks, 2);
}

TEST_F(TopHud, ASaleAndADealEndByThemselves) {
  Deliver("StoreInventoryUpdate",
          R"({"coinStore": {"isSaleOn": true, "expiryTime": 1010000}, "dealButton": {"expiryTime": 1005000}})");
  Step();
  EXPECT_FALSE(Bar("Store").IsActive());
  EXPECT_EQ(PictureOf(Bar("DealStore")), "Hud_SmallSale");
  EXPECT_EQ(TextOf("Deal/Time"), "00:05");

  Advance(6);
  EXPECT_FALSE(Bar("Deal").IsActive());
  EXPECT_EQ(PictureOf(Bar("Store")), "Hud_Sale");
  Advance(5);
  EXPECT_EQ(PictureOf(Bar("Store")), "Hud_Buy");
}

TEST_F(TopHud, OffersWithoutAnEndStayUntilTheServerTakesThemAway) {
  for (const char* end : {"StoreInventoryUpdate", "PurchaseTimedPromo"}) {
    Deliver("StoreInventoryUpdate", R"({"coinStore": {"isSaleOn": true}, "dealButton": {}})");
    Advance(3);
    EXPECT_TRUE(Bar("Deal").IsActive());
    EXPECT_FALSE(Bar("Deal/Time").IsActive());
    EXPECT_EQ(PictureOf(Bar("DealStore")), "Hud_SmallSale");
    Deliver(end);
    EXPECT_FALSE(Bar("Deal").IsActive()) << end;
  }
}

TEST_F(TopHud, APigThatFilledWhileTheBarWasAwayComesBackFullAndTakesNoMoreCoins) {
  const Animator& pig = *Bar("PiggyBank").Find<Animator>();
  EnterGame();
  host.SpinSequenceStarted(0, true);
  EXPECT_TRUE(pig.IsIn("CoinAdd"));

  host.HideInGameInterface();
  Deliver("PiggyBankUpdate", R"({"capped": true})");
  host.ShowInGameInterface();
  host.SpinSequenceStarted(0, true);
  EXPECT_TRUE(pig.IsIn("BankFull"));
  EXPECT_EQ(PictureOf(Bar("PiggyBank")), "Hud_FullPig");

  Deliver("PiggyBankUpdate");
  EXPECT_EQ(PictureOf(Bar("PiggyBank")), "Hud_Pig");
}

TEST_F(TopHud, TheOverlayShowsOnlyWhenAskedAndHoldsTheTotalForAMoment) {
  SetCoins(2000);
  lobby.Balance.Show();
  EXPECT_FALSE(Bar("BalanceOverlay").IsActive());
  Advance(2.1);

  SetCoins(5000);
  lobby.Balance.Show({.showOverlay = true});
  Advance(1);
  EXPECT_TRUE(Bar("BalanceOverlay").IsActive());
  EXPECT_THAT(TextOf("BalanceOverlay/Count/Amount"), testing::StartsWith("3,"));
  Advance(1.8);
  EXPECT_TRUE(Bar("BalanceOverlay").IsActive());
  EXPECT_EQ(TextOf("BalanceOverlay/Count/Amount"), "5,000");
  Advance(1);
  EXPECT_FALSE(Bar("BalanceOverlay").IsActive());

  SetCoins(6000);
  lobby.Balance.Show({.showOverlay = true});
  Advance(1);
  SetCoins(8000);
  lobby.Balance.Show();
  EXPECT_EQ(TextOf("BalanceOverlay/Count/Amount"), "8,000");
  EXPECT_FALSE(Bar("BalanceOverlay").IsActive()) << "The bar below still counts there.";
}

TEST_F(TopHud, TheOverlayTakesOverWhereTheBarCounts) {
  SetCoins(5000);
  lobby.Balance.Show();
  Advance(1);
  SetCoins(6000);
  lobby.Balance.Show({.showOverlay = true});
  Advance(0.5);
  EXPECT_EQ(TextOf("BalanceOverlay/Count/Amount"), TextOf("Balance/Amount"));
}

TEST_F(TopHud, TheOverlayLeavesTapsToTheBalanceBelow) {
  auto& store = Place<AnimatedComponent>("casino_shared_templates/Panel_Base");
  lobby.Views.Add(LobbyView::CoinStore, store);
  SetCoins(5000);
  lobby.Balance.Show({.showOverlay = true});
  Advance(1);
  Tap(Bar("Balance"));
  EXPECT_TRUE(store.ShownOrShowing());
}

TEST_F(TopHud, CollectedCoinsFlyFromTheTapToTheBalance) {
  const Object& coin = Bar("Arrivals/Coin1");
  const Vec2 tap(640, 60);
  const auto collect = [&] {
    Tap(tap);
    lobby.Balance.Show({.coinsFly = true});
    Advance(0.1);
  };
  collect();
  EXPECT_FALSE(coin.IsActive());

  SetCoins(5000);
  collect();
  ASSERT_TRUE(coin.IsActive());
  EXPECT_LT(glm::distance(Spot(coin).point, tap), 60);
  Advance(0.58);
  ASSERT_TRUE(coin.IsActive());
  EXPECT_LT(glm::distance(Spot(coin).point, Spot(Bar("Balance/Coin")).point), 250);
  Advance(1);
  EXPECT_FALSE(coin.IsActive());

  SetCoins(9000);
  collect();
  ASSERT_TRUE(coin.IsActive());
  lobby.Popups.Show(LobbyView::Settings);
  Step();
  EXPECT_FALSE(coin.IsActive());
}

TEST_F(TopHud, ANewLevelFillsTheBarFromEmptyAndTheLatestProgressWins) {
  EXPECT_FLOAT_EQ(Fill(), 0.8f);
  ReachLevel(4, 0.9f);
  Step(5);
  ReachLevel(5, 0.2f);
  Advance(0.25);
  EXPECT_NEAR(Fill(), 0.1f, 0.02f);
  Advance(1);
  EXPECT_FLOAT_EQ(Fill(), 0.2f);
  EXPECT_EQ(TextOf("Level/Track/Number"), "LEVEL 5");
}

TEST_F(TopHud, TheBonanzaMarksOddLevelsUntilItEnds) {
  Deliver("PromoXPKapowBonanzaUpdate", R"({"expiryTime": 1003000})");
  EXPECT_FALSE(Bar("Level/KapowBadge").IsActive());
  EXPECT_TRUE(Bar("Rewards/Body/Bonanza").IsActive());
  ReachLevel(5, 0.5f);
  EXPECT_TRUE(Bar("Level/KapowBadge").IsActive());
  EXPECT_FALSE(Bar("Level/Track/Fill").IsActive());

  Advance(5);
  EXPECT_FALSE(Bar("Level/KapowBadge").IsActive());
  EXPECT_FALSE(Bar("Rewards/Body/Bonanza").IsActive());
  EXPECT_FLOAT_EQ(Fill(), 0.5f);
}

TEST_F(TopHud, TheMaxBetIndicatorCelebratesOnceWhenTheLobbyIsIdleAndThenFollowsTheBet) {
  using Indicator = MaxBetKapowIndicator;
  EnterGame();
  Tap(Bar("MaxBetKapow"));
  EXPECT_TRUE(IndicatorIsIn(Indicator::ShakeAnimation));
  host.SpinSequenceStarted(0, true);
  ReachLevel(5);
  Advance(1);
  EXPECT_TRUE(IndicatorIsIn(Indicator::LockedAnimation));
  host.SpinSequenceComplete(true);
  Step(2);
  EXPECT_TRUE(IndicatorIsIn(Indicator::UnlockedAnimation));
  Advance(3);
  EXPECT_TRUE(IndicatorIsIn(Indicator::DisabledAnimation));

  host.UpdateBetIndex(4, true);
  EXPECT_TRUE(IndicatorIsIn(Indicator::TriggerEnabledAnimation));
  Settle();
  EXPECT_TRUE(IndicatorIsIn(Indicator::EnabledAnimation));
  Deliver("LevelUp");
  EXPECT_TRUE(IndicatorIsIn(Indicator::EnabledAnimation));
  Deliver("LevelUp", R"({"betStopUnlocked": 9})");
  EXPECT_TRUE(IndicatorIsIn(Indicator::TriggerDisabledAnimation));

  Deliver("machine/exit");
  EXPECT_TRUE(IndicatorIsIn(Indicator::LobbyAnimation));
  host.UpdateBetIndex(4, true);
  EnterGame();
  EXPECT_TRUE(IndicatorIsIn(Indicator::EnabledAnimation));
}

TEST_F(TopHud, InAutoPlayTheMaxBetIndicatorCelebratesAsSoonAsTheLevelsPopupHasGone) {
  EnterGame();
  host.SpinSequenceStarted(0, true);
  ReachLevel(5);
  Advance(1);
  DeliverEvent("LevelUp", R"({"endLevel": 5})");
  host.SpinSequenceComplete(false);
  lobby.Locks.Watch(Control::Dash, {this, [this](bool isFree) {
                                      if (isFree) host.SpinSequenceStarted(0, true);
                                    }});
  Advance(2);
  EXPECT_TRUE(IndicatorIsIn(MaxBetKapowIndicator::LockedAnimation));

  lobby.Views.HideAll();
  Advance(1);
  EXPECT_TRUE(IndicatorIsIn(MaxBetKapowIndicator::UnlockedAnimation));
}

TEST_F(TopHud, WhoIsSentHomeBeforeTheMaxBetIndicatorCelebratesSeesThatInTheNextGame) {
  EnterGame();
  host.SpinSequenceStarted(0, true);
  ReachLevel(5);
  Advance(1);
  Deliver("machine/exit");
  Advance(1);
  EXPECT_TRUE(IndicatorIsIn(MaxBetKapowIndicator::LobbyAnimation));
  EnterGame("Gems");
  EXPECT_TRUE(IndicatorIsIn(MaxBetKapowIndicator::UnlockedAnimation));
}

TEST_F(TopHud, TheDropdownHasARowForEachWholeReward) {
  const std::pair<const char*, Texts> cases[] = {
      {R"({"completionMachineUnlocked": [{"type": "ComingSoon", "machineId": "Gems"}, null, {}],
           "completionBetStopUnlocked": 5000000000, "completionCoinReward": 1, "completionVIPReward": 2})",
       {"FREE COINS 1 +2 VIP", "HIGHER MAX BET 5,000,000,000", "NEW GAME COMING SOON"}},
      {R"({"completionCoinReward": 1, "completionBetStopUnlocked": 9})", {"HIGHER MAX BET 9"}},
      {R"({"completionBetStopUnlocked": null, "completionMachineUnlocked": []})", {}},
  };
  for (const auto& [record, rows] : cases) {
    NextLevelBrings(record);
    EXPECT_EQ(Rows(), rows) << record;
  }

  NextLevelBrings(R"({"completionMachineUnlocked": [{"machineId": "Dice"}]})");
  EXPECT_THAT(Rows(), IsEmpty());
  EXPECT_TRUE(TookError("Unable to find LevelUpNewSlotUnlocked Dice"));
  EXPECT_TRUE(TookError("casino_games_lobby_dice"));
}

TEST_F(TopHud, TheDropdownsHeadingWaitsForBothItsValues) {
  auto& dropdown = *Bar("Rewards").Find<LevelUpRewardsDropdown>();
  NextLevelBrings("{}");
  dropdown.SetNextLevel(9);
  EXPECT_THAT(TextOf("Rewards/Body/Heading"), testing::ContainsRegex("80%.*level 5"));
  dropdown.SetPercentage(0.456f);
  EXPECT_THAT(TextOf("Rewards/Body/Heading"), testing::ContainsRegex("45%.*level 9"));
}

TEST_F(TopHud, TheMenuKeepsTheSoundSettingAndClosesOnlyAtATapOutside) {
  AudioManager::SetMasterVolume(0.5f);
  Tap(Bar("Settings"));
  Settle();
  for (const auto& [volume, picture] : {std::pair{0.f, "Menu_SoundOff"}, {1.f, "Menu_SoundOn"}}) {
    Tap(Menu("Body/Sound"));
    Settle();
    EXPECT_EQ(AudioManager::GetMasterVolume(), volume);
    EXPECT_EQ(SettingsStore::Instance().GetFloat("appVolume", -1), volume);
    EXPECT_EQ(PictureOf(Menu("Body/Sound")), picture);
  }
  EXPECT_TRUE(Menu(".").IsActive());

  Tap(Bar("Settings"));
  Settle();
  EXPECT_FALSE(Menu(".").IsActive());
}

}  // namespace
}  // namespace Pelzo::Casino
