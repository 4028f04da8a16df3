#pragma once

#include "bonuses/shared/ParametersForwarder.h"
#include "engine/slot/dash/IBonusParameters.h"

namespace Pelzo::Games {

/// How a run of free games stands, as the server counts it.
struct IFreeGamesParameters : IBonusParameters {
  /// Retriggers included.
  int FreeGamesAwarded = 0;
  int FreeGamesUsed = 0;
  /// 0 with the last game.
  int FreeGamesRemaining = 0;
  /// By a retrigger on this spin.
  int AdditionalFreeGamesAwarded = 0;
  /// 0 when no limit is known.
  int MaxFreeGames = 0;

  bool operator==(const IFreeGamesParameters&) const = default;
};

class FreeGamesParametersForwarder : public ParametersForwarder<IFreeGamesParameters> {
 protected:
  std::optional<IFreeGamesParameters> ExtractData(const INetworkData& spin) override;

 private:
  int savedMaxFreeGames = 0;
};

/// Also reports each free game's multiplier, ahead of its parameters.
class MultiplierForwarder : public FreeGamesParametersForwarder {
 public:
  Event<int> MultiplierRecieved;

  void ForwardData(const INetworkData& spin) override;
};

}  // namespace Pelzo::Games
