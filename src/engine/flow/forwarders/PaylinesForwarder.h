#pragma once

#include "engine/flow/data/IDataForwarder.h"

namespace Pelzo::Games {

/// For each payline, its row on each reel, as the server sent them.
using PaylinePatterns = std::vector<std::vector<int>>;

class IPaylinesForwarder : public IDataForwarder {
 public:
  /// Also raised when the new patterns could not be read, with those held before: at first none.
  Event<const PaylinePatterns&> PaylinesChanged;
};

/// Reads the "Paylines" of a scene's part of the machine's info.
class PaylinesForwarder : public Component, public IPaylinesForwarder {
 public:
  void ForwardData(const INetworkData& networkData) override;

  const PaylinePatterns& Patterns() const { return paylinePatterns; }

 protected:
  /// Takes all of the patterns or none.
  virtual bool ExtractPaylineData(const INetworkData& paylines);
  virtual void InvokePaylinesChanged() { PaylinesChanged(paylinePatterns); }

  PaylinePatterns paylinePatterns;
};

}  // namespace Pelzo::Games
