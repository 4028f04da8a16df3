#pragma once

#include "bonuses/wheels/WheelBonusParametersForwarder.h"
#include "engine/flow/audio/DelayedOneShotAudio.h"
#include "engine/flow/data/GenericDataForwarder.h"
#include "engine/flow/forwarders/BetInfoForwarder.h"
#include "engine/flow/forwarders/WinsForwarder.h"
#include "integration/ProgressiveTypes.h"
#include "titles/pindlevast/summary/SummarySegments.h"
#include "titles/pindlevast/summary/SummaryTextAnimations.h"
#include "titles/pindlevast/summary/SummaryTextAreas.h"

namespace Pelzo::Games {

/// Reveals what each pointer has read, one after another, while the total grows. Mayhem comes last.
class PindleWheelSummary : public Component {
 public:
  /// Arranges the screen for one layout.
  struct SummaryIntro {
    static void Describe(Description<SummaryIntro>& d);

    Playable Motion() const { return Playable::Adding(animation.Get(), clip); }

    SummaryType type = SummaryType::NoProgressives;
    Ref<ClipPlayer> animation;
    AssetRef<Clip> clip;
    std::vector<Ref<Object>> enabledObject;
    std::vector<Ref<Object>> disabledObjects;
  };

  static void Describe(Description<PindleWheelSummary>& d);

  /// Gives the seconds that it takes: 0 when there is nothing to show.
  float StartSummary();
  /// Jumps to the end.
  void SlamSummary();
  void StopSummary();
  void ProgressiveHit(const IProgressiveHit& hit) { awardedProgressives[hit.Name] = hit.Amount; }

 protected:
  void EnableStep() override;
  void DisableStep() override { awardedProgressives.clear(); }

 private:
  void WinsReceived(const WinList& spinWins);
  WheelOutcome Outcome() const;
  const SummaryIntro* Intro() const;
  /// Shows and hides the layout's objects, and gives its motion.
  Playable ArrangeLayout() const;
  Routine PlaySummary();
  void PlaySparkle(int winIndex) const;
  /// It is worked out, as the routine's end would not do: for who comes back the summary is shown at its end at once,
  /// and must still stand for as long as it would have grown.
  float GetSummaryLength() const;

  Ref<WheelBonusParametersForwarder> wheelForwarder;
  Ref<BetInfoForwarder> betInfoForwarder;
  Ref<GenericDataForwarderBase> pindleWheelBonusForwarder;
  /// A player who comes back gets no hits again, but the last spin's wins name the jackpots too.
  Ref<WinsForwarder> winsForwarder;
  Ref<DelayedOneShotAudio> sparkleSound;
  Ref<DelayedOneShotAudio> finalSparkleSound;
  Ref<DelayedOneShotAudio> mayhemAwardedSound;
  float delayBetweenWins = 0.5f;
  Ref<Object> summaryParent;
  SummaryTextAreas summaryTextAreas;
  SummaryTextAnimations summaryTextAnimations;
  std::vector<SummaryIntro> sumaryIntros;
  SummarySegmentContainer segmentsContainer;

  WheelWins wins;
  std::map<std::string, std::int64_t> awardedProgressives;
  RoutineHandle presentation;
};

/// Shows the summary as it is at its end.
class DelayedSlamWheelSummary : public InstantStep {
 public:
  static void Describe(Description<DelayedSlamWheelSummary>& d);

 protected:
  void Act() override;

 private:
  Ref<PindleWheelSummary> wheelSummary;
};

}  // namespace Pelzo::Games
