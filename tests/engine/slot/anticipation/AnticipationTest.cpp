#include "engine/slot/anticipation/IAnticipationController.h"
#include "runtime/animation/ClipPlayer.h"
#include "tests/engine/slot/reels/ReelStage.h"
#include "tests/support/Picture.h"
#include "toolkit/sprites/SpriteSequencePlayer.h"

namespace Pelzo::Games {
namespace {

using testing::ElementsAre;

/// The stops of the stage's strip that show no S, or one in the top, middle or bottom row.
constexpr int Miss = 0, Top = 5, Mid = 4, Low = 3;
constexpr auto OnAllReels = "anticipationSymbols: [[S], [S], [S], [S], [S]], requiredAnticipationHits: 3";
constexpr auto SpinSound = R"(
Rise: { template: Probe }
Fall: { template: InstantProbe }
Sound:
  components:
    - AnticipationSpinSound:
        { patternId: Feature, requiredAnticipationHits: 2, reelContainer: Window, anticipationController: Tease,
          anticipationBehaviour: Rise, anticipationTerminatorBehaviour: Fall })";

class Anticipation : public ReelStage {
 protected:
  /// With the shared effects, in an object called Tease.
  void OpenWith(const std::string& pattern, const std::string& set = "", const std::string& objects = "",
                const std::string& window = "ReelWindow5x3") {
    Open({.window = window,
          .objects = fmt::format(R"(
Tease:
  template: Anticipation
  set:
    {{ anticipationPatterns: [{{ patternId: Feature, {} }}],
      smartAnimations: [{{ symbolName: S, animationClips: [Symbol_Hit, Symbol_BigHit] }}], {} }}
{})",
                                 pattern, set, objects),
          .paylines = {{1, 1, 1, 1, 1}, {0, 0, 0, 0, 0}, {0, 1, 2, 1, 0}, {2}}});
    auto& controller = At<IAnticipationController>("Tease");
    controller.AnticipationSetup +=
        {this, [this](const std::string&, int hits) { counts += fmt::format("{}: ", hits); }};
    controller.EligibleReelBounced += {this, [this](const AnticipationStatus& status) { counts += Brief(status); }};
    controller.EligibleReelStopped += {this, [this](const AnticipationStatus& status) { atStops += Brief(status); }};
    controller.AnticipationCleared += {this, [this] { counts += "cleared"; }};
    counts = atStops = "";
  }

  /// Landed hits / potential hits, the row of a hit, and the next reel.
  static std::string Brief(const AnticipationStatus& status) {
    return fmt::format("{}/{}{}>{} ", status.anticipationHitCount, status.potentialHitCount,
                       status.reelStopWasHit ? fmt::format("@{}", status.reelStopRow) : "", status.nextEligibleReel);
  }

  std::string Lit() {
    std::string lit;
    for (int i = 0; i < 5; ++i) lit += At(fmt::format("Window/Columns/Reel{}/Suspense", i)).IsActive() ? '*' : '.';
    return lit;
  }

  double SecondsBetween(const std::string& first, const std::string& second) {
    Await(first);
    const double since = Time().Scaled();
    Await(second);
    return Time().Scaled() - since;
  }

  std::string counts;
  std::string atStops;
};

TEST_F(Anticipation, APatternCountsItsHitsUntilNothingIsLeftToHopeFor) {
  struct Case {
    std::string pattern;
    std::vector<int> stops;
    std::string counts;
  };
  const std::string all = OnAllReels;
  const Case cases[] = {
      {all, {Top, Miss, Low, Miss, Miss}, "2: 1/5@0>1 1/4>2 2/4@2>3 2/3>4 2/2>-1 "},
      {all, {Mid, Mid, Mid, Mid, Mid}, "5: 1/5@1>1 2/5@1>2 3/5@1>3 "},
      {all + ", maxAnticipationHits: 4", {Mid, Mid, Mid, Mid, Mid}, "5: 1/5@1>1 2/5@1>2 3/5@1>3 4/5@1>4 "},
      {all, {Miss, Miss, Miss, Top, Top}, "2: 0/4>1 0/3>2 0/0>-1 "},
      {all, {Miss, Miss, Miss, Miss, Miss}, ""},
      {"anticipationSymbols: [[S], [], [S, C], []], requiredAnticipationHits: 2",
       {Top, Top, Top, Top, Top},
       "2: 1/2@0>2 1/2>2 2/2@0>-1 "},
      {all + ", allPaylinesEligible: true", {Top, Mid, Low, Miss, Miss}, "3: 1/5@0>1 2/5@1>2 3/5@2>3 "},
      {all + ", allPaylinesEligible: true", {Mid, Mid, Top, Top, Top}, "5: 1/5@1>1 2/5@1>2 2/2>-1 "},
      {all + ", eligiblePaylines: [0, 99]", {Top, Mid, Mid, Mid, Miss}, "3: 0/0>-1 "},
  };
  for (const Case& each : cases) {
    OpenWith(each.pattern);
    SpinTo(each.stops);
    Settle();
    EXPECT_EQ(counts, each.counts + "cleared") << each.pattern;
    EXPECT_THAT(each.counts, testing::EndsWith(atStops));
    EXPECT_EQ(std::ranges::count(atStops, '>'), std::ranges::count(counts, '>'));
  }
}

