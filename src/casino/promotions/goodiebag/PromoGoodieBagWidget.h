#pragma once

#include "casino/promotions/goodiebag/PromoGoodieBagStatusModule.h"
#include "toolkit/widgets/PromoWidget.h"

namespace Pelzo::Casino {

/// The goodie bag beside a running game. It reports a click only while the bag waits for a purchase.
class PromoGoodieBagWidget : public PromoWidget, public IDataUpdate {
 public:
  static void Describe(Description<PromoGoodieBagWidget>& d);

  void UpdateData(const INetworkData& message) override;
  PromoGoodieBagStatusModule::GoodieBagState CurrentState() const { return goodieBagStatus->CurrentState(); }
  bool HasExpired() const { return goodieBagStatus->HasExpired(); }

  void Enable() override;
  void Disable() override;

 protected:
  void OnPointerClick() override;

 private:
  Ref<PromoGoodieBagStatusModule> goodieBagStatus;
};

}  // namespace Pelzo::Casino
