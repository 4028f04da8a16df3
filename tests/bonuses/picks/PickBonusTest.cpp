#include <gmock/gmock.h>

#include "bonuses/picks/cycles/PickBonusPresentationBase.h"
#include "bonuses/picks/requested/PickBonusPresentation.h"
#include "integration/IGameLayer.h"
#include "runtime/text/ITextSink.h"
#include "tests/engine/FlowStage.h"
#include "tests/support/FakeServerProxy.h"
#include "tests/support/Gestures.h"
#include "tests/support/Messages.h"

namespace Pelzo::Games {
namespace {

/// Four items side by side, and a manager that hands `SpinResult.PickBonus` to the object "Data".
class PickStage : public FlowStage {
 protected:
  PickStage() {
    Instance<IGameLayer>().DeadEndEvent += {this, [this] { ++deadEnds; }};
  }

  void BuildBonus(const std::string& itemComponents, const std::string& rest, const std::string& listeners) {
    Build(R"(Camera: { components: [Camera] }
Item$i:
  repeat: 4
  at: [-300, 0]
  step: [200, 0]
  components: [BoxCollider, PickButton: $i, )" +
          itemComponents + R"(]
  children:
    Select$i: { template: Probe }
    Reveal$i: { template: Probe }
    Opened$i: { template: InstantProbe }
    Value: { components: [Label: { font: Lato-Heavy }] }
Items: { components: [PickButtonContainer: Item*] }
Intro: { template: InstantProbe }
Summary: { template: Probe }
Manager:
  components:
    - DataForwardingManager:
        onSpin: [{ topDataPaths: data\spinResult\PickBonus, dataForwarders: [Data] }]
        onMachineInfo: [{ topDataPaths: data\spinResult\PickBonus, dataForwarders: [Data] }]
        allDataForwardedListeners: [)" +
          listeners + "]\n" + rest);
    Advance(0.1);
    Bonus().AllPicksComplete += {this, [this] { ++finished; }};
  }

  IPickBonusPresentation& Bonus() { return At<IPickBonusPresentation>("Bonus"); }
  void Pick(std::initializer_list<int> items) {
    for (const int item : items) Tap(At("Item" + std::to_string(item)));
  }
  void Complete(const char* step, int item) { Probe(fmt::format("Item{0}/{1}{0}", item, step)).Complete(); }
  void Reply(const std::string& bonus, const std::string& command = "machine/spin", const std::string& places = "") {
    link.Deliver(R"({"command":")" + command + R"(","data":{"spinResult":{)" + places + R"("PickBonus":)" + bonus +
                 "}}}");
  }
  /// The members of a reply from the picks to a "Scene" and "Game".
  static std::string LeadingTo(const std::string& scene, const std::string& game) {
    return fmt::format(R"("Location":{{"Scene":"Reels","Game":"Picks"}},"NextLocation":{{"Scene":"{}","Game":"{}"}},)",
                       scene, game);
  }
  void Refuse() { link.Deliver(R"({"command":"machine/spin","success":false})"); }

  FakeServerProxy& link = FakeServerProxy::Install();
  int deadEnds = 0;
};

class RequestedPicks : public PickStage {
 protected:
  void Begin(bool fast) {
    BuildBonus(R"(PickFlow: { pickIndex: $i, powerhitSelectedFlow: Opened$i,
      selectionFlowElements: [{ flow: Select$i, waitForFlow: )" +
                   revealWaits + R"( }],
      revealFlowElements: [{ flow: Reveal$i, waitForFlow: true, interruptForFastPick: true }] })",
               fmt::format(R"(Data: {{ components: [PickBonusDataForwarder] }}
Bonus:
  components:
    - PickBonusPresentation: {{ allowFastPick: {}, pickDataForwarder: Data, pickButtonContainer: Items,
        pickFlows: Item*, introFlow: Intro, summaryFlow: Summary }})",
                           fast),
               "");
  }
  void Start(bool fast = false) {
    Begin(fast);
    Bonus().Initialize();
    Bonus().StartPresentation();
    Journal();
  }
  static std::string After(std::initializer_list<int> picks, int remaining) {
    std::string list;
    for (const int pick : picks) list += fmt::format(R"({}{{"PickIndex":{}}})", list.empty() ? "" : ",", pick);
    return fmt::format(R"({{"PreviousPicks":[{}],"PicksRemaining":{}}})", list, remaining);
  }

  /// For an item's selection.
  std::string revealWaits = "true";
};

