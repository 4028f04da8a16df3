#pragma once

#include "bonuses/shared/Labels.h"
#include "engine/flow/animation/Playable.h"
#include "engine/flow/contract/DelayObject.h"
#include "engine/flow/contract/FlowStep.h"
#include "titles/torvane/gallowin/TorvaneDataForwarder.h"

namespace Pelzo::Games {

/// Shows the chase's prize for as long as the summary takes to fade, hides it, and ends the bonus's music.
class TorvaneBonusSummaryFadeOut : public FlowStep {
 public:
  using Objects = std::vector<Ref<Object>>;

  struct MultiplierSummaryFields {
    static void Describe(Description<MultiplierSummaryFields>& d);

    AssetRef<Clip> fadeOutAnimationClip;
    Objects awardLabel;
    Ref<Object> awardValue;
    Objects lineBetLabel;
    Ref<Object> lineBetValue;
    Ref<Object> totalWinValue;
  };

  struct ProgressiveSummaryFields {
    static void Describe(Description<ProgressiveSummaryFields>& d);

    AssetRef<Clip> fadeOutAnimationClip;
    Objects bonusTamselLabel;
    Objects youWonText;
    Ref<Object> progressiveAwardValue;
    Objects jackpotLabel;
  };

  static void Describe(Description<TorvaneBonusSummaryFadeOut>& d);

  bool ProgressiveWon() const { return dataForwarder->Latest().ProgressiveWon(); }

 protected:
  void Perform() override;
  void Interrupt() override;

 private:
  /// Those of the other kind of prize are left alone.
  void EnableObjects(bool enable) const;

  Ref<TorvaneDataForwarder> dataForwarder;
  Ref<ClipPlayer> animationComponent;
  // None of the three is waited for.
  DelayObject musicTerminator;
  DelayObject fadeOutBonusMusic;
  DelayObject cleanupMusic;
  MultiplierSummaryFields multiplierSummaryFields;
  ProgressiveSummaryFields progressiveSummaryFields;
  /// One for each light.
  Objects buttons;
};

}  // namespace Pelzo::Games
