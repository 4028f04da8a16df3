#pragma once

#include <map>

#include "host/content/CasinoAssetBundles.h"
#include "host/errors/ErrorLogger.h"
#include "toolkit/popups/IEventComponent.h"
#include "toolkit/popups/SubComponentManager.h"

namespace Pelzo {

/// The host of one family of event popups. For each event it makes a `Popup` of the template that the event names, and
/// destroys it when it has hidden.
///
///     class SalePopups : public EventSubComponentManager<PopupCTAComponent> {
///      public:
///       SalePopups() : EventSubComponentManager("sale popup") {}
///
///      private:
///       void SetupCurrentPopup(const IEventData& event) override {
///         currentPopup->CTAClickEvent += {this, &SalePopups::Hide};
///         currentPopup->SetData(event);
///       }
///     };
template <std::derived_from<Component> Popup>
class EventSubComponentManager : public SubComponentManager, public IEventComponent {
 public:
  /// Replaces any popup that is there. If the template cannot be had, or what the popup tells of has ended while its
  /// event waited, the next `Show` reports hidden at once.
  void SetData(const Casino::IEventData& data) override {
    DestroyPopup();
    const Template<Popup> found = FindTemplate(data);
    if (!found) return LogError(data);
    currentPopup = found.Instantiate(&Owner());
    SetupCurrentPopup(data);
    CurrentSubComponent = dynamic_cast<IVisualComponent*>(currentPopup.Get());
    if (CurrentSubComponent && !CurrentSubComponent->CanBeRendered()) DestroyPopup();
  }

 protected:
  /// A missing template is logged as "Unable to find `what` asset " and its id.
  explicit EventSubComponentManager(const char* what) : what(what) {}

  Ref<Popup> currentPopup;

  /// Fills the new popup and subscribes to it. It has not woken yet if the host is off. Subscriptions end with it.
  virtual void SetupCurrentPopup(const Casino::IEventData& eventData) = 0;
  virtual void LogError(const Casino::IEventData& eventData) {
    ErrorLogger::Log(std::string("Unable to find ") + what + " asset " + eventData.Asset.Text);
  }
  /// Asked once for each asset id that it gives a template for. The host keeps those whatever becomes of the bundle.
  virtual Template<Popup> CreateTemplate(const Casino::IEventData& eventData) {
    return CasinoAssetBundles::LoadTemplateFromBundle<Popup>(eventData.Asset.BundleId, eventData.Asset.TemplateId);
  }

  /// To keep the popup for another `Show`, override this with `SubComponentHidden` alone.
  void SubComponentHiddenHandler() override {
    DestroyPopup();
    SubComponentHidden();
  }

  void DestroyPopup() {
    CurrentSubComponent = nullptr;
    Discard(currentPopup);
  }

 private:
  Template<Popup> FindTemplate(const Casino::IEventData& data) {
    Template<Popup>& kept = templateLookup[{data.Asset.BundleId, data.Asset.TemplateId}];
    if (!kept) kept = CreateTemplate(data);
    return kept;
  }

  const char* what;
  /// By bundle and name, as the bundles of two promotions may well use the same name.
  std::map<std::pair<std::string, std::string>, Template<Popup>> templateLookup;
};

}  // namespace Pelzo
