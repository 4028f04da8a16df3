#pragma once

#include "bonuses/freegames/FreeGamesParametersForwarder.h"
#include "bonuses/wheels/Wheel.h"
#include "engine/flow/contract/FlowStep.h"
#include "titles/sorrel/SorrelWheelBonusPresentationElements.h"

namespace Pelzo::Games {

/// A wheel on which some wedges lead to free games. Their summary is short, counts no coins, and leaves the music
/// playing for the games.
class SorrelWheel : public Wheel, public IChecked {
 public:
  static void Describe(Description<SorrelWheel>& d);

  void StartPowerhitSummary() override;
  void Check(const Report& report) override;

 protected:
  void WakeStep() override;
  void DisableStep() override { freeGamesAwarded = 0; }

  Routine PresentSummary() override { return Summarise(false); }
  void WheelBonusPresentationElements_SummarySlammedEvent() override;

 private:
  SorrelWheelBonusPresentationElements& Elements() const;
  void FreeGamesParameters_DataReceived(const IFreeGamesParameters& parameters);
  Routine Summarise(bool atOnce);
  Routine FadeOutSummaryMusic();

  Ref<FreeGamesParametersForwarder> freeGamesParameters;

  int freeGamesAwarded = 0;
};

/// Shows the wheel's outcome to a player who comes back. It does not wait for that.
class SorrelWheelPowerhitActions : public InstantStep {
 public:
  static void Describe(Description<SorrelWheelPowerhitActions>& d);

 protected:
  void Act() override { wheel->StartPowerhitSummary(); }

 private:
  Ref<Wheel> wheel;
};

}  // namespace Pelzo::Games
