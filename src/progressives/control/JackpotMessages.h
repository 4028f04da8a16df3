#pragma once

#include <vector>

#include "host/network/messages/INetworkData.h"
#include "integration/ProgressiveTypes.h"

namespace Pelzo {

/// One level of one game, as a message of either layout tells of it.
struct JackpotLevel {
  std::string game;
  std::string name;
  ProgressiveTriggerType trigger = ProgressiveTriggerType::GameTriggered;
  ProgressiveRollupType rollup = ProgressiveRollupType::Unknown;
  /// It can be won only from the game's minimum bet stop up.
  bool overlay = false;
  /// Its record in the message, with the amounts.
  INetworkData record;

  int IdentifierAt(int betStop) const { return GetProgressiveIdentifier(game, name, trigger, betStop); }
};

/// The levels of an update's "currentState".
std::vector<JackpotLevel> ReadJackpotValues(const INetworkData& currentState);

/// The levels in the "data" of a jackpot that somebody has won.
std::vector<JackpotLevel> ReadJackpotsWon(const INetworkData& data);

}  // namespace Pelzo
