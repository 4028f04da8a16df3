#include "engine/slot/reels/symbols/SymbolPicture.h"
#include "runtime/animation/ClipPlayer.h"
#include "tests/engine/slot/reels/ReelStage.h"
#include "tests/support/Picture.h"

namespace Pelzo::Games {
namespace {

class OneReel : public ReelStage {
 protected:
  Reel& TheReel() { return *reels->Item(0); }

  void Load(const std::string& strip, int stop, SpinDirection direction) {
    std::vector<std::string> names;
    for (const char letter : strip) names.emplace_back(1, letter);
    TheReel().Initialize(At<SymbolPool>("Window/SymbolPool"), TheReel().ReelHeight(), names, stop, direction);
  }

  static std::string NameOn(const Object& mountPoint) {
    return mountPoint.ChildCount() ? mountPoint.Child(0).Name() : ".";
  }
  std::vector<Object*> MountPoints() { return TheReel().Owner().FindChild("Opening/Ring")->Children(); }

  /// The whole ring from the top, wherever it stands.
  std::string Column() {
    std::vector<Object*> mounts = MountPoints();
    std::ranges::sort(mounts, std::greater(), [](Object* mount) { return mount->GetTransform().position.y; });
    std::string column;
    for (Object* mount : mounts) column += NameOn(*mount);
    return column;
  }

  /// Steps one frame, and says whether every symbol that was well inside the window has only moved on with the ring.
  bool StepWithoutFlicker() {
    struct Sighting {
      Object* mountPoint;
      std::string name;
    };
    std::vector<Sighting> sightings;
    for (Object* mount : MountPoints()) {
      if (std::abs(mount->GetTransform().position.y) < 228) sightings.push_back({mount, NameOn(*mount)});
    }
    Step();
    return TheReel().HasLanded() ||
           std::ranges::all_of(sightings, [&](const Sighting& was) { return NameOn(*was.mountPoint) == was.name; });
  }

