#pragma once

#include "toolkit/buttons/Pressable.h"
#include "toolkit/panels/AnimatedComponent.h"
#include "toolkit/panels/ClosingTap.h"

namespace Pelzo {

/// A button that opens and closes a panel. A tap anywhere else closes it too.
class Tooltip : public Component {
 public:
  static void Describe(Description<Tooltip>& d);

 protected:
  void EnableStep() override;
  void DisableStep() override;
  void FrameStep() override;

 private:
  void TooltipClickHandler();

  Ref<Pressable> TooltipButton;
  Ref<AnimatedComponent> TooltipContent;
  ClosingTap closingTap;
};

}  // namespace Pelzo
