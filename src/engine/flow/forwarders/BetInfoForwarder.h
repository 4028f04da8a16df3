#pragma once

#include "engine/flow/data/IDataForwarder.h"

namespace Pelzo::Games {

/// The bet of the last spin, and the bet stop that the dash shows.
struct IBetInfo {
  int LinesPlayed = 0;
  int Denomination = 0;
  std::int64_t CreditsPerLine = 0;
  std::int64_t TotalWager = 0;
  int DefaultBetStop = 0;
  int CurrentBetStop = 0;

  bool operator==(const IBetInfo&) const = default;
};

class IBetInfoForwarder : public IDataForwarder {
 public:
  /// Raised for each spin's bet, for the machine's first default stop, and when the player changes the bet.
  Event<const IBetInfo&> ForwardBetInfo;

  /// Takes over what another forwarder has read. The game's controller feeds those of its scenes in this way.
  virtual void ForwardParsedData(const IBetInfo& parsedData) = 0;
};

/// Reads a spin's "BetInformation" and the machine's "DefaultBetStop" while it is enabled, and follows the dash.
class BetInfoForwarder : public Component, public IBetInfoForwarder {
 public:
  void ForwardData(const INetworkData& networkData) override;
  void ForwardParsedData(const IBetInfo& parsedData) override;

  /// The one record that all of its events carry.
  const IBetInfo& CurrentBetInfo() const { return currentBetInfo; }

 protected:
  void WakeStep() override;
  virtual void InvokeFowardBetInfo(const IBetInfo& betInfo) { ForwardBetInfo(betInfo); }
  virtual void Cabinet_BetIndexChangedEvent(int newStopIndex, bool maxBet);

 private:
  bool ReadBet(const INetworkData& bet);
  /// Says whether it was the first.
  bool ReadDefaultBetStop(const INetworkData& stop);

  IBetInfo currentBetInfo;
  bool machineInfoProcessed = false;
  /// From then on its word counts, as it does not always go to the machine's default.
  bool dashHasTold = false;
};

}  // namespace Pelzo::Games
