#pragma once

#include "casino/promotions/TimedPromoHost.h"
#include "casino/promotions/TimedPromoPopup.h"
#include "host/network/messages/IDataUpdate.h"
#include "toolkit/text/PatternText.h"

namespace Pelzo::Casino {

/// Follows a purchase, which has opened the bag or added to its time.
class PromoGoodieBagActivatePopup : public PopupCTACountdownComponent {
 public:
  static void Describe(Description<PromoGoodieBagActivatePopup>& d);

  void SetData(const IEventData& data) override;

 private:
  Ref<Object> firstActivationIcon, timeAddedIcon;
  Ref<ITextSink> descriptionText;
  /// With "%DT%" for the percentage.
  std::string descriptionCopyFirstUnlock, descriptionCopyTimeAdded;
};

class PromoGoodieBagInfoPopup : public TimedPromoPopup {
 public:
  static void Describe(Description<PromoGoodieBagInfoPopup>& d);

  void SetData(const IEventData& data) override;

 private:
  PatternText infoText;
};

/// The host of those two, and of the reward's popup, which is a `PopupCTACoinAwardComponent`.
class PromoGoodieBagPopupController : public TimedPromoHost<TriggerPromoGoodieBagInfoPopupEvent>, public IDataUpdate {
 public:
  PromoGoodieBagPopupController() : TimedPromoHost("promo goodie bag popup") {}

  Event<> InfoPopupCTAClickedHandler;

  void UpdateData(const INetworkData& message) override;
  void ForgetPlayer() override;

 private:
  void SetupCurrentPopup(const IEventData& eventData) override;
  void CTAClickHandler() override;
  void StartActivateCountdown();

  /// As the last update told it. That usually comes while the popup's event still waits in the queue.
  std::optional<std::int64_t> bagEnd;
};

}  // namespace Pelzo::Casino
