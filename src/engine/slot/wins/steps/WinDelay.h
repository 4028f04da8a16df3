#pragma once

#include "engine/flow/contract/FlowStep.h"
#include "engine/flow/forwarders/WinMatch.h"
#include "engine/flow/forwarders/WinsForwarder.h"

namespace Pelzo::Games {

/// Performs a step if the last spin has one of the listed wins. After a cleanup it hears of no more spins.
class WinDelay : public FlowStep, public ICleanup {
 public:
  static void Describe(Description<WinDelay>& d);
  void Cleanup() override { untilCleanup.Clear(); }

 protected:
  void WakeStep() override;
  void Perform() override;
  void PassInterruptOn(bool callDelayFinished) override { delayElement.Interrupt(callDelayFinished); }

  virtual void ProcessWins(const WinList& winList);
  virtual bool Matches(const IWinData& win) const;

 private:
  DelayObject delayElement;
  Ref<WinsForwarder> winsForwarder;
  std::vector<WinMatch> wins;
  // One more win, as older scenes name it.
  std::string doNotUse_winName;
  WinType doNotUse_winType = WinType::Unknown;
  /// It holds for all of them.
  int numRequiredSymbols = WinMatch::AnyCount;

  Subscriptions untilCleanup;
  bool winTriggered = false;
};

}  // namespace Pelzo::Games
