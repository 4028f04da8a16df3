#pragma once

#include <vector>

#include "integration/IGameManager.h"

namespace Pelzo {

class INetworkData;

/// Loads one slot game at a time and stands between the host and that game.
/// The layers below reach it with `Existing<IGameLayer>()`, and take its absence for "no game".
class IGameLayer : public IGameManager {
 public:
  /// Both come with the game's name.
  Event<const std::string&> ErrorLoading;
  Event<const std::string&> FinishedUnloading;
  /// The running game has no way on, so it is to be left. The server still has it as it should be.
  Event<> DeadEndEvent;
  /// The server has played on without the running game, which is to be loaded anew to go on from there.
  Event<> LeftBehindEvent;

  // At most one of these three holds.
  virtual bool Loaded() const = 0;
  virtual bool Loading() const = 0;
  virtual bool Unloading() const = 0;
  /// Known from the start of a load, and so before the game's scenes wake.
  virtual const std::string& LastLoadedGameName() const = 0;
  /// From 0 to 1.
  virtual float LoadProgress() const = 0;
  /// The bytes to download.
  virtual int LoadSize() = 0;

  /// Ends in `FinishedLoading` or `ErrorLoading`. False, without either, while the layer is busy or holds another game;
  /// false after `ErrorLoading` for a game that the catalogue does not list.
  virtual bool Load(const std::string& availableGame) = 0;
  /// The same for the game's bundles alone. The game does not count as loaded afterwards.
  virtual bool Preload(const std::string& availableGame) = 0;
  virtual bool PreloadSharedAssets(const std::string& availableGame) = 0;
  /// Whether the game can start without a download.
  virtual bool AreAssetsAvailable(const std::string& availableGame) const = 0;

  /// Nodes that the running game wants among the parameters of every spin request.
  virtual const std::vector<INetworkData>& AdditionalSpinRequestData() const = 0;
  virtual void SetAdditionalSpinRequestData(std::vector<INetworkData> nodes) = 0;
};

}  // namespace Pelzo
