#pragma once

#include "casino/hud/footer/FooterRoles.h"
#include "integration/AssetId.h"
#include "runtime/core/Object.h"

namespace Pelzo::Casino {

/// The corner of the footer in which a running goodie bag takes the place of the button for coins.
class GoodieBagSlot : public Component, public IDataUpdate {
 public:
  static void Describe(Description<GoodieBagSlot>& d);

  Event<> ModuleClickedEvent;

  /// Makes, replaces or drops the module, and then hands it the message.
  void UpdateData(const INetworkData& message) override;
  /// Hides the module until it is known whose login succeeds. A login that does succeed drops it.
  void RemovePromoWidgetsDuringLogin() { ShowModule(false); }
  void RestorePromoWidgetsAfterFailedLogin() { ShowModule(static_cast<bool>(module)); }
  void RemoveIfExpired();
  void ForgetPlayer() { DestroyGoodieBagWidget(); }

 private:
  void LoginHandler();
  void ProgressHandler(const INetworkData& message);
  void CreateModule(const AssetId& id);
  void DestroyGoodieBagWidget();
  void ShowModule(bool show);

  Ref<Object> promotionContainer;
  Ref<Object> buyCoins;
  Ref<IGoodieBagModule> module;
  AssetId moduleId;
};

}  // namespace Pelzo::Casino
