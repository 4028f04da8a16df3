#pragma once

#include <optional>

#include "engine/flow/data/IDataForwarder.h"

namespace Pelzo::Games {

/// Reads the record of one kind of bonus from each spin that has it. A subclass says only how:
///
///     std::optional<DiceParameters> ExtractData(const INetworkData& spin) override {
///       const INetworkData dice = spin.At("SpinResult.DiceParameters");
///       return dice ? std::optional(DiceParameters{.Rolls = dice.Int("Rolls")}) : std::nullopt;
///     }
template <class Record>
class ParametersForwarder : public Component, public IDataForwarder, public IDataReceived<Record> {
 public:
  void ForwardData(const INetworkData& networkData) override {
    const std::optional<Record> record = ExtractData(networkData);
    if (!record) return;
    currentData = *record;
    this->DataReceived(*record);
  }

  /// The last record, for whoever needs it later than its arrival. Before the first it is all zero.
  const Record& Latest() const { return currentData; }

 protected:
  /// None for a node that says nothing of this bonus.
  virtual std::optional<Record> ExtractData(const INetworkData& node) = 0;

 private:
  Record currentData{};
};

}  // namespace Pelzo::Games
