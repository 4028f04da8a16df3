#include "toolkit/buttons/DebugButton.h"

#include "runtime/text/Label.h"

namespace Pelzo {

PELZO_REGISTER(DebugButton);

void DebugButton::Describe(Description<DebugButton>& d) {
  d.Base<AnalyticButton>().Field("buttonLabel", &DebugButton::buttonLabel, Required);
}

void DebugButton::SetData(std::string_view label, std::string id) {
  buttonLabel->SetText(label);
  Id = std::move(id);
}

}  // namespace Pelzo
