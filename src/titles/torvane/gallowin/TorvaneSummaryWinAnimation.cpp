#include "engine/flow/animation/Playable.h"
#include "engine/flow/contract/FlowStep.h"
#include "titles/torvane/gallowin/TorvaneDataForwarder.h"

namespace Pelzo::Games {

/// Shows its animator's object, and plays the clip of the prize on it. Only a cleanup hides it again.
class TorvaneSummaryWinAnimation : public FlowStep, public ICleanup {
 public:
  static void Describe(Description<TorvaneSummaryWinAnimation>& d) {
    using Self = TorvaneSummaryWinAnimation;
    d.Field("dataForwarder", &Self::dataForwarder, Required)
        .Field("valueAnimator", &Self::valueAnimator, Required)
        .Field("PlayLastFrameOnly", &Self::PlayLastFrameOnly)
        .Field("winValueAnimationClips", &Self::winValueAnimationClips);
  }

  void Cleanup() override {
    Abandon();
    valueAnimator->Owner().SetActive(false);
  }

 private:
  void Perform() override {
    valueAnimator->Owner().SetActive(true);
    const Playable clip = PrizeClip();
    !PlayLastFrameOnly&& clip.Play() ? FinishAtEndStateAfter(Pause(clip.Duration())) : FinishAtEndState();
  }

  void Interrupt() override { PrizeClip().PoseLastFrame(); }

  Playable PrizeClip() const {
    return Playable::Adding(valueAnimator.Get(), dataForwarder->Latest().PrizeOf(winValueAnimationClips));
  }

  Ref<TorvaneDataForwarder> dataForwarder;
  Ref<ClipPlayer> valueAnimator;
  bool PlayLastFrameOnly = false;
  std::vector<AssetRef<Clip>> winValueAnimationClips;
};

PELZO_REGISTER(TorvaneSummaryWinAnimation);

}  // namespace Pelzo::Games
