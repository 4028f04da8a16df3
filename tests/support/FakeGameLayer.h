#pragma once

#include "host/network/messages/INetworkData.h"
#include "integration/IGameLayer.h"

namespace Pelzo {

/// A game layer that loads any game at once: `App().Provide<IGameLayer, FakeGameLayer>().Load("Dice")`.
class FakeGameLayer : public IGameLayer {
 public:
  bool Loaded() const override { return !game.empty(); }
  bool Loading() const override { return false; }
  bool Unloading() const override { return false; }
  bool HasFinishedLoading() const override { return Loaded(); }
  std::string GameName() const override { return game; }
  const std::string& LastLoadedGameName() const override { return game; }
  float LoadProgress() const override { return Loaded(); }
  int LoadSize() override { return 0; }
  bool AreAssetsAvailable(const std::string&) const override { return true; }
  const std::vector<INetworkData>& AdditionalSpinRequestData() const override { return spinData; }
  void SetAdditionalSpinRequestData(std::vector<INetworkData> nodes) override { spinData = std::move(nodes); }

  bool Load(const std::string& name) override { return Preload(game = name); }
  bool Preload(const std::string& name) override { return FinishedLoading(name), true; }
  bool PreloadSharedAssets(const std::string&) override { return false; }
  bool Unload() override { return FinishedUnloading(std::exchange(game, {})), true; }

  bool PerformPlay() override { return Loaded(); }
  bool HideEligibleWins() override { return Loaded(); }
  bool ShowEligibleWins() override { return true; }
  bool PrepareTransition(bool) override { return false; }

 private:
  std::string game;
  std::vector<INetworkData> spinData;
};

}  // namespace Pelzo
