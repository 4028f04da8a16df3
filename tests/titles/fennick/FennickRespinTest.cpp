#include "bonuses/respins/RespinController.h"
#include "engine/flow/controls/InputUtility.h"
#include "engine/flow/forwarders/SymbolWindowForwarder.h"
#include "tests/bonuses/badges/BadgeStage.h"

namespace Pelzo::Games {

namespace {

struct FennickRespinTest : BadgeStage {
  FennickRespinTest() {
    Open("", R"(Badges: { template: JackpotBadges },
    Lines: { components: [PaylineContainer] },
    WinCycle: { components: [WinCycleController: { symbolAnimationControllerComponent: SymbolAnimations, paylineContainer: Lines }] },
    Respin: { components: [RespinForwarder, FennickRespinController:
      { respinForwarder: ., reelController: Machine, winCycleController: WinCycle, bajDataForwader: Badges }] },
    Directions: { components: [RespinDirectionChange:
      { respinController: Respin, reels: Window/Columns/Reel*, backwardsReels: [1, 3] }] },
    Announce: { components: [SymbolWindowForwarder,
      PreSpinButtonSlammableDelay: { symbolWindowForwarder: ., delayElements: [DelayedTime: 1] }] })");
  }

  void ReplyRespin(bool triggered) {
    At<IDataForwarder>("Machine/Respin")
        .ForwardData(Received(fmt::format(
            R"({{"spinResult":{{"SpinResult":{{"RespinReels":[0,1,3,4],"RespinTriggered":{}}}}}}})", triggered)));
  }
};

TEST_F(FennickRespinTest, PopupsWaitForARespinUnlessItsSpinWonAJackpot) {
  for (const auto& [respin, presence, allowed] :
       {std::tuple{true, "1,0,1", false}, {true, "0,1,1", true}, {true, "0,0,0", false}, {false, "0,0,0", true}}) {
    ReplyRespin(respin);
    ReplyBadges(presence);
    EXPECT_EQ(casino.popupsAllowed, allowed) << presence;
    ReplyRespin(respin);
    EXPECT_EQ(casino.popupsAllowed, allowed) << presence;
  }
}

TEST_F(FennickRespinTest, TwoReelsTurnRoundForTheRespinOnly) {
  for (const bool respin : {true, false}) {
    ReplyRespin(respin);
    Perform("Machine/Directions");
    std::string directions;
    for (int i = 0; i < 5; ++i) directions += Reels().Item(i)->spinDirection == SpinDirection::BACKWARD ? '^' : 'v';
    EXPECT_EQ(directions, respin ? "v^v^v" : "vvvvv");
    EXPECT_EQ(At<RespinController>("Machine/Respin").CheckForIsPlaying(), respin);
  }
}

TEST_F(FennickRespinTest, SpinGoesBackReadyToSlamIfTheResultCameMeanwhileAndElseAsItWas) {
  auto& window = At<ISymbolWindowForwarder>("Machine/Announce");
  for (const auto& [wasEnabled, resultCame] : {std::pair{false, true}, {false, false}, {true, false}}) {
    InputUtility::SelectControl(DashButtonType::Spin).SetEnabled(wasEnabled);
    Perform("Machine/Announce");
    if (resultCame) window.SymbolWindowChanged({}, false);
    Advance(1.1);
    EXPECT_EQ(cabinet.ButtonOf(DashButtonType::Spin).holds, 0);
    EXPECT_EQ(cabinet.ButtonOf(DashButtonType::Spin).enabled, wasEnabled || resultCame);
  }
}

}  // namespace

}  // namespace Pelzo::Games
