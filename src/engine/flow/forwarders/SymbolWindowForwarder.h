#pragma once

#include "engine/flow/data/IDataForwarder.h"

namespace Pelzo::Games {

/// For each reel, the names of the symbols along its strip.
using ReelStrips = std::vector<std::vector<std::string>>;
/// For each reel, the names of the symbols in its rows, top first.
using SymbolWindow = std::vector<std::vector<std::string>>;

class ISymbolWindowForwarder : public IDataForwarder {
 public:
  Event<const ReelStrips&> ReelStripsChanged;
  /// With whether it follows new strips, and not new stops. It is raised when the reply comes, before the reels land.
  Event<const SymbolWindow&, bool> SymbolWindowChanged;
};

/// Works out what the window will show, from the strips in a scene's part of the machine's info and a spin's stops.
class SymbolWindowForwarder : public Component, public ISymbolWindowForwarder {
 public:
  static void Describe(Description<SymbolWindowForwarder>& d);

  void ForwardData(const INetworkData& networkData) override;

 protected:
  virtual void ExtractReelStops(const INetworkData& reelStopsArray);
  virtual void ExtractReelStrips(const INetworkData& reelStripsArray);
  virtual void InvokeReelStripsChanged();
  /// Raises nothing until there are stops and strips for the same number of reels.
  virtual void InvokeSymbolWindowChanged(bool reelStripsChanged);

  /// The rows of each reel.
  std::vector<int> symbolWindowDimensions{3, 3, 3};
  std::vector<int> reelStops;
  ReelStrips reelStrips;

 private:
  std::vector<std::string> ColumnOf(std::size_t reel) const;
};

}  // namespace Pelzo::Games
