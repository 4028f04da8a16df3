#pragma once

#include "bonuses/wheels/WheelBonusPresentationElements.h"
#include "engine/flow/audio/GameClip.h"

namespace Pelzo::Games {

/// For a wheel whose wedge 0 wins a jackpot, which has a summary of its own and a bell.
class WheelBonusPresentationElementsWithProgressives : public WheelBonusPresentationElements {
 public:
  static void Describe(Description<WheelBonusPresentationElementsWithProgressives>& d);

  void PlayWinScreenSummary() override;
  void HandleBaseGameFromBonus() override;

 protected:
  void UpdateTextAreas() override;
  void ToggleProgressiveBackground() const;

  std::vector<Ref<Object>> progressiveBackgroundObjects;
  std::vector<Ref<Object>> standardSummaryObjects;

 private:
  bool IsJackpot() const { return wheelData && wheelData->WheelStopIndex == 0; }

  Ref<ITextSink> progressiveWin_Text;
  GameClip progressiveBell{*this};
};

}  // namespace Pelzo::Games
