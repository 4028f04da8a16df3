#pragma once

#include <map>

#include "bonuses/shared/Labels.h"
#include "engine/flow/forwarders/BetStopsForwarder.h"

namespace Pelzo::Games {

/// Also reads what each hand pays, in line bets. Its node is the whole "machineInfo".
class DunmorePaysForwarder : public BetStopsForwarder {
 public:
  void ForwardData(const INetworkData& machineInfo) override;
  const std::map<std::string, int>& PokerPayTable() const { return pokerPayTable; }

 private:
  std::map<std::string, int> pokerPayTable;
};

/// Writes the coins that each hand pays at the player's bet, and the bet on each line.
class DunmorePaysController : public Component {
 public:
  static void Describe(Description<DunmorePaysController>& d);

 protected:
  void WakeStep() override;

 private:
  void Refresh() const;

  /// By the server's name of the hand.
  Named<Labels> dunmorePays;
  Labels betAmountChiclets;
  Ref<DunmorePaysForwarder> dunmorePaysForwarder;

  int betIndex = 0;
};

}  // namespace Pelzo::Games
