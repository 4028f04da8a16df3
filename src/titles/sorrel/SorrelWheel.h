#pragma once

#include "bonuses/freegames/FreeGamesParametersForwarder.h"
#include "bonuses/wheels/WheelPowerhitSummary.h"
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

class SorrelWheelPowerhitActions : public WheelPowerhitSummary {};

}  // namespace Pelzo::Games
