#include "model/events/ClientEvents.h"
#include "tests/model/ModelStage.h"

namespace Pelzo::Casino {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using EventQueueTest = ModelStage;

TEST_F(EventQueueTest, EqualPrioritiesStandInTheOrderThatTheSortGives) {
  for (int i = 0; i < 5; ++i) Push("TriggerMarketingPopup");
  EXPECT_THAT(Drain(&IEventData::Id), ElementsAre("1", "5", "3", "2", "4"));

  pushes = 0;
  state.CurrentScene = Scene::Game;
  for (const char* command :
       {"TriggerMarketingPopup", "BigWinEvent", "TriggerMarketingPopup", "LevelUp", "TriggerMarketingPopup"})
    Push(command);
  EXPECT_THAT(Drain(&IEventData::Id), ElementsAre("2", "5", "3", "1", "4"));
}

TEST_F(EventQueueTest, ARepeatedPushChangesNothingButOneWithoutAnIdIsNoRepeat) {
  queue.AddClientEventToQueue(TriggerGiftingPopupEvent());
  PushSample("PurchaseCoins");
  PushSample("PurchaseCoins");
  EXPECT_EQ(queue.TotalCoinsFromQueuedEvents(), 3'000'000);

  PushSample("PurchaseCoins", R"({"requestId":null,"passThrough":null})");
  EXPECT_EQ(queue.TotalCoinsFromQueuedEvents(), 6'000'000);
  EXPECT_EQ(queue.GetQueuedEventByType("PurchaseCoins", true)->ServerCallbackObjects().size(), 1u);
  EXPECT_EQ(queue.TotalCoinsFromQueuedEvents(), 0);
}

TEST_F(EventQueueTest, AMergedPushThatComesAgainIsNotCountedTwice) {
  PushSample("PurchaseCoins");
  for (int i = 0; i < 2; ++i) PushSample("PurchaseCoins", R"({"requestId":"second"})");

  EXPECT_EQ(queue.TotalCoinsFromQueuedEvents(), 6'000'000);
}

TEST_F(EventQueueTest, AnEventKeepsItsIdAndThePassThroughOfEveryPushThatItAbsorbs) {
  for (int i = 0; i < 3; ++i) Push("TriggerDealPopup");

  const auto deal = queue.GetNextQueuedEvent();
  std::string passed;
  for (const INetworkData& object : deal->ServerCallbackObjects()) passed += object.Text("n");
  EXPECT_EQ(std::tuple(deal->Id, passed), std::tuple("1", "123"));
  EXPECT_FALSE(queue.EventsQueued());
}

TEST_F(EventQueueTest, DropsWhatIsNoEvent) {
  for (const char* command : {"TournamentInfo", "TriggerCrashoutPopup", "TriggerPrivacyPopup", ""}) Push(command);
  Deliver("TriggerRateUsPopup");
  model.UpdateData(Received(R"({"type":"EVENT","command":null})"));

  EXPECT_THAT(Drain(&IEventData::Type), IsEmpty());
}

TEST_F(EventQueueTest, ScreensThatThePlayerAsksForGoFirstAndOnlyOnce) {
  Push("NewClientVersionRequired");
  Push("VIPLevelUp");
  Push("TriggerRateUsPopup");
  for (const auto& make : {TriggerGiftingPopupEvent, TriggerCoinStoreAfterVIPPopupEvent, TriggerPiggyBankPopupEvent,
                           TriggerGiftingPopupEvent, TriggerCoinStoreEvent}) {
    queue.AddClientEventToQueue(make());
  }

  EXPECT_THAT(Drain(&IEventData::Type),
              ElementsAre("TriggerPiggyBankPopup", "TriggerGiftingPopup", "NewClientVersionRequired", "VIPLevelUp",
                          "TriggerCoinStorePopup", "TriggerRateUsPopup"));
}

TEST_F(EventQueueTest, AnswersForTheCurrentScene) {
  Push("LevelUp", R"({"totalCoinRewards":70})");
  Push("TriggerDealPopup");

  struct Case {
    Scene scene;
    bool resultsQueued;
    std::tuple<bool, bool, bool, bool> queuedPopupLevelUpDeal;
  };
  for (const auto& [scene, resultsQueued, expected] : {
           Case{Scene::Lobby, true, {true, true, false, true}},
           Case{Scene::Game, false, {true, true, true, false}},
           Case{Scene::Game, true, {false, true, true, false}},
           Case{Scene::Login, false, {false, false, true, true}},
           Case{Scene::Bonus, false, {false, false, false, false}},
       }) {
    SCOPED_TRACE(static_cast<int>(scene));
    state.CurrentScene = scene;
    state.GameBonusResultsQueued = resultsQueued;
    EXPECT_EQ(std::tuple(queue.EventsQueued(), queue.NextEventIsPopup(), queue.CheckEventQueueForType("LevelUp"),
                         queue.CheckEventQueueForType("TriggerDealPopup")),
              expected);
    EXPECT_TRUE(queue.EventsQueued() || !queue.GetNextQueuedEvent());
    EXPECT_EQ(queue.TotalCoinsFromQueuedEvents(), 70);
  }
}

TEST_F(EventQueueTest, ClearingASceneSparesTheEventsOfBoth) {
  for (const char* command : {"BigWinEvent", "EmailVerified", "TriggerDealPopup"}) Push(command);

  queue.ClearEvents(Scene::Login);
  queue.ClearEvents(Scene::Lobby);
  EXPECT_FALSE(queue.GetQueuedEventByType("TriggerDealPopup", false));
  EXPECT_TRUE(queue.GetQueuedEventByType("BigWinEvent", false));

  queue.ClearEvents(Scene::Game);
  state.CurrentScene = Scene::Game;
  EXPECT_THAT(Drain(&IEventData::Type), ElementsAre("EmailVerified"));
}

TEST_F(EventQueueTest, ThousandsOfEventsComeOutByPriorityWithTheirCoins) {
  for (int i = 0; i < 1000; ++i) {
    Push("TournamentComplete");
    Push("TriggerStickerCardPopup", R"({"coins":2})");
    Push("TriggerMarketingPopup");
  }
  EXPECT_EQ(queue.TotalCoinsFromQueuedEvents(), 2000);

  const std::vector<int> priorities = Drain(&IEventData::Priority);
  EXPECT_EQ(priorities.size(), 3000u);
  EXPECT_TRUE(std::ranges::is_sorted(priorities));
}

TEST_F(EventQueueTest, AFloodCostsNeitherCoinsNorAnswersNorWhatIsUrgent) {
  constexpr auto Unanswered = R"({"requestId":null,"passThrough":null})";
  PushSample("TriggerStickerCardPopup", Unanswered);
  Push("TournamentComplete");
  for (int i = 0; i < 300; ++i) PushSample("TriggerMarketingPopup", Unanswered);
  PushSample("TriggerDailyBonus", Unanswered);

  const std::vector<std::string_view> left = Drain(&IEventData::Type);
  EXPECT_EQ(left.size(), 100u);
  EXPECT_EQ(std::tie(left[0], left[1], left.back()),
            std::tuple("TriggerDailyBonus", "TriggerStickerCardPopup", "TournamentComplete"));
}

TEST_F(EventQueueTest, AbsurdCoinsDoNotWrapAround) {
  for (const char* command : {"PurchaseCoins", "PurchaseCoins", "PurchasePiggyBank"})
    Push(command, R"({"delivered":{"coins":9000000000000000000}})");

  EXPECT_EQ(queue.TotalCoinsFromQueuedEvents(), std::numeric_limits<std::int64_t>::max());
}

}  // namespace
}  // namespace Pelzo::Casino
