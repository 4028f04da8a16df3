#pragma once

#include "cabinet/GameLayer.h"
#include "host/network/messages/INetworkData.h"
#include "runtime/content/Scenes.h"
#include "tests/support/TestContent.h"

namespace Pelzo {

/// The controller of a scene, which only registers.
struct FakeScene : Component, ISceneController {
  bool PerformPlay() override { return true; }
  bool HideEligibleWins() override { return true; }
  bool ShowEligibleWins() override { return true; }
  void UpdateData(const INetworkData&) override {}
  void StartStep() override { GameLayer::LayerFunctionality().RegisterLoadingScene(*this, Owner().Name()); }
};

/// A game of the scenes "BaseGame" and "Bonus" that loads and unloads as a real one does.
struct FakeGame : Component, IGameController {
  static void Describe(Description<FakeGame>& d) { d.Field("title", &FakeGame::title); }

  /// A catalogue with the games "Dice" and "Gems", and their bundles. "Hollow" is listed but has no scenes, and
  /// `dice` may take the place of those of "Dice".
  static BundleTexts Content(const std::string& dice = "") {
    const auto scenes = [](std::string_view title) {
      return fmt::format(
          "BaseGame: !Scene {{ components: [FakeGame: {{ title: {} }}, FakeScene] }}\n"
          "Bonus: !Scene {{ components: [FakeScene] }}",
          title);
    };
    return {{"application_appsettings",
             "AvailableGames: !AvailableGames { universalBundles: [engine], games: "
             "[{ workingName: Dice, bundles: [dice] }, { workingName: Gems, bundles: [gems] }, "
             "{ workingName: Hollow }] }"},
            {"engine", ""},
            {"dice", dice.empty() ? scenes("dice") : dice},
            {"gems", scenes("gems")},
            {"casino_games_lobby_dice", ""},
            {"casino_games_lobby_gems", ""}};
  }

  std::string title;
  std::string name;
  int plays = 0;
  std::vector<INetworkData> ownSpins;

  bool PerformPlay() override { return ++plays; }
  bool HideEligibleWins() override { return true; }
  bool ShowEligibleWins() override { return false; }
  bool HasFinishedLoading() const override { return true; }
  std::string GameName() const override { return name; }
  bool PrepareTransition(bool) override { return true; }
  void CreateSpinRequest(const INetworkData& powerHitData) override { ownSpins.push_back(powerHitData); }

  bool RegisterGameScenes(const GameScenes& scenes) override {
    After(0, [this] { FinishedLoading(name); });
    return scenes.contains("BaseGame") && scenes.contains("Bonus");
  }
  bool Unload() override {
    Scenes::Instance().Unload("BaseGame");
    Scenes::Instance().Unload("Bonus");
    return true;
  }
  void WakeStep() override {
    name = GameLayer::LayerFunctionality().LastLoadedGameName();
    GameLayer::LayerFunctionality().RegisterLoadingGame(*this, 2);
    Scenes::Instance().Load("Bonus", {title});
  }
};

inline const bool fakeGameIsRegistered =
    ClassInfo::Register(ClassOf<FakeScene>()) && ClassInfo::Register(ClassOf<FakeGame>());

}  // namespace Pelzo
