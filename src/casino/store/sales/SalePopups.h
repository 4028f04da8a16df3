#pragma once

#include "toolkit/popups/EventPopupHost.h"
#include "toolkit/text/PatternText.h"

namespace Pelzo::Casino {

/// Announces a sale in the server's own words, such as "150%".
class BonusSalePopup : public PopupCTAComponent {
 public:
  static void Describe(Description<BonusSalePopup>& d);

  void SetData(const IEventData& data) override;

 private:
  PatternText BonusPercentTextField;
};

/// Announces a sale without a host.
class GenericSale : public PopupComponent {
 public:
  static void Describe(Description<GenericSale>& d);

  Event<> OpenStoreEvent;

 protected:
  void WakeStep() override;

 private:
  Ref<Pressable> OpenStoreButton;
};

class SalesPopupController : public EventPopupHost {
 public:
  SalesPopupController() : EventPopupHost("sales popup") {}

  Event<> OpenStoreEvent;

 private:
  void CTAClickHandler() override { OpenStoreEvent(); }
};

}  // namespace Pelzo::Casino
