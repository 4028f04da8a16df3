/*
 * Wires a page's exhibits up as the page wakes, and turns the four events of a panel's life into
 * texts that Report sends out through ReportEvent.
 */
#include "app/showcase/ShowcasePage.h"

namespace Pelzo {

void ShowcasePage::Describe(Description<ShowcasePage>& d) {
  d.Base<AnimatedComponent>().Field("title", &ShowcasePage::title, Required).Field("hint", &ShowcasePage::hint);
}

void ShowcasePage::ReportLifeOf(IVisualComponent& panel, const std::string& name) {
  // Each handler keeps its own copy of the name, as it may run long after the caller's string has
  // gone.
  panel.ComponentShowingEvent += {this, [this, name] { Report("{} is showing", name); }};
  panel.ComponentShownEvent += {this, [this, name] { Report("{} is shown", name); }};
  panel.ComponentHidingEvent += {this, [this, name] { Report("{} is hiding", name); }};
  panel.ComponentHiddenEvent += {this, [this, name] { Report("{} is hidden", name); }};
}

void ShowcasePage::WakeStep() {
  AnimatedComponent::WakeStep();
  Connect();
}

}  // namespace Pelzo
