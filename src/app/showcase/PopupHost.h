#pragma once

#include "toolkit/popups/EventSubComponentManager.h"
#include "toolkit/popups/PopupComponent.h"

namespace Pelzo {

/// Presents the popup that an event names, whatever its kind, and hides it when its call to action is answered.
class PopupHost : public EventSubComponentManager<PopupComponent> {
 public:
  static constexpr int OfferSeconds = 15;

  /// Says why the popup is about to hide.
  Event<const std::string&> OutcomeEvent;

 protected:
  void SetupCurrentPopup(const Casino::IEventData& event) override;
  void LogError(const Casino::IEventData& event) override;
  void SubComponentShowingHandler() override;

 private:
  void Finish(const std::string& outcome);
};

}  // namespace Pelzo
