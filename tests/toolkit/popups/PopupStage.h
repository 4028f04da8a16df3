#pragma once

#include "tests/toolkit/buttons/ButtonStage.h"
#include "toolkit/panels/IVisualComponent.h"

namespace Pelzo {

/// A canvas for the shared popup templates, and a record of what they and their hosts raise.
class PopupStage : public ButtonStage {
 protected:
  /// Longer than any show or hide.
  static constexpr double Settled = 0.6;

  void Note(Event<>& event, std::string word) {
    event += {this, [this, word] { events += word + " "; }};
  }
  void NoteStates(IVisualComponent& visual) {
    const std::pair<Event<IVisualComponent&>*, const char*> all[] = {{&visual.ComponentShowingEvent, "Showing "},
                                                                     {&visual.ComponentShownEvent, "Shown "},
                                                                     {&visual.ComponentHidingEvent, "Hiding "},
                                                                     {&visual.ComponentHiddenEvent, "Hidden "}};
    for (const auto& [event, word] : all) {
      *event += {this, [this, &visual, word = word](IVisualComponent& sender) {
                   EXPECT_EQ(&sender, &visual);
                   events += word;
                 }};
    }
  }
  std::string TakeEvents() { return std::exchange(events, ""); }

  void ShowFully(IVisualComponent& visual) {
    visual.Show();
    Advance(Settled);
  }
  void HideFully(IVisualComponent& visual) {
    visual.Hide();
    Advance(Settled);
  }

  std::string events;
};

}  // namespace Pelzo
