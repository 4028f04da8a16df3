#pragma once

#include "casino/lobby/ViewRoles.h"
#include "casino/store/piggybank/PiggyBankPopups.h"
#include "host/network/messages/IDataUpdate.h"
#include "toolkit/assets/TemplateCache.h"

namespace Pelzo::Casino {

/// Keeps the piggy bank's state, and shows it in the skin that the server names.
class PiggyBankController : public SubComponentManager, public IDataUpdate, public IPlayerKeeper {
 public:
  PurchasePairEvent PurchasePiggyBankEvent;

  void UpdateData(const INetworkData& message) override;
  void ForgetPlayer() override { piggyBankData = {}; }

  using SubComponentManager::Show;
  void Show(bool autoClose) override;
  bool CanBeRendered() const override { return piggyBankData.Coins > 0; }

 private:
  void ReplacePopup();

  PiggyBankData piggyBankData;
  TemplateCache<PiggyBankPopup> templates;
  Ref<PiggyBankPopup> currentPopup;
  /// The skin and the cap that the popup was made for.
  std::pair<AssetId, bool> popupLook;
};

}  // namespace Pelzo::Casino
