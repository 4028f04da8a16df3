#pragma once

#include "toolkit/popups/EventSubComponentManager.h"
#include "toolkit/popups/PopupCTAComponent.h"

namespace Pelzo {

/// The usual host of event popups: it fills each from its event, and hides when its button is pressed.
///
///     class SalesPopupController : public EventPopupHost {
///      public:
///       SalesPopupController() : EventPopupHost("sales popup") {}
///       Event<> OpenStoreEvent;
///
///      private:
///       void CTAClickHandler() override { OpenStoreEvent(); }
///     };
class EventPopupHost : public EventSubComponentManager<PopupCTAComponent> {
 protected:
  using EventSubComponentManager::EventSubComponentManager;

  /// What the button leads to. It is called once for each popup, which then hides.
  virtual void CTAClickHandler() {}
  template <class Popup>
  bool Hosts() const {
    return dynamic_cast<Popup*>(currentPopup.Get()) != nullptr;
  }

  void SetupCurrentPopup(const Casino::IEventData& eventData) override;

 private:
  void AnswerAndHide();
};

}  // namespace Pelzo