  static std::string Names(const SymbolColumn& column) {
    std::string names;
    for (const Ref<Symbol>& symbol : column) names += symbol ? symbol->SymbolName() : ".";
    return names;
  }
};

TEST_F(OneReel, ItLandsOnEveryStopOfAnyStripInBothDirectionsAndNoSymbolChangesInSight) {
  Open({.window = "ReelWindow5x4", .set = "Reel0.windAnimation: ~, Reel0.backwardsWindAnimation: ~"});
  for (const std::string strip : {"A", "ABCDE", "ABCDESBDA", "ABCDESAEDCBS", "A.B.C.D.E.S.A."}) {
    for (const SpinDirection direction : {SpinDirection::FORWARD, SpinDirection::BACKWARD}) {
      for (int stop = 0; stop < std::ssize(strip); ++stop) {
        SCOPED_TRACE(fmt::format("{} to {}, direction {}", strip, stop, int(direction)));
        Load(strip, stop * 5 + 1, direction);
        TheReel().Spin(1);
        Step(3 + stop);
        TheReel().SetReelStop(stop);
        TheReel().SpinToStop();
        for (int frame = 0; frame < 17 && !TheReel().HasLanded(); ++frame) ASSERT_TRUE(StepWithoutFlicker());
        ASSERT_TRUE(TheReel().HasLanded());
        Advance(0.35);

        const std::string endless = strip + strip + strip + strip + strip + strip + strip;
        EXPECT_EQ(Seen(0), endless.substr(stop, 4));
        EXPECT_EQ(Names(TheReel().DisplayingSymbolsWithHalfStops()), endless.substr(strip.size() + stop - 1, 6));
      }
    }
  }
}

TEST_F(OneReel, TheSymbolsThatFallIntoTheWindowAreThoseThatItLandsOn) {
  for (const std::string direction : {"FORWARD", "BACKWARD"}) {
    Open({.set = "spinDirection: " + direction});
    SpinTo({2, 0, 0, 0, 0});
    std::string column;
    ASSERT_TRUE(AdvanceUntil([&] {
      if (Has(TheReel().State(), ReelState::Bouncing)) return true;
      column = Column();
      return false;
    }));
    // One step is left to go.
    EXPECT_EQ(direction == "FORWARD" ? column.substr(0, 4) : column.substr(1),
              direction == "FORWARD" ? "CDES" : "BCDE");
  }
}

TEST_F(OneReel, SymbolsAndEmptyPlacesGoOnTakingTurnsThroughASplice) {
  Open({.set = "Reel0.windAnimation: ~, Reel0.backwardsWindAnimation: ~"});
  for (const SpinDirection direction : {SpinDirection::FORWARD, SpinDirection::BACKWARD}) {
    for (const int stop : {4, 5}) {
      Load("A.B.C.D.E.S.", 0, direction);
      TheReel().Spin(1);
      TheReel().SetReelStop(stop);
      TheReel().SpinToStop();
      while (Step(), !TheReel().HasLanded()) {
        ASSERT_THAT(Column(), testing::MatchesRegex(R"(\.?([A-S]\.)*[A-S]?)")) << stop << " " << int(direction);
      }
    }
  }
}

TEST_F(OneReel, AReelThatIsHeldInMidSpliceRunsOnSmoothlyUntilItIsLetGo) {
  for (const std::string direction : {"FORWARD", "BACKWARD"}) {
    Open({.set = "spinDirection: " + direction});
    SpinTo({7, 0, 0, 0, 0});
    ASSERT_TRUE(AdvanceUntil([&] { return Has(TheReel().State(), ReelState::Splicing); }));
    reels->SpinForever(true, 0);
    for (int frame = 0; frame < 20; ++frame) {
      const std::string before = Column();
      Step();
      const std::string moved =
          direction == "FORWARD" ? Column()[0] + before.substr(0, 4) : before.substr(1) + Column()[4];
      ASSERT_THAT(Column(), testing::AnyOf(before, moved));
    }
    EXPECT_EQ(TheReel().State(), ReelState::Spinning | ReelState::SpinForever);
    Await("stop4");
    reels->SpinForever(false, 0);
    Settle();
    EXPECT_EQ(Seen(0), "EDC");
    EXPECT_FALSE(TheReel().SpinForever(true));
  }
}

TEST_F(OneReel, ItWindsUpAgainstItsDirectionBlursOnlyWhileFastAndBouncesPastItsStop) {
  for (const auto& [direction, down] : {std::pair("FORWARD", -1.f), std::pair("BACKWARD", 1.f)}) {
    Open({.set = std::string("spinDirection: ") + direction});
    const Vec3& ring = TheReel().Owner().FindChild("Opening/Ring")->GetTransform().position;
    const auto blur = [&] { return TheReel().Owner().FindInChildren<SymbolPicture>()->blur; };
    SpinTo({1, 2, 3, 4, 5});
    Advance(0.15);
    EXPECT_LT(ring.y * down, -20);
    EXPECT_EQ(blur(), 0);
    Advance(0.3);
    EXPECT_EQ(blur(), 1);
    Await("bounce0");
    Advance(0.07);
    EXPECT_GT(ring.y * down, 20);
    EXPECT_EQ(blur(), 0);
    Settle();
    EXPECT_EQ(Seen(), "BCD CDE DES ESA SAE");
  }
}

TEST_F(OneReel, AShiftedRingShowsTheSameStop) {
  Open({.set =
            "Reel0.symbolMountStopIndex: 3, Reel0.reelOffset: -2, Reel1.symbolMountStopIndex: 0, Reel1.reelOffset: 1"});
  for (const int stop : {0, 1, 11}) {
    SpinTo({stop, stop, stop, 0, 0});
    Settle();
    for (const int reel : {0, 1}) {
      EXPECT_EQ(Seen(reel), Seen(2));
      EXPECT_EQ(Names(reels->Item(reel)->DisplayingSymbols()), Seen(2));
    }
  }
}

TEST_F(OneReel, SpinningMakesNoMoreSymbolsThanCanShowAtOnceAndNoneComesBackHalfwayThroughAClip) {
  Open({.window = "ReelWindow3x3"});
  Symbol& symbol = *reels->SymbolAt({0, 2});
  symbol.Owner().Find<ClipPlayer>()->Play("Symbol_BigHit");
  SpinTo({3, 3, 3});
  Settle();
  EXPECT_EQ(symbol.GetTransform().scale, Vec3(1));

  for (int spin = 0; spin < 4; ++spin) {
    SpinTo({spin, 2 * spin, 3 * spin});
    Settle();
  }
  // No name is on more than three of a reel's five places, and the six originals count too.
  EXPECT_LE(scene->FindAllInChildren<Symbol>().size(), 3u * 3 * 6 + 6);
}

TEST_F(OneReel, NothingOfASpinningReelShowsOutsideTheWindow) {
  Open({});
  const Rect atRest = Picture().DrawnArea();
  SpinTo({1, 2, 3, 4, 5});
  Advance(0.6);
  EXPECT_EQ(Picture().DrawnArea(), atRest);
}

}  // namespace
}  // namespace Pelzo::Games
