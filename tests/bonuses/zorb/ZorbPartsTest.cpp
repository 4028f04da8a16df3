#include "bonuses/zorb/ZorbParametersForwarder.h"
#include "bonuses/zorb/audio/DialogOrder.h"
#include "bonuses/zorb/audio/ZorbAudioPlayer.h"
#include "bonuses/zorb/looks/MaterialRotator.h"
#include "bonuses/zorb/looks/PelzoSharedMaterialManager.h"
#include "bonuses/zorb/looks/VideoPlayerUtility.h"
#include "bonuses/zorb/meter/MeterResizeAnimations.h"
#include "bonuses/zorb/meter/ZorbRollupMeter.h"
#include "tests/engine/SoundStage.h"
#include "tests/support/Messages.h"

namespace Pelzo::Games {

namespace {

class ZorbParts : public SoundStage {};

TEST_F(ZorbParts, TheServerListsTheOuterRingFirstAndOnlyThatOneMultiplies) {
  Build("Data: { components: [ZorbParametersForwarder] }");
  auto& data = At<ZorbParametersForwarder>("Data");
  data.SceneName = "Zorb";
  data.ForwardData(Received(R"({"machineInfo":{"Zorb":{"Add&MultiplySegmentValues":
      {"0":["50","x2","3x"],"1":["7","8"],"2":["4"]}}},
    "lastSpin":{"SpinResult":{"ZorbParameters":{"WheelType":"Add&Multiply"}}}})"));
  EXPECT_FALSE(data.Latest().HasStops());
  EXPECT_EQ(data.Latest().Values.outer.at(1).Text(), "2x");

  data.ForwardData(Received(R"({"spinResult":{"SpinResult":{"ZorbParameters":
      {"WheelType":"Add&Multiply","WheelStops":[2,1,0],"TotalZorbWin":36999}}}})"));
  std::string won;
  for (const ZorbRing ring : ZorbRings) won += data.Latest().Winning(ring).Text() + " ";
  EXPECT_EQ(won, "4 8 3x ");
  EXPECT_EQ(data.Latest().WinInLineBets(1000), 36);
  EXPECT_EQ(MeterResizeAnimations::LargestValue(data.Latest()), 62);

  // An empty record beside another bonus tells nothing.
  data.ForwardData(Received(R"({"spinResult":{"SpinResult":{"ZorbParameters":{"WheelType":"","WheelStops":[]}}}})"));
  EXPECT_TRUE(data.Latest().HasStops());
}

TEST_F(ZorbParts, TheMeterIsSizedAndTimedByItsAmount) {
  for (const auto& [value, size] : {std::pair{10, 1}, {11, 2}, {109, 2}, {110, 3}, {1099, 3}, {1100, 4}}) {
    EXPECT_EQ(MeterResizeAnimations::SizeFor(value), size) << value;
  }
  Build(R"(Meter:
  components:
    - ZorbRollupMeter:
        { rollupTime: 4, rollupSettings: [{ range: 100, duration: 1 }, { range: 1000, duration: 2 }, { range: 500, duration: 1.5 }] })");
  for (const auto& [amount, seconds] : {std::pair{100, 1.f}, {300, 1.5f}, {5000, 4.f}}) {
    EXPECT_EQ(At<ZorbRollupMeter>("Meter").GetRollupDuration(amount), seconds) << amount;
  }
}

TEST_F(ZorbParts, ALineIsNotHeardAgainWithinThree) {
  DialogOrder order;
  std::vector<int> heard{-1, -1};
  for (int i = 0; i < 200; ++i) {
    heard.push_back(order.Next(4));
    ASSERT_NE(heard[i + 2], heard[i + 1]);
    ASSERT_NE(heard[i + 2], heard[i]);
  }
}

TEST_F(ZorbParts, ALineFollowsASpinUnlessItsRingStopsFirst) {
  Build(R"(Audio:
  components:
    - ZorbAudioPlayer:
        ringAudio: [{ ring: Inner, spinSound: { clip: One }, stopSound: { clip: Two }, spinPlayLength: 9 }]
        wheelSpinDialogs: [clip: Three])");
  auto& audio = At<ZorbAudioPlayer>("Audio");
  audio.LoadAudio();
  Step(3);
  audio.PlayRingSound(ZorbRing::Inner);
  Advance(0.5);
  audio.StopRingSound(ZorbRing::Inner);
  Advance(1);
  EXPECT_EQ(Heard(), "Two 1.0");
  audio.PlayRingSound(ZorbRing::Inner);
  Advance(1.5);
  EXPECT_EQ(Heard(), "One 1.0, Three 1.0");
}

TEST_F(ZorbParts, AnEffectFadesForFiftyFramesASecond) {
  Build(R"(Audio:
  components: [ZorbAudioPlayer: { genericAudio: [{ type: MeterRollup, audioPlayer: { clip: Three } }] }])");
  auto& audio = At<ZorbAudioPlayer>("Audio");
  audio.LoadAudio();
  Step(3);
  audio.Play(AudioType::MeterRollup);
  audio.FadeAudio(AudioType::MeterRollup, 1, 0);
  Step(25);
  EXPECT_EQ(Heard(), "Three 0.5");
  Step(25);
  EXPECT_EQ(Heard(), "");
}

TEST_F(ZorbParts, ARandomSoundWithoutRepeatsAlternatesAndIsWaitedFor) {
  BuildLoaded("Cheer: { components: [DelayedRandomAudio: { audioClips: [One, Two], noRepeats: true }] }");
  std::string last;
  for (int i = 0; i < 6; ++i) {
    Perform("Cheer");
    EXPECT_NE(Heard(), last);
    last = Heard();
    Advance(0.9);
    EXPECT_EQ(finished, i);
    Advance(1.3);
  }
  EXPECT_EQ(finished, 6);
}

TEST_F(ZorbParts, LooksAreFoundByNameAndAChangedOneIsPutBack) {
  Build(R"(Value:
  components:
    - SpriteRenderer
    - MaterialRotator: [{ name: Value }, { name: Value_Mult, color: "#FF0000" }, { name: Value_Mult_Dim_MID }])");
  auto& looks = At<MaterialRotator>("Value");
  looks.PreviousMaterial();
  EXPECT_EQ(looks.CurrentMaterialIndex(), 2);
  EXPECT_FALSE(looks.SetMaterial("_Mult"));
  EXPECT_TRUE(looks.SetMaterialUsingPartialName("_Mult"));

  PelzoSharedMaterialManager::CreateMaterialInstance(At("Value"));
  At<Drawable>("Value").color = {0, 0, 1};
  PelzoSharedMaterialManager::CleanMaterialInstances(*scene, true);
  EXPECT_EQ(At<Drawable>("Value").color, (Color{1, 0, 0}));
}

TEST_F(ZorbParts, AVideoIsStartedWhereThereIsAPlayer) {
  Build("Screen: { components: [VideoPlayer] }");
  VideoPlayerUtility::Play(*scene, true);
  EXPECT_FALSE(At<VideoPlayer>("Screen").IsPlaying());
  VideoPlayerUtility::Play(At("Screen"), true);
  EXPECT_TRUE(At<VideoPlayer>("Screen").IsPlaying() && At<VideoPlayer>("Screen").loop);
}

}  // namespace

}  // namespace Pelzo::Games
