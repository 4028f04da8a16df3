#include "host/content/AssetBundleManager.h"
#include "host/content/AvailableGames.h"
#include "host/network/link/NetworkManager.h"
#include "host/network/messages/NetworkData.h"
#include "tests/cabinet/FakeGame.h"
#include "tests/support/sandbox/SandboxStage.h"

namespace Pelzo {
namespace {

using Reports = std::vector<std::string>;

class Games : public SandboxStage {
 protected:
  virtual BundleTexts Content() const { return FakeGame::Content(); }

  void SetUp() override {
    WriteBundles(scratch / "content", Content());
    server.SetContentFolder(scratch / "content");
    NetworkManager::Instance().Init();
    AvailableGames::Init({});
    ASSERT_TRUE(AdvanceUntil(AvailableGames::IsReady));
    layer.FinishedLoading += [this](const std::string& name) { reports.push_back("loaded " + name); };
    layer.ErrorLoading += [this](const std::string& name) { reports.push_back("failed " + name); };
    layer.FinishedUnloading += [this](const std::string& name) { reports.push_back("unloaded " + name); };
  }

  /// What the layer has reported by the time it is no longer busy.
  Reports Settled() {
    EXPECT_TRUE(AdvanceUntil([&] { return !layer.Loading() && !layer.Unloading(); }));
    return std::exchange(reports, {});
  }
  FakeGame& Play(const std::string& name) {
    EXPECT_TRUE(layer.Load(name));
    EXPECT_EQ(Settled(), Reports{"loaded " + name});
    return *Ref(App().GetWorld().FindFirst<FakeGame>());
  }

