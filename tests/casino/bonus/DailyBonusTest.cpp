#include "casino/bonus/daily/DailyBonusController.h"
#include "casino/bonus/daily/WedgePointer.h"
#include "casino/lobby/LobbyView.h"
#include "tests/casino/OfferStage.h"
#include "toolkit/audio/AudioManager.h"

namespace Pelzo::Casino {
namespace {

constexpr auto DailyPlay = "minigame/play/DailyBonusMinigame";

class DailyWheel : public OfferStage {
 protected:
  void Invite() {
    DeliverEvent("TriggerDailyBonus", R"({"wheelAmounts": [750, 2500, 1000000, 1250000000, 5000000000, 6, 7, 8]})");
    Settle();
  }
  void Reply(int wedge) {
    Deliver(DailyPlay, fmt::format(R"({{"delivered": {{"winningIndex": {}, "dailyStreak": 9, "dailyStreakMax": 7,
                                       "dailyStreakTotal": 16777217, "total": 5000000000}}}})",
                                   wedge));
  }
  /// It is back when the server has answered this.
  void LoseLink(std::string_view command = "account/authenticate") {
    host.ShowConnectingDialog();
    Deliver(command);
  }
  int Requests() const { return static_cast<int>(std::ranges::count(sent, DailyPlay, &INetworkData::Command)); }
  bool ResultShows() {
    return AdvanceUntil([&] { return Seen("DailyBonus_Results") != nullptr; });
  }
  /// The amount on the wedge that stands highest.
  std::string UnderThePointer() const {
    const auto amount = [](int i) { return fmt::format("Disc/Wedge{}/Amount", i); };
    return TextOf(
        amount(std::ranges::max({1, 2, 3, 4, 5, 6, 7, 8}, {}, [&](int i) { return Spot(*Seen(amount(i))).point.y; })));
  }

  DailyBonusController& daily = *lobby.Views.Find<DailyBonusController>(LobbyView::DailyBonus);
};

TEST_F(DailyWheel, DayAfterDayItLandsOnTheServersWedgeByEitherButton) {
  const Texts amounts = {"750", "2.5K", "1M", "1.25B", "5B", "6", "7", "8"};
  for (int day = 0; day < 16; ++day) {
    const int wedge = day / 2;
    Invite();
    Choose(day % 2 ? "DailyBonus_Wheel/QuickSpin" : "DailyBonus_Wheel/Spin");
    // The server may take longer than the wheel needs to land.
    if (day == 2) Advance(6);
    Reply(wedge);
    ASSERT_TRUE(ResultShows());
    EXPECT_EQ(UnderThePointer(), amounts[wedge]);
    EXPECT_EQ(TextOf("Wheel/Prize/Amount"), amounts[wedge]);
    Settle();
    Choose("DailyBonus_Results/Collect");
    ASSERT_FALSE(Seen("DailyBonus_Wheel"));
  }
  EXPECT_EQ(Requests(), 16);
}

TEST_F(DailyWheel, ItsPointerTicksOnceForEachEdgeThatPassesAndNotForAFullTurnBetweenTwoClips) {
  Author(R"(
Tick: !SoundClip { sound: { sox: synth 0.1 sine 300 } }
Wheel: { components: [WedgePointer: { wheel: Disc, AudioTick: Tick }], children: { Disc: {} } })");
  Object& disc = *Place<WedgePointer>("Wheel").Owner().FindChild("Disc");
  Step(3);
  std::set<int> ticks;
  const auto turnTo = [&](float degrees) {
    disc.GetTransform().rotation.z = degrees;
    Step();
    for (const int tick : AudioManager::GetGrouping().GetPlaybackInstances(LoadAsset<SoundClip>("Tick")->Id())) {
      ticks.insert(tick);
    }
    return ticks.size();
  };
  for (int degrees = 0; degrees < 720; degrees += 10) turnTo(static_cast<float>(-degrees));
  EXPECT_EQ(ticks.size(), 16u);
  EXPECT_EQ(turnTo(-720), 16u);
  EXPECT_EQ(turnTo(0), 16u);
  EXPECT_EQ(turnTo(-22), 16u);
  EXPECT_EQ(turnTo(-23), 17u);
}