TEST_F(Anticipation, TheWindowOfAResumedGameLeavesNothingForTheFirstSpin) {
  OpenWith(std::string(OnAllReels) + ", allPaylinesEligible: true");
  Reply({Top, Top, Top, Miss, Miss});
  reels->PrepareSpin();
  counts = "";
  SpinTo({Mid, Top, Miss, Miss, Miss});
  Settle();
  EXPECT_EQ(counts, "2: 1/5@1>1 1/1>-1 cleared");
}

TEST_F(Anticipation, FromTheSecondHitEachReelIsAwaitedInLightAndSound) {
  OpenWith(OnAllReels);
  Listen({"Sound_Anticipation", "Sound_AnticipationHit1", "Sound_AnticipationHit2", "Sound_AnticipationHit3"});
  SpinTo({Top, Miss, Low, Miss, Mid});
  EXPECT_LT(SecondsBetween("bounce0", "bounce1"), 0.35);
  EXPECT_EQ(Lit(), ".....");
  EXPECT_THAT(Heard(), ElementsAre(1));
  EXPECT_TRUE(reels->SymbolAt({0, 0})->Owner().Find<ClipPlayer>()->IsPlaying("Symbol_Hit"));

  Await("bounce2");
  EXPECT_EQ(Lit(), "...*.");
  EXPECT_THAT(Heard(), testing::UnorderedElementsAre(0, 2));
  Perform("Tease");
  Advance(0.8);
  EXPECT_EQ(finished, 0);
  Advance(0.1);
  EXPECT_EQ(finished, 1);

  EXPECT_GT(SecondsBetween("bounce3", "bounce4"), 1.4);
  EXPECT_EQ(Lit(), ".....");
  EXPECT_THAT(Heard(), ElementsAre(0, 3));
  Settle();
  EXPECT_EQ(Seen(), "SAE ABC DES ABC ESA");
}

TEST_F(Anticipation, TheSoundFadesOutOnceAllReelsHaveStopped) {
  OpenWith(OnAllReels, "increasedSpinTime: 0.2, anticipationSoundFadeTimeIfPresent: 2, playInSequence: false");
  SpinTo({Top, Top, Miss, Miss, Miss});
  Await("bounce1");
  EXPECT_EQ(Lit(), "..***");
  Settle();
  Advance(0.25);
  EXPECT_NEAR(GameLayerAudio::AllOf(LoadAsset<SoundClip>("Sound_Anticipation")).at(0).Volume(), 0.5, 0.05);
  Advance(0.3);
  EXPECT_FALSE(IsSounding("Sound_Anticipation"));
}

TEST_F(Anticipation, ASlamEndsItForThisSpinOnly) {
  OpenWith(OnAllReels);
  for (int spin = 0; spin < 2; ++spin) {
    SpinTo({Top, Top, Miss, Miss, Miss});
    Await("stop1");
    EXPECT_EQ(Lit(), "..*..");
    reels->Item(2)->SlamToStop();
    EXPECT_EQ(Lit(), ".....");
    EXPECT_FALSE(IsSounding("Sound_Anticipation"));
    EXPECT_LT(SecondsBetween("bounce2", "end"), 1.3);
  }
}

