#pragma once

#include "bonuses/freegames/FreeGamesParametersForwarder.h"
#include "bonuses/freegames/IMultiplierDisplayElement.h"
#include "engine/flow/contract/FlowStep.h"
#include "engine/flow/forwarders/WinsForwarder.h"
#include "engine/slot/wins/steps/WinDelay.h"
#include "titles/brevik/BrevikMultiplierController.h"

namespace Pelzo::Games {

/// Lets the lit badge celebrate a spin that pays, until a cleanup.
class WinningMultiplierDisplay : public InstantStep, public ICleanup {
 public:
  static void Describe(Description<WinningMultiplierDisplay>& d);

  void Cleanup() override { SetWinning(false); }

 protected:
  void WakeStep() override;
  void Act() override { SetWinning(hasWin && playWinAnimation); }

 private:
  void SetWinning(bool winning) const;

  MultiplierBadges multipliers;
  Ref<WinsForwarder> winsForwarder;
  bool playWinAnimation = true;

  bool hasWin = false;
};

/// Gives one element a multiplier of its own.
class DelayedForceMultiplier : public InstantStep {
 public:
  static void Describe(Description<DelayedForceMultiplier>& d);

 protected:
  void Act() override { multiplierDisplayElement->SetMultiplier(forcedMultiplier); }

 private:
  Ref<IMultiplierDisplayElement> multiplierDisplayElement;
  int forcedMultiplier = 0;
};

/// Whatever shall know how the games stood at one point of a flow, and not of each reply as it comes.
class IFreeGamesParametersContainer {
 public:
  virtual ~IFreeGamesParametersContainer() = default;

  std::optional<IFreeGamesParameters> FreeGamesParameters;
};

/// Hands the latest parameters to its containers.
class FreeGamesParametersController : public InstantStep {
 public:
  static void Describe(Description<FreeGamesParametersController>& d);

 protected:
  void Act() override;

 private:
  Ref<FreeGamesParametersForwarder> dataForwarder;
  std::vector<Ref<IFreeGamesParametersContainer>> freeGamesContainers;
};

/// Its wins count only at one multiplier.
class TopAwardDelay : public WinDelay {
 public:
  static void Describe(Description<TopAwardDelay>& d);

 protected:
  bool Matches(const IWinData& win) const override {
    return WinDelay::Matches(win) && win.PayMultiplier == winMultiplier;
  }

 private:
  int winMultiplier = 1;
};

}  // namespace Pelzo::Games
