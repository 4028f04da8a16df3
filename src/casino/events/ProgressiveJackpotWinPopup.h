#pragma once

#include <string>

#include "progressives/casino/JackpotPurchaseOverlay.h"
#include "runtime/content/IChecked.h"
#include "toolkit/popups/CoinAward.h"
#include "toolkit/popups/SharePopupCTAComponent.h"

namespace Pelzo::Casino {

/// Counts a jackpot up. If the hit comes with an offer, the popup cannot be closed until that was shown and dismissed.
class ProgressiveJackpotWinPopup : public CoinAward<SharePopupCTAComponent>, public IChecked {
 public:
  static void Describe(Description<ProgressiveJackpotWinPopup>& d);

  /// With the offer's product id and store id.
  Event<const std::string&, const std::string&> PurchaseProductEvent;

  /// An offer whose template is missing is left out.
  void SetData(const IEventData& data) override;
  using CoinAward::Show;
  void Show(bool autoClose) override;
  /// A clip calls it when the offer is to appear.
  void TriggerOverlayPromo();

  /// A template with room for an offer must have that clip, or the player would be shut in.
  void Check(const Report& report) override;

 private:
  void EnableButtons(bool enabled);

  Ref<Object> OverlayContainer;
  Ref<JackpotPurchaseOverlay> purchaseOverlay;
  std::string overlayProductId;
  std::string overlayStoreId;
};

class BigActionJackpotPopup : public ProgressiveJackpotWinPopup {};

}  // namespace Pelzo::Casino
