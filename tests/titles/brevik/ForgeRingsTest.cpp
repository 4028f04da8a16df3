#include <fmt/ranges.h>

#include "bonuses/zorb/ZorbSceneController.h"
#include "tests/bonuses/wheels/WheelStage.h"

namespace Pelzo::Games {

namespace {

/// Brevik's scene of the rings, with the test as its server. Segment n shows n, and on the outer ring n + 1. Where they
/// build a number, that is a digit.
class ForgeRings : public Stage {
 protected:
  void Enter(const std::string& wheelType) {
    type = wheelType;
    Author(R"(
Catalogue: !AvailableGames { games: [{ workingName: Forge }] }
BaseGame: !Scene
  components: [GameController: { otherSceneNames: [Rings], transitionController: ., betInfoForwarder: . }, TransitionController, BetInfoForwarder]
  children: { Scene: { components: [BareBaseGame: { sceneName: BaseGame }] } }
Rings: !Scene
  children: { Scene: { template: casino_games_ingame_brevik/RingsScene, set: { sceneName: Rings } } })");
    AvailableGames::Adopt(LoadAsset<AvailableGames>("Catalogue"));
    NetworkManager::SelectProxy(ServerProxy::AssetBundleCDN).SignalReady();
    GameLayer::LayerFunctionality().Load("Forge");
    ASSERT_TRUE(AdvanceUntil([this] { return !link.sent.empty() && IsMachineInfo(link.sent.back()); }));
    link.Deliver(fmt::format(R"({{"command":"machine/info","data":{{
      "machineInfo":{{"Rings":{{"{0}SegmentValues":{{"0":{1},"1":{2},"2":{2}}}}}}},
      "lastSpin":{{"Location":{{"Scene":"Pick"}},"NextLocation":{{"Scene":"Rings"}},"BetInformation":{{"CreditsPerLine":10}},
                  "SpinResult":{{"ZorbParameters":{{"WheelType":"{0}"}}}}}}}}}})",
                             type, ValuesFrom(1), ValuesFrom(0)));
    link.sent.clear();
    Step(3);
  }
  std::string ValuesFrom(int first) const {
    std::vector<std::string> values;
    for (int i = first; i < first + ZorbSegmentsPerRing; ++i)
      values.push_back(fmt::format("\"{}\"", type == "Build" ? i % 10 : i));
    return fmt::format("[{}]", fmt::join(values, ","));
  }
  void Throw() { The<ZorbSpinButton>().OnButtonPressed(); }
  /// From the top, and leaves the finger down.
  void Drag(float degrees, int frames) {
    for (int i = 0; i <= frames; ++i) {
      const float angle = glm::radians(degrees * i / frames);
      const Vec3 onRing =
          At("Scene/Stage/Wheel").GetTransform().ToWorld({300 * std::sin(angle), 300 * std::cos(angle), 0});
      const Spot spot = The<Camera>().WorldToScreen(onRing);
      i == 0 ? Press(spot) : MoveTo(spot);
    }
  }
  void Reply(int outer, int middle, int inner, int lineBets) {
    link.Deliver(fmt::format(R"({{"command":"machine/spin","data":{{"spinResult":{{
      "Location":{{"Scene":"Rings"}},"NextLocation":{{"Scene":"BaseGame"}},
      "SpinResult":{{"ZorbParameters":{{"WheelType":"{}","WheelStops":[{},{},{}],"TotalZorbWin":{}}}}}}}}}}})",
                             type, outer, middle, inner, lineBets * 10));
  }

  static Object& At(const std::string& path) { return *Ref(Scenes::Instance().Find("Rings")->FindChild(path)); }
  template <class T>
  static T& The(const std::string& below = ".") {
    return *Ref(At(below).FindInChildren<T>());
  }
  static std::string Built() { return The<Label>("Scene/Stage/Wheel/Meter/Dial/Figures/Built").Text(); }
  /// By where the values are on the screen.
  static std::string UnderPointer(ZorbRing ring) {
    const auto values = The<ZorbWheel>().Ring(ring).Owner().FindAllInChildren<Label>();
    return std::ranges::max(values, {}, [](Label* value) { return value->GetTransform().WorldPosition().y; })->Text();
  }

  std::string type;
  FakeServerProxy& link = FakeServerProxy::Install();
  FakeCabinet& cabinet = FakeCabinet::Install();
  FakeCasinoManager& host = FakeCasinoManager::Install();
};

TEST_F(ForgeRings, EveryRingEndsOnEveryStopFromTheInsideOutHoweverLateTheReply) {
  Enter("Add");
  std::vector<ZorbRing> stopped;
  auto& wheel = The<ZorbWheel>();
  wheel.RingStopped += {this, [&](ZorbRing ring) { stopped.push_back(ring); }};
  for (int stop = 0; stop < ZorbSegmentsPerRing; ++stop) {
    The<ZorbPresentationController>().Activate();
    Throw();
    Advance(stop * stop / 12.0);
    Reply(stop, (stop + 5) % 12, 11 - stop, 1);
    ASSERT_TRUE(AdvanceUntil([&] { return !wheel.IsSpinning(); }, 20));
    EXPECT_EQ(std::exchange(stopped, {}), std::vector(ZorbRings.begin(), ZorbRings.end()));
    EXPECT_EQ(UnderPointer(ZorbRing::Outer), std::to_string(stop + 1));
    EXPECT_EQ(UnderPointer(ZorbRing::Middle), std::to_string((stop + 5) % 12));
    EXPECT_EQ(UnderPointer(ZorbRing::Inner), std::to_string(11 - stop));
    At("Scene/Stage").SetActive(false), At("Scene/Stage").SetActive(true);
  }
}

