#include <gmock/gmock.h>

#include "bonuses/wheels/WheelBonusTransitionController.h"
#include "bonuses/wheels/WheelSegmentValuesData.h"
#include "bonuses/wheels/music/WheelMusicController.h"
#include "progressives/control/ProgressiveManager.h"
#include "runtime/core/BackgroundLoads.h"
#include "tests/bonuses/wheels/WheelStage.h"
#include "tests/support/Messages.h"

namespace Pelzo::Games {

namespace {

using testing::Contains;
using testing::HasSubstr;

constexpr auto WithPowerHit =
    R"(PowerHitController: ., allDataForwarders: [Parameters, ".:WheelBonusPowerhitDataForwarder"])";

struct WrittenWedge : WheelSegment {
  void DisplayValue(const std::string& value, bool, bool, std::int64_t) override { text = value; }
  std::string text;
};
PELZO_REGISTER(WrittenWedge);

bool HasLanded(const Wheel& wheel) { return wheel.GetWheelSlamState() == WheelBonusSlam::SlamWedge; }

TEST_F(WheelStage, AThrownWheelStopsOnTheServersWedgeShowsTheSumAndHandsBack) {
  besideTheWheel = R"("Winnings":{"Total":90000},)";
  cabinet.rollupDuration = 20;
  Enter();
  EXPECT_TRUE(WheelMusicController::Instance().CheckForIsPlaying());
  Turn(-90, 16);
  EXPECT_NEAR(Angle(), 270, 12);
  Release();
  ASSERT_EQ(link.sent.size(), 1u);
  EXPECT_FALSE(cabinet.ButtonOf(DashButtonType::Spin).enabled);
  const Object& hint = At("Scene/Stage/Hint");
  Advance(1);
  EXPECT_TRUE(hint.IsActive()) << "the answer is still out";

  Reply(WheelSpin(5));
  EXPECT_FALSE(hint.IsActive());
  EXPECT_EQ(host.withheld, 700) << "the trigger's win, which the base game will count";
  const float before = Angle();
  Step(3);
  EXPECT_LT(std::remainder(Angle() - before, 360), 0);
  ASSERT_TRUE(AdvanceUntil([] { return HasLanded(The<Wheel>()); }));
  EXPECT_EQ(WedgeUnderPointer(), 5);

  Advance(2.4);
  EXPECT_THAT(cabinet.TakeCalls(), testing::Not(Contains("PlayWinRollupAnimation")));
  Advance(0.3);
  EXPECT_THAT(cabinet.TakeCalls(), Contains("PlayWinRollupAnimation"));
  const Object& total = At("Scene/Stage/Summary/Panel/Coins/Total/Value");
  EXPECT_TRUE(total.IsActiveInHierarchy());
  EXPECT_EQ(total.Find<ITextSink>()->Text(), "90,000");
  EXPECT_FALSE(WheelMusicController::Instance().CheckForIsPlaying());

  bool over = false;
  The<Wheel>().WheelSummaryComplete += {this, [&] { over = true; }};
  Advance(5.6);
  EXPECT_FALSE(over);
  Advance(0.4);
  EXPECT_TRUE(over) << "the summary does not wait for the count";
  ASSERT_TRUE(AdvanceUntil([] { return !InWheelScene(); }, 1));
  EXPECT_EQ(cabinet.ButtonOf(DashButtonType::Spin).holds, 0);
  EXPECT_TRUE(At("Keepsake5").IsActive());
  Advance(1.1);
  EXPECT_FALSE(At("Keepsake5").IsActive());
}

TEST_F(WheelStage, TheCounterOfAWonJackpotStandsAtItsPrizeUntilTheWheelStops) {
  IProgressiveManager& manager = ProgressiveManager::Instance();
  manager.Init();
  Enter();
  link.Deliver(R"({"command": "ProgressiveJackpotUpdate", "data": {"currentState": {"Fair": {"GameTriggered":
      {"levels": {"Grand": {"type": "Linked", "amountByBetStop": [90000]}}}}}}})");
  const auto counter = [&] {
    return manager.GetCurrentProgressiveValue(
        GetProgressiveIdentifier("Fair", "Grand", ProgressiveTriggerType::GameTriggered, 0));
  };
  Turn(-90, 16);
  Release();
  link.Deliver(R"({"command": "ProgressiveJackpotHit", "data": {"machineId": "Fair", "byTrigger": {"GameTriggered":
      {"Grand": {"type": "Linked", "amount": 90800, "betStopResets": [50000]}}}}})");
  Reply(WheelSpin(5));
  Advance(0.5);
  EXPECT_EQ(counter(), 90'800);
  ASSERT_TRUE(AdvanceUntil([] { return HasLanded(The<Wheel>()); }));
  EXPECT_EQ(counter(), 50'000);
}

TEST_F(WheelStage, PressesInEveryFrameEndEachBonusOnceOnItsWedge) {
  besideTheWheel = R"("Winnings":{"Total":90000},)";
  Enter();
  for (int stop = 0; stop < 16; ++stop) {
    SCOPED_TRACE(stop);
    const auto press = [&] { stop % 2 ? (cabinet.Press(), Step()) : Tap(OnWheel(0)); };
    EXPECT_EQ(Angle(), 0);
    for (int i = 0; i < 10; ++i) press();
    Reply(WheelSpin(stop));
    press();
    EXPECT_EQ(WedgeUnderPointer(), stop);
    press();
    EXPECT_EQ(At("Scene/Stage/Summary/Panel/Jackpot").IsActive(), stop == 0);
    for (int i = 0; i < 80 && InWheelScene(); ++i) press();
    ASSERT_FALSE(InWheelScene());
    EXPECT_EQ(std::exchange(link.sent, {}).size(), 1u);
    EXPECT_EQ(std::ranges::count(cabinet.TakeCalls(), "PlayWinRollupAnimation"), 1);
    EXPECT_TRUE(std::exchange(cabinet.rollingUp, false)) << "the count goes on beyond a skip";
    EXPECT_EQ(cabinet.ButtonOf(DashButtonType::Spin).holds, 0);
    ComeAgain();
  }
}

TEST_F(WheelStage, SkipStaysEnabledUntilTheSummaryIsSkippedWithAllItsMusic) {
  wheelScene = ReplaceAll(wheelScene, "wheelBonusMusic: Tune", "summaryMusic: Tune");
  Enter();
  const auto tunes = [this] { return GameLayerAudio::AllOf(LoadAsset<SoundClip>("Tune")).size(); };
  cabinet.Press();
  Reply(WheelSpin(3));
  EXPECT_TRUE(cabinet.Press()) << "the wheel";
  EXPECT_TRUE(cabinet.Press()) << "the wedge";
  EXPECT_TRUE(cabinet.Press()) << "the summary has yet to come";
  Advance(0.6);
  EXPECT_EQ(tunes(), 1u);
  EXPECT_TRUE(cabinet.Press()) << "the summary";
  EXPECT_EQ(tunes(), 0u);
  EXPECT_FALSE(cabinet.Press());
}

TEST_F(WheelStage, ASlowReleaseSpringsBackFromEitherSideAndTheWaitBeginsAgain) {
  Enter();
  for (const float degrees : {30.f, -30.f}) {
    Advance(20);
    Turn(degrees, 60);
    Release();
    Advance(1);
    EXPECT_EQ(The<WheelSpinButton>().State(), WheelSpinButton::TouchState::Idle) << degrees;
    EXPECT_EQ(Angle(), 0);
  }
  Advance(28.5);
  EXPECT_TRUE(link.sent.empty());
  Advance(1);
  EXPECT_EQ(link.sent.size(), 1u);
}

TEST_F(WheelStage, AWheelOnItsWayBackTakesNoThrowUntilItRests) {
  Enter();
  Turn(90, 120);
  Release();
  Step(2);
  cabinet.Press();
  Turn(-90, 6);
  Release();
  EXPECT_EQ(The<WheelSpinButton>().State(), WheelSpinButton::TouchState::Returning);
  EXPECT_TRUE(link.sent.empty());
  Advance(1);
  cabinet.Press();
  EXPECT_EQ(link.sent.size(), 1u);
}

TEST_F(WheelStage, AWheelThatIsTakenFromTheFingerIsNotThrown) {
  Enter();
  Press(OnWheel(0));
  App().FocusChangedEvent(false);
  Advance(1);
  EXPECT_TRUE(link.sent.empty());
  Tap(OnWheel(0));
  EXPECT_EQ(link.sent.size(), 1u);
}

TEST_F(WheelStage, ARefusedSpinCanBeThrownAgain) {
  Enter();
  ASSERT_TRUE(cabinet.Press());
  Advance(1);
  EXPECT_TRUE(cabinet.ButtonOf(DashButtonType::Spin).skin);
  link.Deliver(R"({"command":"machine/spin","success":false})");
  EXPECT_FALSE(cabinet.ButtonOf(DashButtonType::Spin).skin);
  EXPECT_EQ(Angle(), 0);
  ASSERT_TRUE(cabinet.Press());
  EXPECT_EQ(std::ranges::count_if(link.sent, IsSpinCommand), 2);
  Reply(WheelSpin(3));
  EXPECT_TRUE(AdvanceUntil([] { return !InWheelScene(); }, 20));
}

TEST_F(WheelStage, AStopThatTheWheelLacksIsLoggedAndEndsTheBonusAllTheSame) {
  Enter();
  cabinet.Press();
  Reply(WheelSpin(-4));
  EXPECT_TRUE(TookError("on wedge -4"));
  EXPECT_TRUE(AdvanceUntil([] { return !InWheelScene(); }, 20));
}

TEST_F(WheelStage, APowerHitMarksTheSpinAndIsClearedAtTheEnd) {
  Enter({}, WithPowerHit);
  cabinet.Press();
  EXPECT_THAT(Written(link.sent.at(0)), HasSubstr(R"("powerHitData":{"state":1})"));
  Reply(WheelSpin(3));
  ASSERT_TRUE(AdvanceUntil([] { return !InWheelScene(); }, 20));
  EXPECT_EQ(link.sent.at(1).Command(), "machine/powerHitData/set");
}

TEST_F(WheelStage, APlayerWhoComesBackAfterTheSpinGetsItsSummaryAndNoSecondThrow) {
  Enter(7, WithPowerHit);
  EXPECT_EQ(The<ProbeStep>().performed, 1);
  Tap(OnWheel(0));
  cabinet.Press();
  Advance(31);
  EXPECT_TRUE(link.sent.empty());
  EXPECT_THAT(cabinet.TakeCalls(), Contains("DisableNonSpinButtons"));

  The<Wheel>().StartPowerhitSummary();
  EXPECT_EQ(WedgeUnderPointer(), 7);
  EXPECT_TRUE(AdvanceUntil([] { return !InWheelScene(); }, 7.5));
}

TEST_F(WheelStage, TheSummarysMusicIsHeardAlsoWhenItHasYetToLoad) {
  wheelScene = ReplaceAll(wheelScene, "wheelBonusMusic: Tune", "summaryMusic: Tune");
  Enter(7, WithPowerHit);
  The<Wheel>().UnloadAudio();
  Step(3);
  BackgroundLoads::Instance().SetHeld(true);
  The<Wheel>().LoadAudio();
  The<Wheel>().StartPowerhitSummary();
  Advance(0.5);
  BackgroundLoads::Instance().SetHeld(false);
  Advance(0.5);
  EXPECT_EQ(GameLayerAudio::AllOf(LoadAsset<SoundClip>("Tune")).size(), 1u);
}

TEST_F(WheelStage, TheWheelSoundsItsWelcomeAlsoWhenTheGameStartsThere) {
  wheelScene = ReplaceAll(wheelScene, "wheelBonusMusic: Tune", "wheelEnterSound: Tune");
  Enter();
  EXPECT_EQ(GameLayerAudio::AllOf(LoadAsset<SoundClip>("Tune")).size(), 1u);
}

TEST_F(WheelStage, APlayerWhoComesBackToAJackpotHearsItsBell) {
  wheelScene = ReplaceAll(wheelScene, "wheelBonusMusic: Tune", "Stage.progressiveBell: Tune");
  wheelScene = ReplaceAll(wheelScene, "ProbeStep: {}", "WheelPowerhitSummary: .");
  Enter(0, WithPowerHit);
  EXPECT_EQ(GameLayerAudio::AllOf(LoadAsset<SoundClip>("Tune")).size(), 1u);
}

TEST_F(WheelStage, AStepOfTheBaseGameShowsTheWedgeThatWonUntilItsCleanup) {
  Enter(7, WithPowerHit);
  Author("Step: { components: [Delayed_WB_BG_Transition] }");
  auto& step = Place<Delayed_WB_BG_Transition>("Step");
  step.PerformDelayAction();
  EXPECT_TRUE(At("Keepsake7").IsActive() && !At("Keepsake6").IsActive());
  step.Cleanup();
  EXPECT_FALSE(At("Keepsake7").IsActive());
}

TEST_F(WheelStage, AClipCanSoundTheEndOfTheMusic) {
  const std::string ending = "- ClipPlayer: { clips: { Ending: { events: { 0.1: PlayBonusTerminatorMusic } } } }";
  wheelScene = ReplaceAll(wheelScene, "- WheelBonusPowerhitData", ending + "\n        - WheelBonusPowerhitData");
  Enter({}, "wheelTerminatorMusic: Tune");
  const auto tunes = [this] { return GameLayerAudio::AllOf(LoadAsset<SoundClip>("Tune")).size(); };
  EXPECT_EQ(tunes(), 1u);
  At("Scene").Find<ClipPlayer>()->Play("Ending");
  Advance(0.2);
  EXPECT_EQ(tunes(), 2u);
}

TEST_F(WheelStage, TheServersValuesReachTheWedgesOneByOne) {
  wheelScene = ReplaceAll(wheelScene, "template: WheelWedge",
                          "template: WheelWedge, components: [WheelSegment as WrittenWedge]");
  Enter();
  auto& data = At(".").Add<WheelSegmentValuesData>();
  data.SaveSegmentValuesData(Received(R"({"WheelSegmentValues":{"0":["50","5000000000"],"1":["7"]}})"));
  const auto shown = [](int wedge) { return dynamic_cast<WrittenWedge&>(*The<WheelRing>().Segments()[wedge]).text; };

  EXPECT_NEAR(The<WheelRing>().DisplayValues(data.UpdateSegmentValues(), true), 1.33, 0.01);
  EXPECT_EQ(shown(0) + "," + shown(1), "50,");
  Advance(0.5);
  EXPECT_EQ(shown(1) + "," + shown(2), "5000000000,");
  EXPECT_EQ(The<WheelRing>().DisplayValues({}, true), 0);
  EXPECT_EQ(shown(0), "");
}

TEST_F(WheelStage, APegBendsThePointerTheWayItGoesAndClicksOnce) {
  Enter();
  auto& pointer = The<PointerHinge>();
  int clicks = 0;
  pointer.CollisionEnteredEvent += {this, [&] { ++clicks; }};
  for (const float sign : {1.f, -1.f}) {
    float bent = 0;
    Press(OnWheel(0));
    for (int i = 1; i <= 60; ++i) {
      MoveTo(OnWheel(sign * 22.5f * i / 60));
      if (std::abs(pointer.Angle()) > std::abs(bent)) bent = pointer.Angle();
    }
    Advance(1);
    EXPECT_LT(sign * bent, -15);
    EXPECT_NEAR(pointer.Angle(), 0, 1);
    EXPECT_EQ(std::exchange(clicks, 0), 1);
    Release();
    Advance(2);
    clicks = 0;
  }
}

TEST_F(WheelStage, AFastWheelKicksThePointerToOneSideOnly) {
  Enter();
  Turn(-90, 16);
  Release();
  Reply(WheelSpin(5));
  ASSERT_TRUE(AdvanceUntil([this] { return cabinet.Press(), !InWheelScene(); }));
  ComeAgain();
  // To the other side now, and the reply is there before the wheel has moved.
  cabinet.Press();
  Reply(WheelSpin(3));
  float least = 0, most = -90;
  for (int i = 0; i < 120; ++i) {
    Step();
    least = std::min(least, The<PointerHinge>().Angle());
    most = std::max(most, The<PointerHinge>().Angle());
  }
  EXPECT_THAT(least, testing::AllOf(testing::Lt(-15), testing::Gt(-70)));
  EXPECT_LE(most, 0);
}

}  // namespace
}  // namespace Pelzo::Games
