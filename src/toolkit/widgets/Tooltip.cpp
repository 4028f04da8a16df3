#include "toolkit/widgets/Tooltip.h"

#include "runtime/core/Object.h"

namespace Pelzo {

PELZO_REGISTER(Tooltip);

void Tooltip::Describe(Description<Tooltip>& d) {
  d.Field("TooltipButton", &Tooltip::TooltipButton, Required)
      .Field("TooltipContent", &Tooltip::TooltipContent, Required);
}

void Tooltip::EnableStep() { whileEnabled.Add(TooltipButton->ClickEvent, {this, &Tooltip::TooltipClickHandler}); }

// A panel that is left open would be there again when its screen comes back.
void Tooltip::DisableStep() {
  if (TooltipContent) TooltipContent->Owner().SetActive(false);
}

void Tooltip::FrameStep() {
  if (closingTap.HasCome() && TooltipContent->ShownOrShowing()) TooltipContent->Hide();
}

void Tooltip::TooltipClickHandler() {
  if (TooltipContent->ShownOrShowing()) {
    TooltipContent->Hide();
  } else {
    TooltipContent->Show();
  }
  closingTap.Spare();
}

}  // namespace Pelzo
