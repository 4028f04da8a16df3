#pragma once

#include "runtime/animation/Animator.h"
#include "toolkit/text/PatternText.h"
#include "toolkit/widgets/ProgressBar.h"
#include "toolkit/widgets/PromoWidget.h"
#include "toolkit/widgets/SimpleAnimatedComponent.h"

namespace Pelzo::Casino {

/// Spin-to-win's meter beside a running game.
class PromoSpinToWinProgressWidget : public PromoWidget {
 public:
  static void Describe(Description<PromoSpinToWinProgressWidget>& d);

  Event<> OnAnimationComplete;

  void UpdateWidget(int spinsRequired, int spinCount, int wonCount, float progress);
  /// Cheers for a full meter. The lobby holds the prize's popup back until that is over.
  void TargetReached();

 protected:
  void WakeStep() override;

 private:
  /// The animator's state for a count above 0. Empty for none.
  virtual std::string_view StateAfterSpin(int spinsRequired, int spinCount) const;
  virtual std::string TargetState() const { return "Win_Challenge" + std::to_string(wonCount % 3 + 1); }
  void PlayAtOnce(std::string_view state);

  Ref<ProgressBar> progressBar;
  /// With "%DT1%" for the spins that were made, and "%DT2%" for those that it takes.
  PatternText progressText;
  Ref<Animator> progressAnimator;
  Ref<SimpleAnimatedComponent> meter;

  int wonCount = 0;
};

class PromoSpinToWinProgressMysteryWidget : public PromoSpinToWinProgressWidget {
  std::string_view StateAfterSpin(int spinsRequired, int spinCount) const override;
  std::string TargetState() const override { return "SpinsFull"; }
};

}  // namespace Pelzo::Casino
