#pragma once

#include <string>

#include "progressives/casino/JackpotPurchaseOverlay.h"
#include "runtime/content/IChecked.h"
#include "toolkit/popups/CoinAward.h"
#include "toolkit/popups/SharePopupCTAComponent.h"

namespace Pelzo::Casino {

/// Counts a jackpot up. If the hit comes with an offer, the popup has no buttons until that was shown and dismissed.
/// Yet nobody may be there to answer, as in auto-play, so it closes by itself once it was left alone for a while.
class ProgressiveJackpotWinPopup : public CoinAward<SharePopupCTAComponent>, public IChecked {
 public:
  static void Describe(Description<ProgressiveJackpotWinPopup>& d);

  /// With the offer's product id and store id.
  Event<const std::string&, const std::string&> PurchaseProductEvent;

  /// An offer whose template is missing is left out.
  void SetData(const IEventData& data) override;
  using CoinAward::Show;
  void Show(bool autoClose) override;
  /// A clip calls it when the offer is to appear. A longer count comes first, and time to read it.
  void TriggerOverlayPromo();

  /// A template with room for an offer must have that clip, or the player would be shut in.
  void Check(const Report& report) override;

 private:
  Routine Offer();
  /// Not under a finger that is on its way to a button, nor before the last coin.
  Routine CloseWhenLeftAlone(float seconds);
  void DismissHandler();
  void PurchaseHandler();
  void ShowButtons(bool shown);

  Ref<Object> OverlayContainer;
  Ref<JackpotPurchaseOverlay> purchaseOverlay;
  std::string overlayProductId;
  std::string overlayStoreId;
  RoutineHandle closing;
  /// When the sum stands there, by the scaled clock.
  double counted = 0;
};

class BigActionJackpotPopup : public ProgressiveJackpotWinPopup {};

}  // namespace Pelzo::Casino
