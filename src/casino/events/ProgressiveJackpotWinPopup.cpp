#include "casino/events/ProgressiveJackpotWinPopup.h"

#include <algorithm>

#include "model/events/GameEvents.h"
#include "model/store/ProductRecord.h"
#include "runtime/Runtime.h"
#include "runtime/pointer/Pointer.h"
#include "toolkit/assets/AssetTemplates.h"

namespace Pelzo::Casino {
namespace {

constexpr auto OfferOperation = "TriggerOverlayPromo";
constexpr double ReadingSeconds = 1.5;
/// An offer has more to read than the popup.
constexpr float OfferSeconds = 9;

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
  purchaseOverlay->ComponentHidingEvent += {this, &ProgressiveJackpotWinPopup::DismissHandler};
  purchaseOverlay->CTAClickEvent += {this, &ProgressiveJackpotWinPopup::PurchaseHandler};
}

void ProgressiveJackpotWinPopup::Show(bool autoClose) {
  CoinAward::Show(false);
  AutoClose = autoClose;
  counted = Time().Scaled() + (AnimateBalance ? CoinBalance->TallyDuration : 0);
  if (purchaseOverlay) return ShowButtons(false);
  Run(closing, CloseWhenLeftAlone(AutoCloseInterval));
}

void ProgressiveJackpotWinPopup::TriggerOverlayPromo() {
  if (purchaseOverlay) Run(Offer());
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

Routine ProgressiveJackpotWinPopup::Offer() {
  while (Time().Scaled() < counted + ReadingSeconds) co_await NextFrame();
  purchaseOverlay->Show();
  Run(closing, CloseWhenLeftAlone(OfferSeconds));
}

Routine ProgressiveJackpotWinPopup::CloseWhenLeftAlone(float seconds) {
  if (!AutoClose) co_return;
  const Pointer& pointer = Pointer::Instance();
  Vec2 place = pointer.Position();
  for (double since = std::max(counted, Time().Scaled()); Time().Scaled() < since + seconds;) {
    co_await NextFrame();
    if (pointer.IsHeld() || pointer.Position() != place) since = std::max(counted, Time().Scaled());
    place = pointer.Position();
  }
  Hide();
}

void ProgressiveJackpotWinPopup::DismissHandler() {
  if (VisualState() != ComponentState::Shown) return;
  ShowButtons(true);
  Run(closing, CloseWhenLeftAlone(AutoCloseInterval));
}

void ProgressiveJackpotWinPopup::PurchaseHandler() {
  // The player is there, and the offer waits for what the store says.
  closing.Stop();
  PurchaseProductEvent(overlayProductId, overlayStoreId);
}

void ProgressiveJackpotWinPopup::ShowButtons(bool shown) {
  // Dead ones would look as if the coins were held back.
  for (const Ref<Pressable>& button : {CloseButton, CTAButton}) {
    if (!button) continue;
    button->SetEnabledState(shown);
    button->SetActive(shown);
  }
  ShowShareBox(shown);
}

}  // namespace Pelzo::Casino