TEST_F(RequestedPicks, ARevealWaitsForItsSelectionAndTheSummaryForTheLastReveal) {
  Start();
  Pick({2, 2, 1});
  ASSERT_EQ(link.sent.size(), 1);
  EXPECT_EQ(link.sent[0].Text("params.ClientResponse.pick"), "2");
  EXPECT_EQ(link.sent[0].Int("params.powerHitData.state", -1), 0);

  Reply(After({2}, 1));
  EXPECT_EQ(Journal(), "+Select2");
  Complete("Select", 2);
  Pick({1});
  EXPECT_EQ(Journal(), "+Reveal2");

  Complete("Reveal", 2);
  Pick({2, 1});
  Complete("Select", 1);
  Reply(After({2, 1}, 0));
  Complete("Reveal", 1);
  Pick({0});
  EXPECT_EQ(Journal(), "+Select1 +Reveal1 +Summary");
  Probe("Summary").Complete();
  EXPECT_EQ(finished, 1);
}

TEST_F(RequestedPicks, TheSummaryWaitsAlsoForASelectionThatTheRevealDidNotWaitFor) {
  revealWaits = "false";
  Start();
  Pick({0});
  Reply(After({0}, 0));
  Complete("Reveal", 0);
  EXPECT_EQ(Journal(), "+Select0 +Reveal0");
  Complete("Select", 0);
  EXPECT_EQ(Journal(), "+Summary");
}

TEST_F(RequestedPicks, AFastPickCutsTheRevealShortButOnlyOnePickIsEverUnanswered) {
  Start(/*fast=*/true);
  Pick({0});
  Complete("Select", 0);
  Reply(After({0}, 2));
  Pick({1});
  Reply(After({0, 1}, 1));
  Pick({2});
  Complete("Select", 1);
  Complete("Reveal", 1);
  Pick({3});
  EXPECT_EQ(Journal(), "+Select0 +Reveal0 -Reveal0 +Select1 +Select2 +Reveal1");
  EXPECT_EQ(link.sent.size(), 3);
}

TEST_F(RequestedPicks, WhereTheServerGoesOnDecidesWhetherMorePicksFollow) {
  const std::tuple<const char*, std::string, const char*> replies[] = {
      {"{}", LeadingTo("Reels", "Picks"), "+Select1"},
      {"{}", LeadingTo("Reels", "Reels"), "+Summary"},
      {"{}", LeadingTo("Home", "Picks"), "+Summary"},
      {R"({"PicksRemaining":0})", LeadingTo("Reels", "Picks"), "+Select1"},
      {R"({"PicksRemaining":9})", LeadingTo("Reels", "Reels"), "+Summary"},
      {R"({"PicksRemaining":9})", LeadingTo("Reels", ""), "+Select1"}};
  for (const auto& [bonus, places, expected] : replies) {
    Start();
    Pick({0});
    Complete("Select", 0);
    Reply(bonus, "machine/spin", places);
    Journal();
    Complete("Reveal", 0);
    Pick({1});
    EXPECT_EQ(Journal(), expected) << bonus << places;
  }
}

TEST_F(RequestedPicks, ARefusedPickCanBeMadeAgainAlsoInALaterBonus) {
  Start();
  Pick({0});
  Complete("Select", 0);
  Reply(After({0}, 0));
  Complete("Reveal", 0);
  Bonus().Cleanup(), Bonus().Initialize(), Bonus().StartPresentation();
  Journal();

  Pick({1});
  Refuse();
  Pick({1});
  EXPECT_EQ(Journal(), "+Select1 -Select1 +Select1");
  EXPECT_EQ(link.sent.size(), 3);
}

TEST_F(RequestedPicks, APlayerWhoComesBackFindsTheirPicksOpenAndTheRestWaiting) {
  Begin(false);
  Bonus().Initialize();
  // The scene's own manager may have the message before that of the bonus.
  Bonus().Powerhit();
  Reply(After({3, 99, 1}, 1), "machine/info");
  Step();
  Pick({3, 1, 0});
  EXPECT_EQ(Journal(), "+Opened3 +Opened1 +Select0");
}

