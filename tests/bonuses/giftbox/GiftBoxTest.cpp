#include <gmock/gmock.h>

#include "bonuses/giftbox/GiftBoxSceneController.h"
#include "tests/engine/FlowStage.h"
#include "tests/support/FakeCabinet.h"
#include "tests/support/FakeServerProxy.h"
#include "tests/support/Gestures.h"
#include "tests/support/Messages.h"

namespace Pelzo::Games {
namespace {

using testing::ElementsAre;
using testing::UnorderedElementsAre;

/// Five boxes, which are fewer than a scramble would like, and one multiplier. A box's size is its look.
constexpr auto GiftBoxScene = R"(Data: { components: [GiftBoxDataForwarder] }
Spin: { components: [TexturedDashButtonController: { controlType: Spin }] }
MaxBet: { components: [TexturedDashButtonController: { controlType: MaxBet }] }
Buttons:
  components:
    - GiftBoxButtonController:
        { fastForwardButtonController: Spin, takeOfferButtonController: Spin, tryAgainButtonController: MaxBet }
Box$i: { repeat: 6, components: [Label: { font: Lato-Heavy }, ClipPlayer, GiftBox: { textValues: [.] }] }
Game: { components: [GiftBoxTransitionController: { textArea: TextCoins, giftBoxBonusDataForwarder: Data }] }
Text$t: { repeat: [Title, Name, Value, Take, Again, Coins], components: [Label: { font: Lato-Heavy }] }
Player: { components: [ClipPlayer: { clips: { OfferAccepted: { length: 0.5 } } }, AnimationPlayer: .] }
Bonus:
  components:
    - GiftBoxController:
        buttonController: Buttons
        giftBoxDataForwarder: Data
        giftBoxes: [Box0, Box1, Box2, Box3, Box4]
        multiplierGiftBoxes: [Box5]
        highlightAnimationClip: { name: Lit, tracks: { scale: 1 } }
        dimAnimationClip: { name: Dim, tracks: { scale: 0.5 } }
        selectedAnimationClip: { name: Won, tracks: { scale: 2 } }
    - GiftBoxOfferLabelController: { offerTextArea: TextTitle, offerLabels: [First, Second] }
    - GiftBoxOfferScreenController:
        giftBoxDataForwarder: Data
        giftBoxController: .
        buttonController: Buttons
        offerLabelController: .
        recommendationAnimationPlayer: Player
        acceptOfferTextObject: TextTake
        tryAgainTextObject: TextAgain
        thresholdsPerRound: [30]
        ladder:
          offerLabelsAnimationPlayer: Player
          offerLabels:
            - { offerDimText: TextName, offerLitText: TextName, offerValueDimText: TextValue, offerValueLitText: TextValue }
Summary:
  components:
    - GiftBoxSummaryScreenController:
        { buttonController: Buttons, giftBoxDataForwarder: Data, currentOfferValue: Coins, summaryScreenParentObject: Coins,
          summaryScreenAnimationPlayer: Player, totalWinText: Total, baseGameWinObjects: [Total] }
  children: { $l: { repeat: [Coins, Total], components: [Label: { font: Lato-Heavy }] } })";

class GiftBoxes : public FlowStage {
 protected:
  GiftBoxes() {
    Build(GiftBoxScene);
    At<GiftBoxController>("Bonus").GiftBoxScrambleComplete +=
        {&Offers(), &GiftBoxOfferScreenController::StartOfferScreen};
    Offers().GiftBoxOfferScreenCompleteEvent += {this, [this] { ++finished; }};
    At<GiftBoxDataForwarder>("Data").ForwardData(Received(R"({"machineInfo":{"GiftBoxBonus":{"MaxReplays":1,
        "GiftBoxes":{"PickList":["5","5","8","9","10"],"MultiplierList":["2"]}}}})"));
    At<GiftBoxButtonController>("Buttons").TakeControl();
  }

  GiftBoxOfferScreenController& Offers() { return At<GiftBoxOfferScreenController>("Bonus"); }

  void Reply(const std::string& parameters, const std::string& nextScene = "") {
    At<GiftBoxDataForwarder>("Data").ForwardData(Received(R"({"GiftBoxParameters":{)" + parameters + "}}"));
    link.Deliver(fmt::format(
        R"({{"command":"machine/spin","data":{{"spinResult":{{
            "Location":{{"Scene":"GiftBoxes","Game":"G"}},"NextLocation":{{"Scene":"{}","Game":"G"}}}}}}}})",
        nextScene));
  }

  void Scramble(const std::string& parameters) {
    Reply(parameters);
    At<GiftBoxController>("Bonus").StartScramble();
    Offers().ScrambleStarted();
  }

  void OfferAtOnce(const std::string& parameters) {
    Scramble(parameters);
    ASSERT_TRUE(cabinet.Press());
    Step();
  }

  std::vector<std::string> Won() {
    std::vector<std::string> values;
    for (const GiftBox* box : scene->FindAllInChildren<GiftBox>()) {
      if (box->GetTransform().scale.x == 2) values.push_back(box->Value());
    }
    return values;
  }

  std::vector<std::string> Picks() const {
    std::vector<std::string> picks;
    for (const auto& request : link.sent) picks.push_back(request.Text("params.ClientResponse.pick"));
    return picks;
  }

  FakeCabinet& cabinet = FakeCabinet::Install();
  FakeServerProxy& link = FakeServerProxy::Install();
};