TEST_F(Anticipation, NoReelIsHeldForEverWhenThePatternEndsBeforeTheLastReel) {
  OpenWith(OnAllReels, "onlyAnticipateEligible: false");
  SpinTo({Top, Top, Top, Miss, Miss});
  EXPECT_GT(SecondsBetween("bounce2", "bounce3"), 1.4);
  EXPECT_LT(SecondsBetween("bounce3", "end"), 1.3);

  OpenWith(OnAllReels);
  SpinTo({Top, Top, Top, Miss, Miss});
  EXPECT_LT(SecondsBetween("bounce2", "end"), 1.3);
}

TEST_F(Anticipation, APatternThatEndsLeavesTheReelsOfAnother) {
  OpenWith(OnAllReels, "", R"(
OnThreeReels:
  template: Anticipation
  set: { anticipationPatterns: [{ patternId: Feature, anticipationSymbols: [[S], [S], [S]], requiredAnticipationHits: 3 }] })");
  SpinTo({Top, Top, Miss, Miss, Miss});
  Await("bounce2");
  EXPECT_EQ(Lit(), "...*.");
  const double since = Time().Scaled();
  Await("bounce3");
  EXPECT_GT(Time().Scaled() - since, 1.4);
  Settle();
  EXPECT_EQ(Lit(), ".....");
}

TEST_F(Anticipation, TheSpinSoundBeginsAnewWithEachReelAndEndsInItsTerminator) {
  OpenWith(OnAllReels, "", SpinSound);
  SpinTo({Top, Miss, Top, Miss, Miss});
  Await("stop1");
  EXPECT_EQ(Journal(), "-Rise -Fall");
  Await("stop3");
  EXPECT_EQ(Journal(), "-Fall +Rise -Rise -Fall +Rise");
  reels->Item(4)->SlamToStop();
  EXPECT_EQ(Journal(), "-Rise +Fall");
  Settle();
  EXPECT_EQ(Journal(), "-Fall +Fall") << "With the last reel there is nothing left to wait for.";
}

TEST_F(Anticipation, BothSoundsBeginAnewWithALandingBesideTheAwaitedReel) {
  OpenWith("anticipationSymbols: [[S], [S], [], [], [S]], requiredAnticipationHits: 3", "", SpinSound);
  SpinTo({Top, Top, Miss, Miss, Miss});
  Await("stop2");
  Journal();
  Await("bounce3");
  EXPECT_LT(GameLayerAudio::AllOf(LoadAsset<SoundClip>("Sound_Anticipation")).at(0).Position(), 0.05);
  Await("stop3");
  EXPECT_EQ(Journal(), "-Rise -Fall +Rise");
}

TEST_F(Anticipation, ASpriteSequencePlaysOnTheHitThatItsPlaceInTheListNames) {
  OpenWith(OnAllReels, "", R"(
Shine:
  components:
    - AnticipationSmartSpriteSequence:
        { patternId: Feature, reelContainer: Window, anticipationController: Tease, animateOnStop: true,
          smartAnimations: [{ symbolName: S, sequenceNames: [Shine] }, { symbolName: S, sequenceNames: [~, Shine] }] })");
  const auto shines = [&](SymbolLocation at) {
    return reels->SymbolAt(at)->Owner().Find<SpriteSequencePlayer>()->IsPlaying();
  };
  SpinTo({Top, Low, Miss, Miss, Miss});
  Await("stop1");
  EXPECT_FALSE(shines({0, 0}));
  EXPECT_TRUE(shines({1, 2}));
  Perform("Shine");
  Interrupt("Shine", true);
  EXPECT_FALSE(shines({1, 2}));
  EXPECT_EQ(finished, 1);
}

TEST_F(Anticipation, EveryWindowFramesItsAwaitedReelInLight) {
  for (const std::string window : {"ReelWindow5x3", "ReelWindow5x4", "ReelWindow3x3"}) {
    OpenWith(OnAllReels, "", "", window);
    std::vector<int> stops{Top, Low, Mid, 1, 7};
    stops.resize(reels->ReelCount());
    const Spot seam((Spot(*reels->Item(1)).point + Spot(*reels->Item(2)).point) / 2.f);
    SpinTo(stops);
    Await("bounce0");
    EXPECT_LT(Picture().At(seam).r, 100) << window;
    Await("stop1");
    const Picture picture;
    picture.Save(window);
    EXPECT_GT(picture.At(seam).r, 230) << window;
  }
}

}  // namespace
}  // namespace Pelzo::Games
