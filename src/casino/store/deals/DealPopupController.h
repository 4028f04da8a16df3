#pragma once

#include "casino/lobby/ViewRoles.h"
#include "casino/store/deals/DealPopups.h"
#include "host/network/messages/IDataUpdate.h"
#include "toolkit/assets/TemplateCache.h"
#include "toolkit/popups/IEventComponent.h"
#include "toolkit/popups/SubComponentManager.h"

namespace Pelzo::Casino {

/// Keeps the deal that the last store update named, and shows it.
class DealPopupController : public SubComponentManager,
                            public IDataUpdate,
                            public IEventComponent,
                            public IDealPopup,
                            public IPlayerKeeper {
 public:
  /// The popup's close button was pressed.
  Event<> DealDismissedEvent;
  PurchasePairEvent PurchaseEvent;

  void UpdateData(const INetworkData& message) override;
  void ForgetPlayer() override { currentDealData.reset(); }
  /// Takes only the text of a "TriggerDealPopup".
  void SetData(const IEventData& data) override;

  using SubComponentManager::Show;
  /// The popup is made anew each time, so it never tells of a deal that has changed since.
  void Show(bool autoClose) override;

  bool DealAvailable() const override;
  std::string Id() const override { return shownProductId; }
  void SetVipLevel(VIPTier::Tiers tier) override { vipLevel = tier; }

 private:
  void CreatePopup();

  std::optional<DealRecord> currentDealData;
  TemplateCache<TimedDeal> templateLookup;
  Ref<GenericDeal> currentDealPopup;
  std::string shownProductId;
  VIPTier::Tiers vipLevel = VIPTier::Tiers::Bronze;
};

}  // namespace Pelzo::Casino