TEST_F(ForgeRings, ANumberIsBuiltDigitByDigitAndThenTheGameGoesOn) {
  Enter("Build");
  Throw(), Throw();
  EXPECT_EQ(link.sent.size(), 1u);
  Reply(2, 5, 7, 357);
  for (const std::string digits : {"7", "57", "357"}) {
    ASSERT_TRUE(AdvanceUntil([&] { return Built() == digits; }, 10)) << digits;
  }
  ASSERT_TRUE(AdvanceUntil([] { return At("Scene/Summary/Face").IsActive(); }));
  EXPECT_EQ(The<Label>("Scene/Summary/Face/Panel/Rings/Value").Text(), "357X");
  EXPECT_TRUE(AdvanceUntil([] { return !At("Scene").IsActive(); }, 10));
}

TEST_F(ForgeRings, ANumberHasNoLeadingZerosAndOneOfTwoDigitsMovesToTheMiddleOfTheDial) {
  Enter("Build");
  for (const auto& [number, shift] : {std::pair{307, 0}, {57, -22}, {7, 0}}) {
    Reply(2, number / 10 % 10, 7, number);
    auto& meter = The<ZorbWinMeterController>();
    meter.ActivateWinMeter();
    meter.UpdateMeterValue(ZorbRing::Middle);
    EXPECT_EQ(Built(), std::to_string(number % 100));
    meter.UpdateMeterValue(ZorbRing::Outer);
    Advance(meter.ResizeMeterDown() + 0.1);
    EXPECT_EQ(Built(), std::to_string(number));
    EXPECT_EQ(At("Scene/Stage/Wheel/Meter/Dial/Figures/Built").GetTransform().position.x, shift) << number;
    meter.DeactivateWinMeter();
  }
}

TEST_F(ForgeRings, SpinSkipsToTheEndOnlyOnceTheStopsHaveCome) {
  Enter("Build");
  Throw();
  InputUtility::SelectControl(DashButtonType::Spin).Triggered();
  EXPECT_TRUE(The<ZorbWheel>().IsSpinning());
  Reply(2, 5, 7, 357);
  InputUtility::SelectControl(DashButtonType::Spin).Triggered();
  EXPECT_EQ(UnderPointer(ZorbRing::Outer) + UnderPointer(ZorbRing::Middle) + UnderPointer(ZorbRing::Inner), "357");
  Advance(1.5);
  EXPECT_EQ(Built(), "357");
}

TEST_F(ForgeRings, TheRingsFollowTheFingerAndOnlyASwiftDragThrowsThem) {
  Enter("Add");
  Drag(30, 60);
  EXPECT_EQ(UnderPointer(ZorbRing::Inner) + " " + UnderPointer(ZorbRing::Middle), "11 1");
  Release();
  Advance(1.5);
  EXPECT_EQ(UnderPointer(ZorbRing::Inner), "0");
  EXPECT_TRUE(link.sent.empty());

  Drag(-90, 12);
  Release();
  EXPECT_TRUE(The<ZorbWheel>().IsSpinning());
  EXPECT_EQ(link.sent.size(), 1u);
}

TEST_F(ForgeRings, SegmentsTickPastThePointerUnderTheFingerAndSpringBackInSilence) {
  Enter("Add");
  const auto ticks = [this] {
    return GameLayerAudio::AllOf(LoadAsset<SoundClip>("casino_games_shared/Sound_WheelTick")).size() +
           GameLayerAudio::AllOf(LoadAsset<SoundClip>("casino_games_ingame_brevik/Sound_Tap")).size();
  };
  Drag(60, 60);
  EXPECT_EQ(ticks(), 1u);
  Advance(0.3);
  Release();
  for (int i = 0; i < 60; ++i) {
    Step();
    ASSERT_EQ(ticks(), 0u) << i;
  }
  EXPECT_EQ(UnderPointer(ZorbRing::Outer), "1");
}

TEST_F(ForgeRings, TheRingsThrowThemselvesAfterHalfAMinuteAndAgainAfterARefusal) {
  Enter("Add");
  for (int throws = 0; throws < 2; ++throws) {
    Advance(29);
    EXPECT_EQ(std::ranges::count_if(link.sent, IsSpinCommand), throws);
    Advance(2);
    EXPECT_EQ(std::ranges::count_if(link.sent, IsSpinCommand), throws + 1);
    link.Deliver(R"({"command":"machine/spin","success":false})");
    EXPECT_FALSE(The<ZorbWheel>().IsSpinning());
  }
}

TEST_F(ForgeRings, TheValuesCanAppearOneByOne) {
  Enter("Add");
  auto& wheel = The<ZorbWheel>();
  const auto written = [&] {
    const auto values = wheel.Ring(ZorbRing::Outer).Owner().FindAllInChildren<Label>();
    return std::ranges::count_if(values, [](Label* value) { return value->Owner().IsActive(); });
  };
  std::vector<long> whenTold;
  wheel.AllWheelValuesVisible += {this, [&] { whenTold.push_back(written()); }};
  wheel.DisplayValues(true, false);
  EXPECT_EQ(written(), 1);
  Advance(2);
  EXPECT_EQ(whenTold, std::vector<long>{ZorbSegmentsPerRing});
}

TEST_F(ForgeRings, AStopThatDoesNotExistIsLoggedAndTheGameGoesOn) {
  Enter("Add");
  Throw();
  Reply(12, 0, 0, 5);
  EXPECT_TRUE(TookError("WheelStops"));
  EXPECT_TRUE(AdvanceUntil([] { return !At("Scene").IsActive(); }, 10));
}

}  // namespace

}  // namespace Pelzo::Games
