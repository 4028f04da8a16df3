#include "casino/events/ProgressiveJackpotWinPopup.h"

#include <algorithm>

#include "model/events/GameEvents.h"
#include "model/store/ProductRecord.h"
#include "runtime/animation/Animator.h"
#include "toolkit/assets/AssetTemplates.h"

namespace Pelzo::Casino {
namespace {

constexpr auto OfferOperation = "TriggerOverlayPromo";

}  // namespace

PELZO_REGISTER(ProgressiveJackpotWinPopup);
PELZO_REGISTER(BigActionJackpotPopup);

void ProgressiveJackpotWinPopup::Describe(Description<ProgressiveJackpotWinPopup>& d) {
  d.Base<CoinAward>()
      .Field("OverlayContainer", &ProgressiveJackpotWinPopup::OverlayContainer)
      .Operation(OfferOperation, &ProgressiveJackpotWinPopup::TriggerOverlayPromo);
}

void ProgressiveJackpotWinPopup::SetData(const IEventData& data) {
  CoinAward::SetData(data);
  const auto& hit = data.As<ProgressiveJackpotHitEvent>();
  // Without a price there is nothing to buy, though the offer would keep the player from collecting.
  if (!hit.ShowOverlay || !Price::Of(hit.OverlayPurchasePrice) || !OverlayContainer) return;
  purchaseOverlay = InstantiateTemplate<JackpotPurchaseOverlay>(hit.OverlayAsset, OverlayContainer.Get());
  if (!purchaseOverlay) return;

  overlayProductId = hit.OverlayProductId;
  overlayStoreId = hit.OverlayStoreId;
  purchaseOverlay->SetData(hit);
  purchaseOverlay->Owner().SetActive(false);
  purchaseOverlay->ComponentHidingEvent += {this, [this] { EnableButtons(true); }};
  purchaseOverlay->CTAClickEvent += {this, [this] { PurchaseProductEvent(overlayProductId, overlayStoreId); }};
}

void ProgressiveJackpotWinPopup::Show(bool autoClose) {
  CoinAward::Show(autoClose);
  if (purchaseOverlay) EnableButtons(false);
}

void ProgressiveJackpotWinPopup::TriggerOverlayPromo() {
  if (purchaseOverlay) purchaseOverlay->Show();
}

void ProgressiveJackpotWinPopup::Check(const Report& report) {
  if (!OverlayContainer || !ComponentAnimator || !ComponentAnimator->Machine()) return;
  const auto showsOffer = [](const auto& state) {
    return state.second.clip && state.second.clip->Calls(OfferOperation);
  };
  if (std::ranges::none_of(ComponentAnimator->Machine()->states, showsOffer)) {
    report("Expected a clip that calls TriggerOverlayPromo, as the popup cannot be closed before its offer has shown.");
  }
}

void ProgressiveJackpotWinPopup::EnableButtons(bool enabled) {
  for (const Ref<Pressable>& button : {CloseButton, CTAButton}) {
    if (button) button->SetEnabledState(enabled);
  }
  // The offer has a cross of its own, beside which a dead one would puzzle.
  if (CloseButton) CloseButton->SetActive(enabled);
}

}  // namespace Pelzo::Casino