  GameLayer& layer = GameLayer::LayerFunctionality();
  Reports reports;
};

TEST_F(Games, AGameCountsAsLoadedOnceAllItsScenesHaveRegistered) {
  EXPECT_FALSE(layer.AreAssetsAvailable("Dice"));
  ASSERT_TRUE(layer.Load("Dice"));
  std::vector<float> progress;
  EXPECT_TRUE(AdvanceUntil([&] { return progress.push_back(layer.LoadProgress()), layer.Loaded(); }));
  EXPECT_TRUE(std::ranges::is_sorted(progress));
  EXPECT_THAT(progress, testing::Contains(testing::FloatEq(0.975f)));
  EXPECT_EQ(progress.back(), 1);
  EXPECT_GT(layer.LoadSize(), 0);
  EXPECT_EQ(layer.GameName(), "Dice");
  EXPECT_TRUE(layer.AreAssetsAvailable("Dice"));
  EXPECT_EQ(reports, Reports{"loaded Dice"});
}

TEST_F(Games, ABusyOrOccupiedLayerRefusesWithoutAWord) {
  ASSERT_TRUE(layer.Load("Dice"));
  EXPECT_FALSE(layer.Preload("Gems"));
  EXPECT_FALSE(layer.Unload());
  EXPECT_EQ(Settled(), Reports{"loaded Dice"});
  EXPECT_TRUE(layer.Loaded());

  EXPECT_FALSE(layer.Load("Gems"));
  EXPECT_TRUE(layer.Load("Dice"));
  EXPECT_TRUE(layer.Unload());
  EXPECT_FALSE(layer.Load("Gems"));
  EXPECT_EQ(Settled(), (Reports{"loaded Dice", "unloaded Dice"}));
  EXPECT_EQ(App().GetWorld().FindFirst<FakeScene>(), nullptr);

  EXPECT_FALSE(layer.Load("Unlisted"));
  EXPECT_EQ(Settled(), Reports{"failed Unlisted"});
}

TEST_F(Games, TheNextGameKeepsTheSharedBundlesAndFindsItsOwnMainScene) {
  Play("Dice");
  layer.Unload();
  Settled();
  EXPECT_EQ(Play("Gems").title, "gems");
  EXPECT_EQ(std::ranges::count(server.received.gets, "engine"), 1);
  EXPECT_EQ(AssetBundleManager::GetAssetBundleStatus("dice"), AssetBundleStatus::Cached);
}

TEST_F(Games, APreloadFetchesNoScenesAndSparesTheLoadItsDownload) {
  ASSERT_TRUE(layer.Preload("Dice"));
  EXPECT_EQ(Settled(), Reports{"loaded Dice"});
  Step(5);
  EXPECT_FALSE(layer.Loaded());
  EXPECT_EQ(Scenes::Instance().Find("BaseGame"), nullptr);
  server.received.Clear();
  ASSERT_TRUE(layer.Load("Dice"));
  std::set<float> progress;
  EXPECT_TRUE(AdvanceUntil([&] { return progress.insert(layer.LoadProgress()), layer.Loaded(); }));
  EXPECT_THAT(progress, testing::ElementsAre(0, 0.5, 1));
  EXPECT_EQ(server.received.gets, Reports{});
}

TEST_F(Games, AFailedDownloadIsForgottenSoThatTheNextTryDownloadsAgain) {
  server.script.Miss("dice", Sandbox::Script::Always);
  ASSERT_TRUE(layer.Load("Dice"));
  EXPECT_EQ(Settled(), (Reports{"unloaded Dice", "failed Dice"}));
  EXPECT_TRUE(TookError("ERROR LOADING Dice"));
  EXPECT_EQ(AssetBundleManager::GetAssetBundleStatus("engine"), AssetBundleStatus::Cached);
  server.script.Clear();
  Play("Dice");
}

TEST_F(Games, AGameWithoutItsMainSceneFailsAndLeavesTheLayerFree) {
  ASSERT_TRUE(layer.Load("Hollow"));
  EXPECT_EQ(Settled(), (Reports{"unloaded Hollow", "failed Hollow"}));
  EXPECT_TRUE(TookError("BaseGame"));
  EXPECT_TRUE(TookError("ERROR LOADING Hollow"));
  Play("Dice");
}

/// With the scenes of "Dice".
class BrokenGames : public Games, public testing::WithParamInterface<const char*> {
  BundleTexts Content() const override { return FakeGame::Content(GetParam()); }
};

TEST_P(BrokenGames, FailTheirLoadAndLeaveNoSceneBehind) {
  ASSERT_TRUE(layer.Load("Dice"));
  EXPECT_EQ(Settled(), (Reports{"unloaded Dice", "failed Dice"}));
  EXPECT_TRUE(TookError("ERROR LOADING Dice"));
  errors.clear();
  EXPECT_THAT(Scenes::Instance().Names(), testing::IsEmpty());
  Play("Gems");
}

INSTANTIATE_TEST_SUITE_P(
    , BrokenGames,
    testing::Values(
        // No game controller.
        "BaseGame: !Scene { components: [FakeScene] }",
        // A further scene without its controller.
        "BaseGame: !Scene { components: [FakeGame: { title: dice }, FakeScene] }\nBonus: !Scene {}",
        // A scene that registers under a name which the game refuses.
        "BaseGame: !Scene { components: [FakeGame: { title: dice }, FakeScene] }\n"
        "Bonus: !Scene { children: { Stranger: { components: [FakeScene] } } }"));

TEST_F(Games, WhatAGameAddsToItsSpinRequestsGoesWithIt) {
  Play("Dice");
  layer.AppendAdditionalRequestData({IntData("level", 2)});
  layer.Unload();
  EXPECT_THAT(layer.AdditionalSpinRequestData(), testing::IsEmpty());
}

TEST_F(Games, PlayEventsAreRelayedExceptDuringASceneChange) {
  EXPECT_FALSE(layer.PerformPlay());
  EXPECT_TRUE(layer.ShowEligibleWins());
  FakeGame& game = Play("Dice");
  layer.PlayElementFinished += [&](int element) { reports.push_back(std::to_string(element)); };
  game.PlayElementFinished(1);
  game.BeginChangeScenes("BaseGame", "Bonus");
  game.PlayElementFinished(2);
  game.FinishedChangeScenes("Bonus");
  game.FinishedChangeScenes("Bonus");
  game.PlayElementFinished(3);
  layer.RequestSpin(IntData("state", 1));
  EXPECT_TRUE(layer.PerformPlay());
  layer.Unload();
  game.PlayElementFinished(4);
  EXPECT_EQ(reports, (Reports{"1", "3"}));
  EXPECT_EQ(game.ownSpins.size(), 1u);
  EXPECT_EQ(game.plays, 1);
}

}  // namespace
}  // namespace Pelzo