TEST_F(PickStage, AFlowLearnsWhichItemWasAnsweredAndHowManyPicksRemain) {
  Build(R"(Data: { components: [PickBonusDataForwarder] }
Step$i: { repeat: 2, template: InstantProbe }
Branch: { components: [IndexPickedDelayElement: { dataForwarder: Data, indexedDelays: [Step0, Step1] }] }
$c:
  repeat: [Equal, GreaterThan, LessThan, NotEqual]
  components: [PicksRemainingCondition: { pickBonusDataForwarder: Data, comparisonAmount: 1, comparison: $c }])");
  const std::tuple<int, int, const char*> replies[] = {
      {1, 2, "+Step1 GreaterThan NotEqual"}, {0, 1, "+Step0 Equal"}, {2, 0, " LessThan NotEqual"}, {-5, 1, " Equal"}};
  for (const auto& [pick, remaining, expected] : replies) {
    At<IDataForwarder>("Data").ForwardData(
        Received(fmt::format(R"({{"PreviousPicks":[{{"PickIndex":{}}}],"PicksRemaining":{}}})", pick, remaining)));
    At<IDelayElement>("Branch").PerformDelayAction({this, [this] { ++finished; }});
    std::string seen = Journal();
    for (const char* name : {"Equal", "GreaterThan", "LessThan", "NotEqual"}) {
      if (At<IConditional>(name).Passes()) seen += fmt::format(" {}", name);
    }
    EXPECT_EQ(seen, expected);
  }
  EXPECT_EQ(finished, 4);
}

class PickCycles : public PickStage {
 protected:
  void Begin(const std::string& kind, const std::string& command = "machine/spin") {
    const bool sequential = kind == "Sequential";
    BuildBonus(std::string("LongPickValueDisplay: { pickIndex: $i, textAreas: [Value] }, DelayController: [Select$i") +
                   (sequential ? ", DelayedPickButtonEnabler: Items]" : "]"),
               fmt::format(R"(Data:
  components:
    - LongPickValueDataHolder
    - PickDataHolder: {{ pickValueDataHolder: ., dataSender: . }}
    - PickDataSender: {{ pickValueDataHolder: ., pickValuesListeners: Item*, picksRemainingListeners: [Bonus],
        picksPerCycleListeners: [{1}], totalPickWinListeners: [Tally] }}
Tally: {{ components: [Label: {{ font: Lato-Heavy }}, PickTally: {{ totalWin: [.] }}] }}
Counted: {{ template: InstantProbe }}
Bonus:
  components:
    - {0}PickBonusPresentation:
        dataHolder: Data
        pickButtonContainer: Items
        pickFlows: Item*
        pickCycleCompleteFlow: {{ DelayController: [DelayedWaitForCondition: Data, Counted] }}
        roundResetFlow: {{ ClearPickedFlagDelay: Items }}
        summaryFlow: Summary)",
                           kind, sequential ? "" : "Bonus"),
               "Data");
    const bool comesBack = command == "machine/info";
    Bonus().Initialize();
    // The scene's own manager may have the message before that of the bonus.
    if (comesBack) Bonus().Powerhit();
    Reply(R"({"Rounds":[{"PicksPerCycle":2,"AvailablePicks":[100,50,20,10]},{"PicksPerCycle":1}]})", command);
    if (!comesBack) Bonus().StartPresentation();
  }
  /// The last of the picks has to ask for its values.
  void ComeBackAndPickAll() {
    Begin("Simultaneous", "machine/info");
    Pick({0, 1});
    Complete("Select", 0);
    Complete("Select", 1);
    Pick({2});
    Complete("Select", 2);
  }
  void ReplyWithLastValues() {
    Reply(R"({"Rounds":[{"PicksPerCycle":2},{"PicksPerCycle":1,"AvailablePicks":[7,6,5,4]}]})");
  }
  std::string Values() {
    std::string values;
    for (int i = 0; i < 4; ++i) values += At<ITextSink>(fmt::format("Item{}/Value", i)).Text() + ",";
    return values;
  }
};

TEST_F(PickCycles, ValuesGoToTheItemsInTheOrderOfTheTapsAndTheLastAreAskedFor) {
  Begin("Sequential");
  Pick({3, 0});
  EXPECT_EQ(Values(), ",,,100,");
  Complete("Select", 3);
  Pick({3, 0});
  EXPECT_EQ(Values(), "50,20,10,100,");
  Complete("Select", 0);
  EXPECT_TRUE(link.sent.empty());

  Pick({3});
  Complete("Select", 3);
  ASSERT_EQ(link.sent.size(), 1);
  EXPECT_THAT(link.sent[0].List<int>("params.powerhitData.PickedIndices.0"), testing::ElementsAre(3, 0));
  EXPECT_EQ(Journal(), "+Select3 +Select0 +Counted +Select3");

  ReplyWithLastValues();
  EXPECT_EQ(Values(), "6,5,4,7,");
  EXPECT_EQ(Journal(), "+Counted +Summary");
  EXPECT_EQ(At<LongPickValueDataHolder>("Data").CalculateTotalWin(), 157);
}

