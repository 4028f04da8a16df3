#pragma once

#include "engine/flow/data/IDataForwarder.h"

namespace Pelzo::Games {

/// The card of each die, row by row, as the server numbers them.
using PokerWindow = std::vector<std::vector<int>>;

/// Reads the cards of a roll. Its node is a spin.
class DunmoreWindowForwarder : public Component, public IDataForwarder {
 public:
  static void Describe(Description<DunmoreWindowForwarder>& d);

  Event<const PokerWindow&> PokerWindowChanged;

  void ForwardData(const INetworkData& spin) override;

 private:
  /// The dice of each row.
  std::vector<int> pokerWindowDimensions;
};

}  // namespace Pelzo::Games
