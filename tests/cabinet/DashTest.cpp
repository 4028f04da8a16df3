#include "cabinet/buttons/DashButtonDisabler.h"
#include "runtime/drawing/Camera.h"
#include "runtime/drawing/Canvas.h"
#include "tests/cabinet/CabinetStage.h"
#include "tests/support/Picture.h"

namespace Pelzo {
namespace {

using enum DashButtonType;

constexpr auto AllAtTheLowestBet = "Info IncreaseBet NextBetUnlock MaxBet Spin";

class Dash : public CabinetStage {
 protected:
  void LendSpin() {
    cabinet.SetGameControlledBehavior(GameLayerCategory, Spin, true);
    const auto skip = LoadAsset<Sprite>("cabinet_content/Dash_Skip");
    std::vector<MediaContainer> skin;
    for (const char* name : {"Enabled", "Down", "Disabled"}) skin.emplace_back(name, MediaContainerType::Sprite, skip);
    cabinet.SetGameControlledSkin(GameLayerCategory, Spin, skin);
  }
};

TEST_F(Dash, ASpinCanBeSlammedOnceItsResultHasCome) {
  EXPECT_EQ(EnabledButtons(), AllAtTheLowestBet);
  Tap("Spin");
  EXPECT_EQ(EnabledButtons(), "");
  EXPECT_EQ(Face(), "Dash_Stop_Disabled");
  Tap("Spin");
  Answer();
  EXPECT_EQ(EnabledButtons(), "Spin");
  EXPECT_EQ(Face(), "Dash_Stop");
  Tap("Spin");
  Answer();
  Tap("Spin");
  EXPECT_EQ(Face(), "Dash_Spin_Disabled");
  cabinet.EnableDash();
  Tap("Info");
  EXPECT_EQ(TakeEvents(), (Texts{"spin", "slam", "info"}));
  EXPECT_EQ(EnabledButtons(), AllAtTheLowestBet);
}

TEST_F(Dash, SpinHopsAfterALongWaitUnlessAGameHasBorrowedIt) {
  const auto hopsWithin = [this](double seconds) {
    Step();
    return AdvanceUntil([this] { return Part<DashButton>("Spin").GetTransform().scale.x > 1.01f; }, seconds);
  };
  Advance(10);
  for (const bool popup : {true, false}) cabinet.HoldDash(popup);
  EXPECT_FALSE(hopsWithin(15)) << "The wait begins anew behind a popup.";
  EXPECT_TRUE(hopsWithin(10));
  LendSpin();
  EXPECT_FALSE(hopsWithin(25));
}

TEST_F(Dash, AutoPlayGoesOnWithWhicheverComesLastOfTheCountAndTheEnable) {
  HoldSpin();
  EXPECT_EQ(TakeEvents(), Texts{"spin"});
  EXPECT_EQ(Face(), "Dash_Auto");

  Advance(Win(100) + 0.1);
  EXPECT_EQ(TakeEvents(), Texts{"counted"});
  cabinet.EnableDash();
  EXPECT_EQ(TakeEvents(), Texts{"spin"});

  const float duration = Win(100);
  cabinet.EnableDash();
  EXPECT_EQ(TakeEvents(), Texts{});
  EXPECT_EQ(EnabledButtons(), "Spin");
  Advance(duration + 0.1);
  EXPECT_EQ(TakeEvents(), (Texts{"counted", "spin"}));
}

TEST_F(Dash, ATapInAutoPlayOnlyEndsIt) {
  HoldSpin();
  const float duration = Win(100);
  cabinet.EnableDash();
  Tap("Spin");
  EXPECT_EQ(EnabledButtons(), "IncreaseBet NextBetUnlock MaxBet Spin");
  EXPECT_EQ(Face(), "Dash_Spin");
  Advance(duration + 0.1);
  EXPECT_EQ(TakeEvents(), (Texts{"spin", "counted"}));
  EXPECT_EQ(EnabledButtons(), AllAtTheLowestBet);
}

TEST_F(Dash, ATapThatEndsAutoPlayWhileTheGameHoldsTheTurnLeavesSpinLitUntilTheStateIsNextSet) {
  HoldSpin();
  Answer();
  cabinet.DisableDash();
  EXPECT_EQ(Face(), "Dash_Auto");
  Tap("Spin");
  EXPECT_EQ(EnabledButtons(), "Spin");
  EXPECT_EQ(Face(), "Dash_Spin");
  cabinet.EnableDash();
  EXPECT_EQ(EnabledButtons(), AllAtTheLowestBet);
}

TEST_F(Dash, ATapThatEndsAutoPlayLeavesTheBetOfAFreePlayAlone) {
  HoldSpin();
  Win(100);
  cabinet.EnableDash();
  cabinet.SetFreePlay(true);
  Tap("Spin");
  EXPECT_EQ(EnabledButtons(), "Spin");
}

TEST_F(Dash, AStopThatOutlastsTheReelsIsNoSpinUnlessItIsAHold) {
  const std::pair<double, Texts> presses[] = {{0, {}}, {1.8, {}}, {2.1, {"spin"}}};
  for (const auto& [seconds, heard] : presses) {
    Tap("Spin");
    Answer();
    TakeEvents();
    Press(Part<DashButton>("Spin"));
    cabinet.EnableDash();
    Advance(seconds);
    Release();
    EXPECT_EQ(TakeEvents(), heard) << seconds << " seconds";
  }
}

TEST_F(Dash, APressOnADarkSpinCountsOnceThatIsLit) {
  cabinet.DisableDash();
  Press(Part<DashButton>("Spin"));
  cabinet.EnableDash();
  Release();
  EXPECT_EQ(TakeEvents(), Texts{"spin"});
}

TEST_F(Dash, EachFingerCountsOnlyForTheFaceThatItMet) {
  const auto& spin = Part<DashButton>("Spin");
  Press(spin);
  Advance(2.1);
  Answer();
  Pelzo::Tap(spin, With::SecondFinger);
  cabinet.EnableDash();
  Press(spin, With::SecondFinger);
  Release(spin);
  EXPECT_EQ(TakeEvents(), Texts{"spin"});
  Release(spin, With::SecondFinger);
  EXPECT_EQ(TakeEvents(), Texts{"spin"});
}

TEST_F(Dash, MaxBetSpinsOnlyForAPressThatMetTheHighestBet) {
  Press(Part<DashButton>("MaxBet"));
  for (int taps = 0; taps < 2; ++taps) Pelzo::Tap(Part<DashButton>("IncreaseBet"), With::SecondFinger);
  Release(Part<DashButton>("MaxBet"));
  EXPECT_EQ(TakeEvents(), Texts{});
  Tap("MaxBet");
  EXPECT_EQ(TakeEvents(), Texts{"spin"});
}

TEST_F(Dash, NoPressOutlastsTheHolderOfItsButton) {
  cabinet.SetBetIndex(99);
  const auto take = [this](DashButtonType type) { cabinet.SetGameControlledBehavior(GameLayerCategory, type, true); };
  const auto giveBack = [this](DashButtonType type) {
    cabinet.SetGameControlledBehavior(GameLayerCategory, type, std::nullopt);
    cabinet.EnableDash();
  };
  for (const DashButtonType type : {Spin, MaxBet}) {
    for (const double seconds : {0.1, 2.5}) {
      take(type);
      Press(Part<DashButton>(DashButtonId(type).name));
      Advance(0.5);
      giveBack(type);
      Advance(seconds);
      Release();
      Press(Part<DashButton>(DashButtonId(type).name));
      take(type);
      Advance(seconds);
      Release();
      giveBack(type);
      EXPECT_EQ(TakeEvents(), Texts{}) << DashButtonId(type).name << " for " << seconds << " seconds";
    }
  }
}

TEST_F(Dash, AHoldOnAButtonOfTheGameIsAPressAndNoAutoPlay) {
  LendSpin();
  cabinet.GameControlInvokedEvent += [this](DashButtonType type) {
    cabinet.SetGameControlledBehavior(GameLayerCategory, type, std::nullopt);
    cabinet.EnableDash();
  };
  HoldSpin();
  EXPECT_EQ(TakeEvents(), Texts{"Spin"});
}

TEST_F(Dash, ButtonsThatAGameDarkensStayDarkThroughADialogAndACountOnTheWayToItsBonus) {
  const float duration = Win(1000);
  cabinet.DisableNonSpinButtons();
  cabinet.HoldDash(true);
  cabinet.HoldDash(false);
  EXPECT_EQ(EnabledButtons(), "Spin");
  Advance(duration + 0.1);
  EXPECT_EQ(EnabledButtons(), "Spin");
  cabinet.EnableDash();
  EXPECT_EQ(EnabledButtons(), AllAtTheLowestBet);
}

TEST_F(Dash, AGamesAutoPlayWaitsForTheDashToShowAndOverridesThePlayer) {
  cabinet.ChangeGameWindowSize(GameWindowSize::FullScreen);
  cabinet.ChangeGameWindowSize(GameWindowSize::Windowed);
  cabinet.SetGameControlledAutoPlay(true);
  EXPECT_EQ(TakeEvents(), Texts{});
  Advance(0.5);
  EXPECT_EQ(TakeEvents(), Texts{"spin"});

  Answer();
  cabinet.SetGameControlledAutoPlay(false);
  cabinet.EnableDash();
  HoldSpin();
  cabinet.SetGameControlledAutoPlay(std::nullopt);
  cabinet.EnableDash();
  EXPECT_EQ(TakeEvents(), Texts{"spin"});
}

TEST_F(Dash, AFailedSpinEndsAutoPlayAndLeavesNothingToCount) {
  HoldSpin();
  cabinet.SetSpinResult({.SpinWinnings = 100});
  server.Deliver(R"({"command":"machine/info","success":false})");
  EXPECT_EQ(EnabledButtons(), "Spin");
  server.Deliver(R"({"command":"machine/spin/cheat","success":false})");
  EXPECT_EQ(EnabledButtons(), AllAtTheLowestBet);
  EXPECT_EQ(cabinet.PlayWinRollupAnimation(), 0);
  EXPECT_EQ(TakeEvents(), (Texts{"spin", "counted"}));
}

TEST_F(Dash, ARefusedSpinEndsThePlayersAutoPlayUnlessThatRestsBehindAPopup) {
  bool popup = true;
  cabinet.StartSpinEvent += [&] {
    if (popup) cabinet.HoldDash(true);
    cabinet.RefuseSpin();
  };
  HoldSpin();
  Advance(2);
  EXPECT_TRUE(cabinet.GetCurrentDashConfiguration().AutoPlayEnabled);
  popup = false;
  cabinet.HoldDash(false);
  Advance(2);
  EXPECT_EQ(TakeEvents(), (Texts{"spin", "spin"}));
  EXPECT_EQ(EnabledButtons(), AllAtTheLowestBet);
}

TEST_F(Dash, AGamesAutoPlayTriesAgainWhenTheLinkIsBack) {
  cabinet.StartSpinEvent += [&] {
    if (!server.Is(ServerProxyState::Ready)) cabinet.RefuseSpin();
  };
  server.Disconnect();
  cabinet.SetGameControlledAutoPlay(true);
  Advance(3);
  EXPECT_EQ(TakeEvents(), Texts{"spin"});
  server.Connect();
  Advance(3);
  EXPECT_EQ(TakeEvents(), Texts{"spin"});
}

TEST_F(Dash, AButtonStaysWithTheGameUntilItIsReleasedAsOftenAsItWasTaken) {
  IDashButtonManager& buttons = cabinet.DashButtons();
  LendSpin();
  buttons.ControlButton(GameLayerCategory, Spin, true);
  buttons.ControlButton(LayerId{7}, Spin, false);
  buttons.ReleaseButton(CabinetLayerCategory, Spin);
  buttons.ReleaseButton(GameLayerCategory, Spin);
  cabinet.DisableDash();
  Tap("Spin");
  EXPECT_EQ(Face(), "Dash_Skip");
  EXPECT_EQ(TakeEvents(), Texts{"Spin"});

  cabinet.SetGameControlledBehavior(GameLayerCategory, Spin, std::nullopt);
  cabinet.EnableDash();
  EXPECT_EQ(Face(), "Dash_Spin");
  Tap("Spin");
  EXPECT_EQ(TakeEvents(), Texts{"spin"});
}

TEST_F(Dash, TheGameKeepsItsButtonThroughAFullScreen) {
  LendSpin();
  cabinet.ChangeGameWindowSize(GameWindowSize::FullScreen);
  Step();
  cabinet.ChangeGameWindowSize(GameWindowSize::Windowed);
  Advance(0.5);
  Tap("Spin");
  EXPECT_EQ(Face(), "Dash_Skip");
  EXPECT_EQ(TakeEvents(), Texts{"Spin"});
}

TEST_F(Dash, TheNextGameFindsNothingOfOneThatWasLeftInItsFreeGames) {
  cabinet.SetUseMultiplierInWinMeter(true);
  cabinet.SetGameControlledAutoPlay(true);
  Win(100);
  cabinet.SetFreePlay(true);
  cabinet.EnableDash();
  LendSpin();
  TakeEvents();
  cabinet.HideCabinet();
  games.Unload();
  cabinet.ChangeGameWindowSize(GameWindowSize::Windowed);
  Advance(1);
  EXPECT_FALSE(Part<DashController>("Dash").Owner().IsActive());

  OpenMachine();
  ShowCabinet();
  EXPECT_EQ(TakeEvents(), Texts{"cut"});
  EXPECT_EQ(EnabledButtons(), AllAtTheLowestBet);
  EXPECT_EQ(Face(), "Dash_Spin");
  EXPECT_EQ(Part<Label>("Win").Text(), "");
}

TEST_F(Dash, APressEndsWithItsGame) {
  Press(Part<DashButton>("Spin"));
  cabinet.HideCabinet();
  games.Unload();
  OpenMachine();
  ShowCabinet();
  Release(Part<DashButton>("Spin"));
  EXPECT_EQ(TakeEvents(), Texts{});
}

TEST_F(Dash, ADisablerKeepsItsButtonsFromThePlayerWhileItIsOn) {
  Author("Guard: { components: [DashButtonDisabler: { buttonsToDisable: [Spin, MaxBet] }] }");
  auto& guard = Place<DashButtonDisabler>("Guard");
  cabinet.EnableDash();
  EXPECT_EQ(EnabledButtons(), "Info IncreaseBet NextBetUnlock");
  guard.SetEnabled(false);
  cabinet.EnableDash();
  EXPECT_EQ(EnabledButtons(), AllAtTheLowestBet);
}

TEST_F(Dash, TheHintWaitsForTheDashAndGoesWithTheFirstSpin) {
  const Object& hint = Part<UiRect>("SpinNow").Owner();
  cabinet.HideCabinet();
  cabinet.ShowOnboardingAnimation();
  EXPECT_FALSE(hint.IsActive());
  ShowCabinet();
  EXPECT_TRUE(hint.IsActiveInHierarchy());
  Picture().Save("dash-hint");
  Tap("Spin");
  cabinet.HideCabinet();
  ShowCabinet();
  EXPECT_FALSE(hint.IsActive());
}

TEST_F(Dash, TheHintGoesWithItsPlayer) {
  cabinet.HideCabinet();
  cabinet.ShowOnboardingAnimation();
  ShowCabinet();
  cabinet.HideCabinet();
  server.PlayerChangedEvent();
  ShowCabinet();
  EXPECT_FALSE(Part<UiRect>("SpinNow").Owner().IsActive());
}

TEST_F(Dash, AGameRendersBetweenTheBarsOrAllOverTheScreen) {
  Author("Eye: { components: [Camera, VirtualCamera: { aspectRatio: 2.37037 }] }");
  const auto& camera = Place<Camera>("Eye");
  Step();
  EXPECT_NEAR(camera.viewport.y * 720, 104, 0.5);
  EXPECT_NEAR(camera.viewport.height * 720, 540, 0.5);
  cabinet.ChangeGameWindowSize(GameWindowSize::FullScreen);
  Step();
  EXPECT_NEAR(camera.viewport.y * 720, 90, 0.5);
  EXPECT_EQ(Picture().DrawnArea().width, 0);
}

TEST_F(Dash, NothingOfAGameShowsBesideTheInterface) {
  Author(R"(Eye: { components: [Camera: { background: "#FFFFFF" }] })");
  Place("Eye");
  lobby->Find<Canvas>()->viewport = {0.1f, 0.1f, 0.8f, 0.8f};
  for (const GameWindowSize size : {GameWindowSize::Windowed, GameWindowSize::FullScreen}) {
    cabinet.ChangeGameWindowSize(size);
    Step();
    const Picture picture;
    EXPECT_THAT(picture.At({640, 360}), LooksLike("#FFFFFF"));
    for (const Vec2 beside : {Vec2(640, 70), Vec2(640, 650), Vec2(126, 360), Vec2(1154, 360)}) {
      EXPECT_THAT(picture.At(beside), LooksLike("#000000")) << beside.x << " " << beside.y;
    }
  }
}

TEST_F(Dash, TheTrimsTakeTheColourOfAListedGame) {
  const Color silver = Color::FromBytes(193, 193, 193);
  EXPECT_EQ(Part<Image>("Right").color, silver);
  server.Deliver(R"({"command":"machine/info","data":{"machineId":"Halvard"}})");
  EXPECT_NE(Part<Image>("Right").color, silver);
}

}  // namespace
}  // namespace Pelzo
