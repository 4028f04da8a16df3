#pragma once

#include "engine/flow/conditions/ConditionalBase.h"
#include "engine/flow/forwarders/WinMatch.h"
#include "engine/flow/forwarders/WinsForwarder.h"

namespace Pelzo::Games {

/// Passes when the last spin has one of the listed wins.
class WinCondition : public ConditionalBase {
 public:
  static void Describe(Description<WinCondition>& d);

 protected:
  void WakeStep() override;
  virtual void ProcessWins(const WinList& winList);
  virtual bool Matches(const IWinData& win) const;

 private:
  Ref<WinsForwarder> winsForwarder;
  std::vector<WinMatch> wins;
  /// Without a list, whether any win will do.
  bool anyWinPresent = false;
};

}  // namespace Pelzo::Games