TEST_F(GiftBoxes, AScrambleEndsOnOneBoxForEachValueThatWasWonAndThatABoxBears) {
  Scramble(R"("Wins":["5","5","5","77","2X"],"OfferHistory":[20])");
  Advance(8);
  EXPECT_THAT(Won(), ElementsAre());
  EXPECT_FALSE(cabinet.Press(DashButtonType::MaxBet));

  Advance(3);
  EXPECT_THAT(Won(), UnorderedElementsAre("5", "5", "2X"));
  EXPECT_EQ(cabinet.spinResult.TotalWinnings, 20);
  EXPECT_EQ(At<Label>("TextValue").Text(), "20x");
  At("Bonus").SetActive(false), At("Bonus").SetActive(true);
  EXPECT_EQ(At<Label>("TextValue").Text(), "") << "The next bonus has made no offer yet.";
}

TEST_F(GiftBoxes, TheAdviceBlinksAfterFiveSecondsAndIsLeftShownByAChoice) {
  for (const auto& [offer, advice] : {std::pair{29, "TextAgain"}, {30, "TextTake"}}) {
    OfferAtOnce(fmt::format(R"("Wins":["8"],"OfferHistory":[{}])", offer));
    Advance(5);
    EXPECT_TRUE(At(advice).IsActive());
    Advance(1);
    EXPECT_FALSE(At(advice).IsActive()) << offer;
    cabinet.Press();
    EXPECT_TRUE(At(advice).IsActive());
  }
}

TEST_F(GiftBoxes, OneChoiceIsSentAndMayBeMadeAgainOnlyIfItIsRefused) {
  OfferAtOnce(R"("Wins":["8"],"OfferHistory":[8])");
  cabinet.Press(DashButtonType::MaxBet), cabinet.Press(DashButtonType::MaxBet), cabinet.Press();
  EXPECT_FALSE(At("TextValue").IsActive()) << "an offer that was turned down stays lit";
  for (const auto button : {DashButtonType::Spin, DashButtonType::MaxBet})
    EXPECT_TRUE(cabinet.ButtonOf(button).enabled) << "Both stay lit until the answer.";
  link.Deliver(R"({"command":"machine/spin","success":false})");
  Advance(0.6);
  cabinet.Press(), cabinet.Press();
  EXPECT_THAT(Picks(), ElementsAre("TryAgain", "TakeOffer"));

  EXPECT_EQ(finished, 0);
  Reply(R"("BonusComplete":true)");
  EXPECT_EQ(finished, 1);
}

TEST_F(GiftBoxes, WhereTheServerGoesOnDecidesWhetherTheBonusDoes) {
  const std::tuple<const char*, const char*, int> replies[] = {{"", "BaseGame", 1},
                                                               {"", "GiftBoxes", 0},
                                                               {R"("BonusComplete":true)", "GiftBoxes", 0},
                                                               {R"("BonusComplete":false)", "BaseGame", 1}};
  for (const auto& [parameters, nextScene, expected] : replies) {
    OfferAtOnce(R"("Wins":["8"],"OfferHistory":[8])");
    cabinet.Press();
    Reply(parameters, nextScene);
    EXPECT_EQ(std::exchange(finished, 0), expected) << parameters << nextScene;
  }
}