TEST_F(DailyWheel, LeftAloneItSpinsOnceAndAsksAgainOnlyForAnAnswerThatWasLost) {
  Invite();
  Advance(5);
  Choose("DailyBonus_Wheel/Spin");
  EXPECT_EQ(Requests(), 1);
  EXPECT_FALSE(ResultShows());
  for (const char* onlyTellsTheBalance : {"account/authenticate", "account/login/guest"}) Deliver(onlyTellsTheBalance);
  EXPECT_EQ(Requests(), 1);

  // In a tunnel, one link is lost after another.
  for (int loss = 0; loss < 5; ++loss) LoseLink(loss == 2 ? "account/login/auto" : "account/authenticate");
  EXPECT_EQ(Requests(), 6);
  Reply(99);
  LoseLink();
  EXPECT_EQ(Requests(), 6);

  ASSERT_TRUE(ResultShows());
  Advance(4);
  EXPECT_EQ(TextOf("Streak/Day"), "7");
  EXPECT_EQ(TextOf("Streak/Value"), "+16,777,217");
  EXPECT_EQ(TextOf("Total/Figures"), "5,000,000,000");
  EXPECT_FALSE(daily.HasMysteryPrize());
}

TEST_F(DailyWheel, AnAnswerThatWasLostIsNotAskedForInTheNextPlayersName) {
  Invite();
  Choose("DailyBonus_Wheel/Spin");
  Deliver("account/login/facebook", R"({"player": {"accountId": "2"}})");
  Settle();
  EXPECT_EQ(Requests(), 1);
  EXPECT_FALSE(lobby.Locks.Holds(Lock::Popup));
}

TEST_F(DailyWheel, ALinkThatComesBackWhileItTurnsDoesNotGiveItsCoinsAway) {
  Invite();
  Choose("DailyBonus_Wheel/Spin");
  host.ShowConnectingDialog();
  Deliver("account/authenticate", R"({"player": {"coins": 1500}})");
  EXPECT_EQ(lobby.Balance.Shown(), 1000);
  Reply(0);
  ASSERT_TRUE(ResultShows());
  Choose("DailyBonus_Results/Collect");
  EXPECT_EQ(lobby.Balance.Shown(), 1500);
}

TEST_F(DailyWheel, WhoWasSentAwayFromItSeesItsCoinsComeAllTheSame) {
  Invite();
  Choose("DailyBonus_Wheel/Spin");
  Deliver("ConcurrencyError");
  Settle();
  Answer();
  Deliver("account/authenticate");
  Settle();
  Deliver(DailyPlay, R"({"player": {"coins": 1500}})");
  EXPECT_EQ(lobby.Balance.Shown(), 1500);
}

TEST_F(DailyWheel, ARefusalOrASkipClosesIt) {
  Invite();
  Choose("DailyBonus_Wheel/Spin");
  TakeAsked();
  Refuse(DailyPlay);
  // The server may have paid all the same.
  EXPECT_THAT(TakeAsked(), testing::ElementsAre("authenticate"));
  Deliver("account/authenticate", R"({"player": {"coins": 1500}})");
  Settle();
  EXPECT_EQ(lobby.Balance.Shown(), 1500);
  EXPECT_FALSE(lobby.Locks.Holds(Lock::Popup));

  Invite();
  daily.SkipDailyBonus();
  Advance(6);
  EXPECT_EQ(Requests(), 2);
  Reply(0);
  EXPECT_FALSE(ResultShows());
  EXPECT_FALSE(lobby.Locks.Holds(Lock::Popup));
}

TEST_F(DailyWheel, ConnectingFromTheResultCollectsFirstAndOnlyOnce) {
  std::string heard;
  daily.OnCollect += {this, [&] { heard += "collect "; }};
  daily.DailyBonusFacebookConnectEvent += {this, [&] { heard += "connect "; }};
  Invite();
  Choose("DailyBonus_Wheel/QuickSpin");
  Reply(0);
  Advance(4);
  const Spot connect(*Ref(Seen("Friends/Connect")));
  Tap(connect);
  Tap(connect);
  EXPECT_EQ(heard, "collect connect ");
}

TEST_F(DailyWheel, ATickedShareBoxWithoutALinkDoesNotKeepItsCoinsBack) {
  CasinoModel::SetShareFlag(true);
  Invite();
  Choose("DailyBonus_Wheel/Spin");
  Reply(0);
  ASSERT_TRUE(ResultShows());
  Seen("DailyBonus_Results/Body")->FindChild("Share")->SetActive(true);
  Choose("DailyBonus_Results/Collect");
  EXPECT_FALSE(lobby.Locks.Holds(Lock::Popup));
}

TEST_F(DailyWheel, ATemplateMayGiveEachTierItsOwnPercentage) {
  Author(
      R"(Tier: { template: Offer_Text, set: { text: "+%DT%% a day" }, components: [VIPBarTier: { BonusPercentText: . }] })");
  Place<VIPBarTier>("Tier", &host.Owner()).SetBonusPercent(20);
  EXPECT_EQ(TextOf("Tier"), "+20% a day");
}

}  // namespace

}  // namespace Pelzo::Casino
