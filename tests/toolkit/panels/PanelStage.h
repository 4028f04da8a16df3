#pragma once

#include "tests/support/Stage.h"
#include "toolkit/panels/AnimatedComponent.h"

namespace Pelzo {

/// Makes panels under one parent, and notes their events.
class PanelStage : public Stage {
 protected:
  /// Longer than any show or hide here.
  static constexpr double Settled = 0.6;

  /// An inactive panel that has not woken yet.
  AnimatedComponent& MakePanel(const std::string& kind = "AnimatedComponent",
                               const std::string& machine = "PanelFade") {
    Author(fmt::format(R"(
Panel:
  active: false
  rect: {{ size: [400, 200] }}
  components:
    - {}: {{ ComponentAnimator: ., AutoCloseInterval: 1 }}
    - Animator: {{ machine: {} }}
    - OpacityGroup
    - OpenAnalytic
    - CloseAnalytic
  children:
    Body: {{ rect: {{ anchor: stretch }} }}
)",
                       kind, machine));
    auto& panel = Place<AnimatedComponent>("Panel", &parent);
    panel.ComponentShowingEvent += {this, [this] { events += "Showing "; }};
    panel.ComponentShownEvent += {this, [this] { events += "Shown "; }};
    panel.ComponentHidingEvent += {this, [this] { events += "Hiding "; }};
    panel.ComponentHiddenEvent += {this, [this] { events += "Hidden "; }};
    return panel;
  }

  std::string TakeEvents() { return std::exchange(events, ""); }

  Object& parent = Object::Create("Parent");
  std::string events;
};

}  // namespace Pelzo