TEST_F(PickCycles, QuickTapsEndACycleOnceAndNoMoreAreTakenThanItHas) {
  Begin("Simultaneous");
  Pick({1});
  EXPECT_EQ(Values(), ",,,,");
  Pick({2, 3});
  Complete("Select", 1);
  Complete("Select", 2);
  EXPECT_EQ(Values(), "20,100,50,10,");
  EXPECT_EQ(Journal(), "+Select1 +Select2 +Counted");
}

TEST_F(PickCycles, ABrokenListOfHundredsDoesNotLockThePlayerIn) {
  Begin("Simultaneous");
  std::string rounds;
  for (int i = 0; i < 500; ++i) rounds += R"({"PicksPerCycle":1,"AvailablePicks":[1]},)";
  rounds.back() = ']';
  Reply(R"({"Rounds":[)" + rounds + "}");
  auto& data = At<PickDataHolder>("Data");
  int cycles = 0;
  do ++cycles, data.RequestPicks({0});
  while (data.StartNextCycle());
  EXPECT_LT(cycles, 50);
}

TEST_F(PickCycles, ACountThatTheItemsCannotMeetLeadsToTheLobby) {
  for (const char* count : {"-7", "0", "2147483647"}) {
    Begin("Simultaneous");
    Reply(fmt::format(R"({{"Rounds":[{{"PicksPerCycle":{}}}]}})", count));
    Pick({1});
    EXPECT_EQ(std::exchange(deadEnds, 0), 1);
    EXPECT_TRUE(TookError("Expected the number of picks"));
    Bonus().Cleanup();
  }
}

TEST_F(PickCycles, APickThatIsStillOpeningAsTheGameIsLeftEndsNothing) {
  Begin("Simultaneous");
  Pick({1});
  Bonus().StopPresentation();
  Bonus().Cleanup();
  Complete("Select", 1);
  EXPECT_EQ(deadEnds, 0);
  EXPECT_EQ(Journal(), "+Select1");
}

TEST_F(PickCycles, TheNextBonusBeginsWithItsFirstCycleAndWithoutCoins) {
  const auto total = [this] { return Perform("Tally"), At<ITextSink>("Tally").Text(); };
  Begin("Simultaneous");
  Pick({0, 1});
  Complete("Select", 0);
  Complete("Select", 1);
  EXPECT_EQ(total(), "150");

  Bonus().Cleanup();
  Reply(R"({"Rounds":[{"PicksPerCycle":2},{"PicksPerCycle":1}]})");
  EXPECT_EQ(total(), "0");
}

TEST_F(PickCycles, ValuesOfAnEarlierBonusAreNotDealtAgain) {
  Begin("Simultaneous", "machine/info");
  Reply("[1]");
  Pick({0});
  EXPECT_EQ(deadEnds, 1);
  EXPECT_TRUE(TookError("Expected the number of picks"));
}

TEST_F(PickCycles, AnAnswerThatWantsMorePicksThanTheCycleHadLeadsToTheLobby) {
  Begin("Simultaneous");
  Reply(R"({"Rounds":[{"PicksPerCycle":1,"AvailablePicks":[]}]})");
  Pick({1});
  Reply(R"({"Rounds":[{"PicksPerCycle":2,"AvailablePicks":[100,50,20,10]}]})");
  Complete("Select", 1);
  EXPECT_EQ(deadEnds, 1);
  EXPECT_TRUE(TookError("Expected the number of picks"));
}

TEST_F(PickCycles, AServerThatHasGoneOnIsNotAskedAgainForValuesThatItLeftOut) {
  Begin("Simultaneous", "machine/info");
  Reply(R"({"Rounds":[{"PicksPerCycle":1,"AvailablePicks":[]},{"PicksPerCycle":1}]})", "machine/info");
  for (const int item : {1, 2}) {
    Pick({item});
    Reply("{}", "machine/spin", LeadingTo("Home", ""));
    Complete("Select", item);
  }
  EXPECT_EQ(link.sent.size(), 1);
  EXPECT_TRUE(TookError("Expected the values"));
  Probe("Summary").Complete();
  EXPECT_EQ(finished, 1);
}

TEST_F(PickCycles, APlayerWhoComesBackCanFinishAlsoWhenTheServerRefusesOnce) {
  ComeBackAndPickAll();
  Refuse();
  Advance(3);
  ASSERT_EQ(link.sent.size(), 2);
  ReplyWithLastValues();
  Probe("Summary").Complete();
  EXPECT_EQ(finished, 1);
}

}  // namespace
}  // namespace Pelzo::Games
