#include <fmt/ranges.h>

#include "runtime/animation/Animator.h"
#include "runtime/text/Label.h"
#include "tests/casino/lobby/carousel/CarouselStage.h"
#include "tests/support/FakeGameLayer.h"

namespace Pelzo::Casino {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct GameTile : CarouselStage {
  /// The bodies and signs that are on.
  std::string Looks(std::string_view id = "Dice") const {
    Texts parts = NamesBelow(Tile(id), true);
    std::erase_if(parts, [](const std::string& part) { return part == "Glow" || part == "Window"; });
    return fmt::format("{}", fmt::join(parts, " "));
  }
  bool Plays(std::string_view path, const char* state) const { return Tile(path).Find<Animator>()->IsIn(state); }

  const Json locked = {{"state", "Locked"}, {"unlockLevel", 12}};
};

TEST_F(GameTile, ShowsTheStateThatTheServerTells) {
  App().Provide<IGameLayer, FakeGameLayer>();
  const auto party = [](Json data, std::int64_t expiry) {
    data.update({{"tournamentType", "CoinburstPartyQT"}, {"tournamentExpiry", expiry}});
    return data;
  };
  const Json playable = {{"state", "Playable"}};
  const std::pair<Json, std::string> cases[] = {
      {playable, "Playable"},
      {{{"state", "Playable"}, {"isOpen", true}}, "Playable Sash"},
      {{{"state", "Locked"}, {"isOpen", true}}, "Locked Lock"},
      {{{"state", "Retired"}}, "Locked Lock"},
      {party(playable, Start), "Playable"},
      {party(playable, Start + 60'000), "Playable Party"},
      {party(locked, Start + 60'000), "Locked Party Lock"},
  };
  for (const auto& [data, looks] : cases) {
    Open({Game("Dice", data)});
    EXPECT_EQ(Looks(), looks) << data;
  }
  EXPECT_THAT(NamesBelow(Tile("Dice/Party"), true), ElementsAre("Waiting"));
  Advance(60);
  EXPECT_EQ(Looks(), "Locked Lock");
  Deliver("TournamentCarouselUpdate", R"({"machines": ["Unknown", "Dice"]})");
  EXPECT_EQ(Looks(), "Locked Party Lock");
}

TEST_F(GameTile, ShakesItsLockUntilItIsUnlocked) {
  Open({Game("Dice", locked, "Carousel_JackpotGame")});
  EXPECT_EQ(Tile("Dice/Lock/Level/Number").Find<Label>()->Text(), "12");
  EXPECT_TRUE(Plays("Dice/Jackpot", "Disabled"));
  Tap(Tile("Dice"));
  EXPECT_TRUE(Plays("Dice/Lock", "Shake"));
  EXPECT_THAT(TakeSelected(), ElementsAre("Dice"));
  EXPECT_THAT(TakeAsked(), IsEmpty());

  Deliver("GameUnlocked", R"({"machineId": "Dice"})");
  EXPECT_TRUE(Plays("Dice/Lock", "Unlock"));
  Advance(2);
  Deliver("GameUnlocked", R"({"machineId": "Dice"})");
  EXPECT_EQ(Looks(), "Playable Download Jackpot");
  EXPECT_TRUE(Plays("Dice/Jackpot", "Enabled"));
  Tap(Tile("Dice"));
  EXPECT_THAT(TakeAsked(), ElementsAre("launch Dice"));
}

TEST_F(GameTile, LosesItsLockThoughItLeavesTheViewWhileThatOpens) {
  auto slots = Teasers(10);
  slots[0] = Game("Dice", locked);
  Open(slots);
  Deliver("GameUnlocked", R"({"machineId": "Dice"})");
  for (const char* id : {"9", "Dice"}) {
    controller.ScrollTo(id);
    Advance(3);
  }
  EXPECT_EQ(Looks(), "Playable Download");
}

TEST_F(GameTile, ShowsALaunchAndCountsAsDownloadedOnlyOnceThatSucceeds) {
  Open({Game("Gems"), Game("Dice")});
  Tap(Tile("Dice"));
  Settle();
  EXPECT_EQ(Looks(), "Playable Loading");
  controller.ShowGameLoadProgress("Dice", 0.5f);
  EXPECT_NEAR(XOf("Dice/Loading/Bar/Channel/Fill") - XOf("Dice"), -97, 0.1);
  lobby.Games.HandleGameLoadError();
  EXPECT_EQ(Looks(), "Playable Download");

  Answer();
  Tap(Tile("Dice"));
  host.GameLoaded("Dice");
  Deliver("machine/exit");
  EXPECT_EQ(Looks(), "Playable");
  EXPECT_EQ(Looks("Gems"), "Playable Download");
}

}  // namespace
}  // namespace Pelzo::Casino
