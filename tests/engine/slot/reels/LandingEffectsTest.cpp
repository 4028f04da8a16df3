#include "runtime/animation/ClipPlayer.h"
#include "tests/engine/slot/reels/ReelStage.h"
#include "toolkit/sprites/SpriteSequencePlayer.h"

namespace Pelzo::Games {
namespace {

using testing::ElementsAre;

/// It has the sounds `Tone0` to `Tone3`, of two seconds each, and listens for them.
class ReelSounds : public ReelStage {
 protected:
  ReelSounds() {
    Author("Tone$n: !SoundClip { repeat: 4, sound: { sox: synth 2 sine 44$n } }");
    Listen({"Tone0", "Tone1", "Tone2", "Tone3"});
  }

  std::vector<int> HeardInASpinTo(const std::vector<int>& stops) {
    SpinTo(stops);
    Settle();
    return Heard();
  }
};

TEST_F(ReelSounds, EachSpinLoopsTheNextSoundWhileAllReelsTurn) {
  Open({.set = "Sounds.spinSounds: [Tone0, Tone1, Tone2]"});
  reels->Spin();
  Await("first");
  reels->CancelSpin();
  EXPECT_EQ(LoadAsset<SoundClip>("Tone2")->DataState(), SoundClip::State::Unloaded);
  for (const int expected : {0, 1, 2, 0}) {
    EXPECT_THAT(HeardInASpinTo({0, 0, 0, 0, 0}), ElementsAre(expected));
    EXPECT_FALSE(IsSounding(fmt::format("Tone{}", expected)));
  }

  reels->Spin();
  Advance(3);
  EXPECT_TRUE(IsSounding("Tone1"));
  scene->SetActive(false);
  EXPECT_FALSE(IsSounding("Tone1"));
}

TEST_F(ReelSounds, ReelsThatASlamLandsAsTheySetOutHaveNoLoop) {
  Open({.set = "Sounds.spinSounds: [Tone0]"});
  SpinTo({0, 0, 0, 0, 0});
  reels->Slam();
  Settle();
  EXPECT_THAT(Heard(), ElementsAre());
}

TEST_F(ReelSounds, LandingsFollowTheSequenceOrTheReel) {
  const std::pair<std::string, std::vector<int>> cases[] = {
      {"soundClips: [Tone0, Tone1, Tone2]", {1, 2, 2, 2, 2}},
      {"soundClips: [Tone0], soundOnStop: true", {0, 0, 0, 0, 0}},
      {"soundClips: [Tone3, ~, Tone1], soundPerReel: true", {3, 1}},
  };
  for (const auto& [sounds, expected] : cases) {
    Open({.set = "Sounds.reelBounceSounds: { " + sounds + " }"});
    EXPECT_EQ(HeardInASpinTo({0, 0, 0, 0, 0}), expected) << sounds;
    EXPECT_EQ(HeardInASpinTo({0, 0, 0, 0, 0}), expected) << sounds;
  }
}

TEST_F(ReelSounds, ASlamOfTheWholeSetIsOneSoundInPlaceOfAllLandings) {
  Open({.set = "Sounds.reelBounceSounds: { soundClips: [Tone0, Tone1, Tone2, Tone2, Tone2, Tone2, Tone3] }"});
  SpinTo({0, 0, 0, 0, 0});
  Await("all");
  reels->Item(3)->SlamToStop();
  Step();
  EXPECT_THAT(Heard(), ElementsAre(1));
  reels->Slam();
  EXPECT_FALSE(IsSounding("Tone1"));
  Settle();
  EXPECT_THAT(Heard(), ElementsAre(3));

  reels->Spin();
  Advance(1);
  reels->Slam();
  Reply({1, 1, 1, 1, 1});
  Settle();
  EXPECT_THAT(Heard(), ElementsAre(3));
}

TEST_F(ReelSounds, SmartSoundsGoByTheFirstEntryThatFitsEachReel) {
  Author(
      "Smart3: { template: ReelWindow5x3, children: { Sounds: { components: [ReelAudioPlayer as ReelSmartAudioPlayer] "
      "} } }");
  // The window is DES ESA ABC SAE ESA.
  const std::pair<std::string, std::vector<int>> cases[] = {
      {"{ applicableSymbols: [S], soundClips: [Tone0, Tone1, Tone2] }", {0, 1, 2}},
      {"{ applicableSymbols: [B], soundClips: [Tone3] }, { soundClips: [Tone0, Tone1, ~, Tone1, Tone0], soundPerReel: "
       "true }",
       {0, 1, 3, 1, 0}},
      {"{ applicableSymbols: [S], mustBeOnPayline: true, soundPerReel: true, soundClips: [Tone0, Tone1, Tone2, Tone3, "
       "Tone0] }",
       {1, 3}},
      {"{ applicableSymbols: [A, A, S], symbolPerReel: true, soundPerReel: true, soundClips: [Tone0, Tone1, Tone2, "
       "Tone3] }",
       {1}},
  };
  for (const auto& [sounds, expected] : cases) {
    Open({.window = "Smart3",
          .set = "Sounds.reelBounceSounds: {}, Sounds.smartSounds: [" + sounds + "]",
          .paylines = {{1, 1, 1, 0, 0}, {9, -1}}});
    EXPECT_EQ(HeardInASpinTo({3, 4, 0, 5, 4}), expected) << sounds;
    HeardInASpinTo({7, 7, 7, 7, 7});
    EXPECT_EQ(HeardInASpinTo({3, 4, 0, 5, 4}), expected) << sounds;
  }
}

TEST_F(ReelSounds, GroupedSymbolsCountUpOverAllReelsAndGroupings) {
  Open({.objects = R"(
Chimes:
  components:
    - SoundOnReelStop:
        reelContainer: Window
        soundGroupings:
          - { applicableSymbols: [S], clipsToPlayInOrder: [Tone0, Tone1, Tone2] }
          - { applicableSymbols: [S, A], clipsToPlayInOrder: [Tone3, Tone3, Tone3] })"});
  EXPECT_THAT(HeardInASpinTo({4, 3, 3, 1, 1}), ElementsAre(0, 3, 2));
  EXPECT_THAT(HeardInASpinTo({1, 1, 1, 1, 3}), ElementsAre(0));
  At("Chimes").Destroy();
  Step();
  EXPECT_FALSE(IsSounding("Tone0"));
}

class LandingAnimations : public ReelStage {
 protected:
  static constexpr auto Clips = R"(
Land:
  components:
    - ReelStopSmartAnimation:
        ReelContainer: Window
        smartAnimations:
          - { ApplicableSymbols: [S], AnimationClip: Symbol_BigHit }
          - { ApplicableSymbols: [S, E], AnimationClip: Symbol_Land })";

  bool Plays(SymbolLocation at, std::string_view clip) {
    return reels->SymbolAt(at)->Owner().Find<ClipPlayer>()->IsPlaying(clip);
  }
};

TEST_F(LandingAnimations, TheStepWaitsForWhatIsLeftOfTheLongestClipAndNotForLaterLandings) {
  Open({.objects = Clips});
  Perform("Land");
  EXPECT_EQ(finished, 1);

  SpinTo({3, 0, 3, 0, 0});
  Await("bounce0");
  EXPECT_TRUE(Plays({0, 1}, "Symbol_Land") && Plays({0, 2}, "Symbol_BigHit"));
  EXPECT_FALSE(Plays({0, 0}, "Symbol_Land"));
  Advance(0.25);
  Perform("Land");
  Advance(0.55);
  EXPECT_EQ(finished, 1);
  Advance(0.1);
  EXPECT_EQ(finished, 2);
  EXPECT_TRUE(Plays({2, 2}, "Symbol_BigHit"));
}

TEST_F(LandingAnimations, TheNextSpinEndsTheClipsAndDropsTheCompletion) {
  Open({.objects = Clips});
  SpinTo({0, 0, 0, 0, 5});
  Settle();
  Perform("Land");
  const Symbol& symbol = *reels->SymbolAt({4, 0});
  reels->Spin();
  Advance(0.25);
  EXPECT_EQ(symbol.GetTransform().scale, Vec3(1));
  Advance(2);
  EXPECT_EQ(finished, 0);
}

TEST_F(LandingAnimations, ASpriteSequenceMayWaitForTheBounceAndIsAwaitedWhole) {
  Open({.objects = R"(
Land:
  components:
    - ReelSmartSpriteSequence:
        { ReelContainer: Window, SmartAnimationWaitsForBounce: true,
          smartAnimations: [{ ApplicableSymbols: [S], spriteSequenceName: Shine }] })"});
  SpinTo({0, 0, 0, 0, 5});
  Await("bounce4");
  const auto& player = *reels->SymbolAt({4, 0})->Owner().Find<SpriteSequencePlayer>();
  EXPECT_FALSE(player.IsPlaying());
  Settle();
  Advance(0.5);
  EXPECT_TRUE(player.IsPlaying("Shine"));
  Perform("Land");
  Advance(0.9);
  EXPECT_EQ(finished, 0);
  Advance(0.2);
  EXPECT_EQ(finished, 1);
}

TEST_F(LandingAnimations, WithoutReelsItSaysSoAndHoldsNobodyUp) {
  Build("Land: { components: [ReelStopSmartAnimation] }");
  Step();
  EXPECT_TRUE(TookError("ReelContainer has no IReelContainer component."));
  Perform("Land");
  EXPECT_EQ(finished, 1);
}

}  // namespace
}  // namespace Pelzo::Games
