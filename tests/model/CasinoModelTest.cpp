#include "model/events/ClientEvents.h"
#include "model/events/PromoEvents.h"
#include "tests/model/ModelStage.h"
#include "tests/support/FakeServerProxy.h"

namespace Pelzo::Casino {
namespace {

using testing::ElementsAre;
using Tiers = VIPTier::Tiers;
using CasinoModelTest = ModelStage;

TEST_F(CasinoModelTest, ANewModelHoldsItsEventsBackUntilTheLobbyIsReached) {
  state.Idle = true;
  CasinoModel next;
  next.Events.AddClientEventToQueue(TriggerGiftingPopupEvent());

  EXPECT_FALSE(state.Idle || next.Events.EventsQueued());
}

TEST_F(CasinoModelTest, TheServerClockRoundsItsCaptureAndAdvancesInWholeSeconds) {
  App().RunFrame(10.5);
  EXPECT_EQ(CasinoModel::ServerTime(), 10'000);
  Deliver("any", R"({"serverTime":5000000000})");
  EXPECT_EQ(CasinoModel::ServerTime(), 5'000'000'000);

  App().RunFrame(1);
  CasinoModel::SetServerTime(5'000'000'000);
  EXPECT_EQ(CasinoModel::ServerTime(), 5'000'001'000) << "The same value must not set the clock back.";

  CasinoModel::SetServerTime(70'000);
  EXPECT_EQ(CasinoModel::ServerTime(), 69'000);
  App().RunFrame(0.5);
  EXPECT_EQ(CasinoModel::ServerTime(), 70'000);
}

TEST_F(CasinoModelTest, TheServerClockIgnoresANegativeTime) {
  CasinoModel::SetServerTime(70'000);
  for (const char* damaged : {"-9223372036854775808", "-1"}) {
    Deliver("any", fmt::format(R"({{"serverTime":{}}})", damaged));
    EXPECT_EQ(CasinoModel::ServerTime(), 70'000);
  }
}

TEST_F(CasinoModelTest, ThePlayerFollowsPartialRecordsAndIgnoresOlderOnes) {
  Deliver("account/login/facebook");
  EXPECT_FALSE(model.LoggedIn());

  Deliver("account/login/facebook", R"({"isNewPlayer":true,"player":{"accountId":"A","name":"Kim","coins":1,"level":4,
      "levelProgress":0.5,"vipLevel":"BlackDiamond","shareFlag":true,"updatedTime":2000}})");
  Deliver("any", R"({"isNewPlayer":false,"player":{"coins":9000000000,"updatedTime":2000}})");
  Deliver("any", R"({"player":{"level":5}})");
  Deliver("any", R"({"player":{"coins":3,"level":3,"updatedTime":1000}})");
  Deliver("account/login/auto");

  const PlayerModel& player = *model.Player();
  EXPECT_EQ(std::tie(player.AccountId, player.Name, player.Coins, player.Level, player.LevelProgress, player.VipLevel),
            std::tuple("A", "Kim", 9'000'000'000, 5, 0.5f, Tiers::BlackDiamond));
  EXPECT_TRUE(player.FirstSession && player.FacebookConnected && CasinoModel::ShareFlag());
}

TEST_F(CasinoModelTest, ThePlayersFirstRecordOfASessionCountsAsTheNewest) {
  const std::tuple<const char*, int, int> records[] = {
      {"account/login/guest", 900'000, 900'000}, {"late", 899'999, 900'000},
      {"very late", 100'000, 900'000},           {"account/authenticate", 889'998, 889'998},
      {"account/login/auto", 889'997, 889'997},
  };
  for (const auto& [command, time, coins] : records) {
    Deliver(command, fmt::format(R"({{"player":{{"coins":{0},"updatedTime":{0}}}}})", time));
    EXPECT_EQ(model.Player()->Coins, coins) << command;
  }
}

TEST_F(CasinoModelTest, ValuesOfNoUseCountAsMissing) {
  Deliver("any", R"({"player":null,"vipRewards":7,"serverTime":"soon"})");
  EXPECT_FALSE(model.LoggedIn() || model.VipRewards());

  Deliver("any", R"({"player":{"coins":50,"vipLevel":"Gold"}})");
  Deliver("any", R"({"player":{"coins":{},"level":"7","vipLevel":null}})");
  const PlayerModel& player = *model.Player();
  EXPECT_EQ(std::tie(player.Coins, player.Level, player.VipLevel), std::tuple(50, 7, Tiers::Gold));

  Deliver("any", R"({"player":{"coins":3,"updatedTime":[]}})");
  EXPECT_EQ(player.Coins, 3);
  EXPECT_TRUE(TookError("updatedTime"));
}

TEST_F(CasinoModelTest, AnUnreadableNumberNeitherZeroesTheVipPointsNorEndsAPromotion) {
  Deliver("any", R"({"serverTime":1000,"vipRewards":{"vipXP":90,"levelDetails":{"Bronze":{}}}})");
  Deliver("any", R"({"vipRewards":{"vipXP":null}})");
  Deliver("any", R"({"vipRewards":{"vipXP":95,"levelDetails":{"Bronze":{"vipXPPercentExtra":"lots"}}}})");
  EXPECT_EQ(std::tuple(model.VipRewards()->VipXp, model.VipRewards()->LevelDetails.size()), std::tuple(90, 1u));

  Push("TriggerPromoSpinToWinProgressPopup", R"({"expiryTime":"tomorrow"})");
  EXPECT_FALSE(CasinoModel::GetPromoSpinToWinModel() || queue.EventsQueued());
  EXPECT_TRUE(TookError("cannot be read"));

  Deliver("PromoSpinToWinProgressUpdate", R"({"expiryTime":5000,"spinCount":3,"winCount":1})");
  Deliver("PromoSpinToWinProgressUpdate", R"({"expiryTime":6000,"spinCount":4,"winCount":"many"})");
  const auto running = CasinoModel::GetPromoSpinToWinModel();
  EXPECT_EQ(std::tie(running->ExpiryTime, running->SpinCount, running->WinCount), std::tuple(5000, 3, 1));
  EXPECT_TRUE(TookError("winCount"));
}

TEST_F(CasinoModelTest, OnlyThePlayersOwnChoiceOfTheShareFlagIsSent) {
  FakeServerProxy& server = FakeServerProxy::Install();
  Deliver("any", R"({"player":{"shareFlag":true}})");

  CasinoModel::SetShareFlag(true);
  CasinoModel::SetShareFlag(false);

  ASSERT_EQ(server.sent.size(), 2u);
  EXPECT_EQ(Written(server.sent[1]["params"]), R"({"shareFlag":false})");
  Deliver("any", R"({"player":{"coins":5}})");
  EXPECT_FALSE(CasinoModel::ShareFlag());
}

TEST_F(CasinoModelTest, ASpinReplyTellsWhereTheGameGoes) {
  const std::tuple<const char*, Scene, bool> cases[] = {
      {R"("Location":{"Scene":"BaseGame"},"NextLocation":{"Scene":"BaseGame"})", Scene::Game, false},
      {R"("Location":{"Scene":"BaseGame"},"NextLocation":{"Scene":"FreeGames"})", Scene::Bonus, false},
      {R"("Location":{"Scene":"FreeGames"},"NextLocation":{"Scene":"BaseGame"})", Scene::Game, true},
      {R"("Location":{"Scene":"BaseGame"})", Scene::Bonus, true},  // Only the lobby clears the flag.
  };
  for (const auto& [result, nextScene, resultsQueued] : cases) {
    Deliver("machine/spin/cheat", fmt::format(R"({{"spinResult":{{{}}}}})", result));
    EXPECT_EQ(std::tie(state.NextScene, state.GameBonusResultsQueued), std::tie(nextScene, resultsQueued)) << result;
  }
}

TEST_F(CasinoModelTest, ReportsTheSessionForErrorNotices) {
  EXPECT_FALSE(model.ReportSession().player || model.ReportSession().coinStore);

  Deliver("application/assetMap", R"({"map":[{"fileName":"v7"},{"fileName":"v8"}]})");
  Deliver("application/assetMap", R"({"map":[],"player":{"coins":1234567,"vipLevel":"BlackDiamond"}})");
  Deliver("StoreInventoryUpdate", R"({"coinStore":{"promoText":"Old"}})");
  Deliver("StoreInventoryUpdate", R"({"coinStore":{"inventory":[{"id":"a"},{"id":"b"}]},"hourlyBonus":{"id":"h"}})");

  const SessionReport report = model.ReportSession();
  EXPECT_EQ(std::tie(report.contentVersion, report.currentScene, report.player->coins, report.player->vipTier),
            std::tuple("v7", "Lobby", "1,234,567", "Black Diamond"));
  EXPECT_EQ(report.coinStore->at(1).Text("id"), "b");
  EXPECT_EQ(report.periodicBonus->at(0).Text("id"), "h");
  EXPECT_EQ(model.Inventory().CoinStore->PromoText, "");
}

class PromotionTest : public ModelStage {
 public:
  void DeliverAt(std::int64_t serverTime) { Deliver("any", fmt::format(R"({{"serverTime":{}}})", serverTime)); }
};

TEST_F(PromotionTest, EndsOnceAtTheFirstMessagePastItsTimeAndTakesItsEventsAlong) {
  for (int i = 0; i < 3; ++i)
    Push("TriggerPromoSpinToWinProgressPopup", R"({"expiryTime":5000,"endedAssetId":"b/Ended","panelAssetId":"b/W"})");
  Push("TriggerPromoSpinToWinAchievedPopup");
  Push("TriggerPromoSpinToWinRewardPopup");
  Deliver("PromoSpinToWinProgressUpdate", R"({"winCount":4})");
  EXPECT_EQ(CasinoModel::GetPromoSpinToWinModel()->WidgetId.Text, "b/W");

  DeliverAt(5000);
  CasinoModel::SetServerTime(5001);
  model.UpdateData(Received(R"({"command":"without data"})"));
  EXPECT_TRUE(CasinoModel::GetPromoSpinToWinModel());
  DeliverAt(5001);

  EXPECT_FALSE(CasinoModel::GetPromoSpinToWinModel());
  const auto ended = queue.GetNextQueuedEvent();
  EXPECT_EQ(std::tuple(ended->Type(), ended->Asset.TemplateId, ended->As<TriggerPromoSpinToWinPopupEvent>().WinCount),
            std::tuple(ClientEvents::TriggerPromoSpinToWinEndedPopup, "Ended", 4));
  DeliverAt(6000);
  EXPECT_THAT(Drain(&IEventData::Type), ElementsAre("TriggerPromoSpinToWinRewardPopup"));
}

TEST_F(PromotionTest, OneWithoutAnEndIsOverAtOnce) {
  DeliverAt(1);
  Push("TriggerPromoInviteFriendsProgressPopup");

  EXPECT_FALSE(CasinoModel::GetPromoInviteFriendsModel());
  EXPECT_THAT(Drain(&IEventData::Type), ElementsAre(ClientEvents::TriggerPromoInviteFriendsEndedPopup));
}

TEST_F(PromotionTest, OneKnownOnlyFromUpdatesIsLeftToTheLobbyToEnd) {
  Deliver("PromoSpinToWinProgressUpdate", R"({"serverTime":9000,"expiryTime":5000,"endedAssetId":"a/b/c"})");
  EXPECT_FALSE(queue.EventsQueued());
  PromoSpinToWinModel& promotion = *CasinoModel::GetPromoSpinToWinModel();
  EXPECT_TRUE(promotion.CheckPromoExpiration());

  EXPECT_TRUE(promotion.GeneratePromoEndedEvent()->Asset.IsEmpty());
  EXPECT_TRUE(TookError("Unable to find promo spin to win ended asset: a/b/c"));

  Deliver("PromoSpinToWinProgressUpdate");
  EXPECT_TRUE(CasinoModel::GetPromoSpinToWinModel()->Active());
}

}  // namespace
}  // namespace Pelzo::Casino