TEST_F(GiftBoxes, AFirstReplyThatNamesNoWinsStillLeadsToAnOffer) {
  OfferAtOnce("");
  EXPECT_THAT(Won(), ElementsAre());
  cabinet.Press();
  EXPECT_THAT(Picks(), ElementsAre("TakeOffer"));
}

TEST_F(GiftBoxes, TheLastOfferTakesItselfAfterThreeSeconds) {
  OfferAtOnce(R"("Wins":["8"],"OfferHistory":[12,8],"ReplaysUsed":1)");
  EXPECT_EQ(At<Label>("TextTitle").Text(), "Second");
  EXPECT_FALSE(cabinet.Press() || cabinet.Press(DashButtonType::MaxBet));
  Advance(2.8);
  EXPECT_THAT(Picks(), ElementsAre());
  Advance(0.5);
  EXPECT_THAT(Picks(), ElementsAre("TakeOffer"));
}

TEST_F(GiftBoxes, TheNextBonusHasAllItsReplaysAndNoOtherSpinsWinThoughTheServerTellsNeitherZerosNorTheSameOffer) {
  for (const char* parameters : {R"("Wins":["8"],"OfferHistory":[8],"CurrentOffer":72000,
                                    "ReplaysUsed":1,"TotalBaseGameWin":22500,"BonusComplete":true)",
                                 ""}) {
    At<GiftBoxDataForwarder>("Data").ForwardData(Received(fmt::format(
        R"({{"Location":{{"Scene":"BaseGame"}},"NextLocation":{{"Scene":"GiftBoxes"}},
             "SpinResult":{{"GiftBoxParameters":{{{}}}}}}})",
        parameters)));
  }
  At<GiftBoxController>("Bonus").StartScramble();
  Offers().ScrambleStarted();
  cabinet.Press();
  Step();
  EXPECT_TRUE(cabinet.Press(DashButtonType::MaxBet)) << "The player may try again.";
  At<GiftBoxSummaryScreenController>("Summary").StartSummaryDisplay({});
  EXPECT_EQ(At<Label>("Summary/Total").Text(), "72,000");
}

TEST_F(GiftBoxes, ASummaryThatIsCutShortEndsOnceWithItsCoinsOnTheMeter) {
  Step();
  Reply(R"("Wins":["8"],"CurrentOffer":5000000000)");
  EXPECT_EQ(At<Label>("TextCoins").Text(), "5000000000");
  At<GiftBoxSummaryScreenController>("Summary").StartSummaryDisplay({this, [this] { ++finished; }});
  EXPECT_THAT(cabinet.calls, testing::Contains("SetUseMultiplierInWinMeter false"));
  EXPECT_EQ(At<Label>("Summary/Coins").Text(), "5,000,000,000");
  Advance(1);
  EXPECT_TRUE(cabinet.Press());
  EXPECT_FALSE(cabinet.Press());
  EXPECT_FALSE(cabinet.rollingUp);
  Advance(10);
  EXPECT_EQ(finished, 1);
  EXPECT_EQ(cabinet.spinResult.TotalWinnings, 5'000'000'000);
}

TEST_F(GiftBoxes, TheSummaryAddsTheStartingSpinsWinIfItHasOne) {
  Step();
  for (const bool won : {true, false}) {
    Reply(fmt::format(R"("Wins":["8"],"CurrentOffer":72000,"TotalBaseGameWin":{})", won ? 22500 : 0));
    At<GiftBoxSummaryScreenController>("Summary").StartSummaryDisplay({});
    EXPECT_EQ(At("Summary/Total").IsActive(), won);
    EXPECT_EQ(At<Label>("Summary/Total").Text(), won ? "94,500" : "72,000");
  }
}

TEST_F(GiftBoxes, ABoxCountsUpFromTheNumberThatItsValueBeginsWith) {
  GiftBox& box = At<GiftBox>("Box5");
  box.StartRollup(12, 1, {this, [this] { ++finished; }});
  Advance(0.55);
  EXPECT_EQ(box.Value(), "7");
  Advance(1);
  EXPECT_EQ(box.Value(), "12");
  EXPECT_EQ(finished, 1);
}

}  // namespace
}  // namespace Pelzo::Games
