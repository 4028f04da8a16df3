#pragma once

#include "engine/flow/data/IDataForwarder.h"
#include "engine/flow/forwarders/IWinData.h"

namespace Pelzo::Games {

/// Reads the wins of a spin: those of the lines, then the scattered ones, each in the server's order.
class WinsForwarder : public Component, public IDataForwarder {
 public:
  static void Describe(Description<WinsForwarder>& d);

  /// Raised for every spin, with an empty list for one that won nothing.
  Event<const WinList&> ForwardWins;

  void ForwardData(const INetworkData& resultData) override;
  /// For a spin that came to nothing, so that what follows it does not take the last wins for its own.
  void ForwardNoWins() { ForwardWins({}); }

 protected:
  virtual void InvokeFowardWins(const WinList& wins) { ForwardWins(wins); }
  virtual void AddWinEntries(WinList& winEntries, const INetworkData& wins);

 private:
  /// Spins that name another scene or game are passed over. Empty means any.
  std::string sceneName;
  std::string gameName;
};

/// Reads the wins of the machine state that a spin carries along to its next location.
class IncludedWinsFowarder : public WinsForwarder {
 public:
  /// With the name of that state. It is raised ahead of `ForwardWins`.
  Event<const std::string&, const WinList&> ForwardIncludedWins;

  void ForwardData(const INetworkData& resultData) override;

 protected:
  void InvokeFowardWins(const WinList& wins) override;
  virtual void InvokeForwardIncludedWins(const WinList& wins) { ForwardIncludedWins(includedMachineStateName, wins); }

 private:
  std::string includedMachineStateName;
};

}  // namespace Pelzo::Games
