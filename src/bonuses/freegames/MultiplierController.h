#pragma once

#include "bonuses/freegames/FreeGamesParametersForwarder.h"
#include "bonuses/freegames/IMultiplierDisplayElement.h"
#include "engine/flow/contract/FlowStep.h"

namespace Pelzo::Games {

/// As a step, shows the multiplier of the coming free game: that of the sequence, and past its end the server's last.
class MultiplierController : public InstantStep {
 public:
  static void Describe(Description<MultiplierController>& d);

  int CurrentMultiplier() const { return currentMultiplier; }
  int NextMultiplier() const { return nextMultiplier; }

 protected:
  void WakeStep() override;
  void DisableStep() override { currentMultiplier = nextMultiplier = 0; }
  void Act() override { UpdateDisplayElements(nextMultiplier); }

 private:
  void MultiplierRecieved(int multiplier);
  void FreeGamesParametersRecieved(const IFreeGamesParameters& run);
  void UpdateDisplayElements(int multiplier) const;

  Ref<MultiplierForwarder> multiplierForwarder;
  /// By the number of games played.
  std::vector<int> multiplierSequence;
  std::vector<Ref<IMultiplierDisplayElement>> multiplierDisplayObjects;
  /// Each game's multiplier is also shown as soon as it arrives.
  bool updateDisplayElementsOnMultiplierReceived = false;

  int currentMultiplier = 0;
  int nextMultiplier = 0;
};

}  // namespace Pelzo::Games
