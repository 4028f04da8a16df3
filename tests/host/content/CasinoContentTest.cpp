#include "host/content/AvailableGames.h"
#include "host/content/CasinoAssetBundles.h"
#include "runtime/core/UiRect.h"
#include "tests/host/content/DeliveryStage.h"

namespace Pelzo {
namespace {

using namespace CasinoAssetBundles;
using testing::ElementsAre;
using testing::IsEmpty;

class CasinoContent : public DeliveryStage {
 protected:
  CasinoContent() {
    WriteBundles(served, {{"popups", "Notice: { rect: { size: [4, 2] } }\nBare:"}, {AvailableGames::BundleName, R"(
AvailableGames: !AvailableGames
  universalBundles: [all]
  gameBundleGroups:
    - { groupName: reels, bundles: [replaced] }
    - { groupName: reels, bundles: [strips, all] }
  games:
    - { workingName: GoldFalls, bundles: [falls], bundleGroups: [unknown, reels] }
    - { workingName: Dice, mainScene: Table }
)"}});
  }

  void ReadyHandler() { heard.push_back("ready"); }
  void InitCatalogue() { AvailableGames::Init({this, &CasinoContent::ReadyHandler}); }
};

TEST_F(CasinoContent, TheCatalogueListsNothingUntilItHasCome) {
  ASSERT_TRUE(Start());
  InitCatalogue();
  InitCatalogue();
  EXPECT_FALSE(AvailableGames::IsSupported("Dice"));
  EXPECT_THAT(GetAllGameAssetBundleIds(), IsEmpty());
  EXPECT_THAT(Hear(), ElementsAre("ready"));

  EXPECT_THAT(GetAllGameAssetBundleIds(), ElementsAre("casino_games_lobby_goldfalls", "casino_games_lobby_dice"));
  EXPECT_THAT(AvailableGames::TryGet("GoldFalls")->AssetBundles(), ElementsAre("all", "falls", "strips", "all"));
  EXPECT_EQ(AvailableGames::TryGet("GoldFalls")->MainScene(), "BaseGame");
  EXPECT_EQ(AvailableGames::TryGet("Dice")->MainScene(), "Table");
  EXPECT_FALSE(AvailableGames::IsSupported("dice"));
  InitCatalogue();
  EXPECT_THAT(heard, ElementsAre("ready"));
}

TEST_F(CasinoContent, TheCatalogueMakesThreeAttemptsInEachSeries) {
  ASSERT_TRUE(Start());
  server.script.Miss(AvailableGames::BundleName, 8);
  AvailableGames::Error() += [this] {
    heard.push_back(fmt::format("error after {}", Gets(AvailableGames::BundleName)));
    AvailableGames::Init();
  };
  InitCatalogue();
  ASSERT_TRUE(AdvanceUntil([] { return AvailableGames::Status() == AvailableGamesStatus::Error; }));
  EXPECT_THAT(Hear(), ElementsAre("error after 3"));
  EXPECT_EQ(Gets(AvailableGames::BundleName), 6);

  AvailableGames::Init();
  EXPECT_THAT(Hear(), ElementsAre("ready"));
}

TEST_F(CasinoContent, AWorkingNameThatRepeatsIsAMistake) {
  EXPECT_THROW(Author("Games: !AvailableGames { games: [{ workingName: A }, { workingName: A }] }"), ContentError);
}

TEST_F(CasinoContent, ATemplateComesOnlyFromALoadedBundleThatHasIt) {
  ASSERT_TRUE(Start());
  EXPECT_FALSE(LoadTemplateFromBundle("nowhere", "Notice"));
  EXPECT_TRUE(TookError("content of AssetBundle: nowhere, with status: AssetBundleStatus.Unknown"));
  Manager::LoadAssetBundle("popups", Note());
  EXPECT_FALSE(LoadTemplateFromBundle("popups", "Notice"));
  EXPECT_TRUE(TookError("with status: AssetBundleStatus.Loading"));
  EXPECT_FALSE(LoadFontFromBundle("Lato-Heavy SDF"));
  EXPECT_TRUE(TookError("AssetBundle that has not been loaded: casino_shared_fonts"));

  Hear();
  EXPECT_FALSE(LoadTemplateFromBundle("popups", "Other"));
  EXPECT_TRUE(TookError("Template: Other not found in AssetBundle: popups"));
  EXPECT_FALSE(LoadTemplateFromBundle<UiRect>("popups", "Bare"));
  EXPECT_TRUE(TookError("Template: Bare does not contain a component of type: UiRect"));
  EXPECT_TRUE(LoadTemplateFromBundle("popups", "Bare"));
  EXPECT_EQ(LoadTemplateFromBundle<UiRect>("popups", "Notice").Instantiate(nullptr).size, Vec2(4, 2));
}

TEST_F(CasinoContent, TheBuiltContentHasAllThatAStartAsksFor) {
  server.SetContentFolder(BuiltContentFolder());
  ASSERT_TRUE(Start());
  InitCatalogue();
  Hear();
  std::vector<std::string> paths = CoreAssetBundleIds();
  std::ranges::copy(GetAllGameAssetBundleIds(), back_inserter(paths));
  paths.insert(paths.end(), {Carousel, "progressives"});
  Manager::LoadAssetBundleGroup("start", paths, Note());
  Hear();
  for (const std::string& path : paths) EXPECT_EQ(StatusOf(path), Loaded) << path;
  for (const char* font : {"Prompt-Medium-CoinBalance SDF", "Lato-Heavy SDF", "Prompt-SemiBold SDF"}) {
    EXPECT_TRUE(LoadFontFromBundle(font));
  }
  EXPECT_TRUE(LoadFontSpriteFromBundle("TextSprite_Coin"));
}

}  // namespace
}  // namespace Pelzo
