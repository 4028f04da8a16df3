#pragma once

#include <vector>

#include "toolkit/buttons/ImageButton.h"
#include "toolkit/panels/ClosingTap.h"
#include "toolkit/panels/ReversableAnimatedComponent.h"

namespace Pelzo::Casino::Vip {

class ToolTip : public ImageButton {};

/// Buttons that each open a tip, one at a time. A tip closes at a second press, at a tap elsewhere, or after a while.
class ToolTips : public Component {
 public:
  static void Describe(Description<ToolTips>& d);

  /// In seconds.
  int TimeToHideTip = 6;

  void HideTips(const ReversableAnimatedComponent* except = nullptr);

 protected:
  void WakeStep() override;
  void FrameStep() override;
  /// A tip that is left open would be there again when its page comes back.
  void DisableStep() override;

 private:
  void DownHandler(ReversableAnimatedComponent& tip);
  void ClickHandler(const ReversableAnimatedComponent& tip);
  bool IsPointerOnButton() const;

  std::vector<Ref<ToolTip>> Buttons;
  std::vector<Ref<ReversableAnimatedComponent>> Tips;
  ClosingTap closingTap;
  RoutineHandle hideTipRoutine;
};

}  // namespace Pelzo::Casino::Vip
