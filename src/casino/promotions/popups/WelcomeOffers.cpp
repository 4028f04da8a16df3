/*
 * Fills the welcome popups from their event; for a tier, at most one panel of the list is shown,
 * and a click on its button passes through the panel's OnClick to the popup's CTAClickHandler.
 */
#include "casino/promotions/popups/WelcomeOffers.h"

#include "model/events/OfferEvents.h"
#include "model/player/VIPTier.h"
#include "runtime/base/Relay.h"
#include "runtime/core/Object.h"

namespace Pelzo::Casino {

PELZO_REGISTER(WelcomeOfferCoins);
PELZO_REGISTER(WelcomeOfferGame);
PELZO_REGISTER(WelcomeOfferVIP);
PELZO_REGISTER(WelcomeOfferVIPUpgrade);
PELZO_REGISTER(WelcomeOfferTierUpgrade);

void WelcomeOfferVIP::Describe(Description<WelcomeOfferVIP>& d) {
  d.Base<PopupCTAComponent>().Field("VIPTxt", &WelcomeOfferVIP::VIPTxt);
}

void WelcomeOfferVIP::SetData(const IEventData& data) { VIPTxt.SetCoins(data.As<WelcomeOfferEvent>().VipXP); }

void WelcomeOfferVIPUpgrade::Describe(Description<WelcomeOfferVIPUpgrade>& d) {
  d.Field("CTAButton", &WelcomeOfferVIPUpgrade::CTAButton, Required);
}

void WelcomeOfferVIPUpgrade::EnableStep() { whileEnabled.Add(CTAButton->ClickEvent, Relay(this, OnClick)); }

void WelcomeOfferTierUpgrade::Describe(Description<WelcomeOfferTierUpgrade>& d) {
  d.Base<PopupCTAComponent>().Field("tiers", &WelcomeOfferTierUpgrade::tiers);
}

void WelcomeOfferTierUpgrade::SetData(const IEventData& data) {
  const int granted = static_cast<int>(VIPTier::EvalTier(data.As<WelcomeOfferEvent>().VipTier));
  // The tier's number is the position in the list, so the order of the panels matters: 2 shows
  // tiers[2] and hides the rest, and a number outside the list hides them all.
  for (int i = 0; i < std::ssize(tiers); ++i) tiers[i]->Owner().SetActive(i == granted);
}

void WelcomeOfferTierUpgrade::EnableStep() {
  PopupCTAComponent::EnableStep();
  // Hidden panels are joined too, as a later event may show another one while the popup stays
  // enabled.
  for (const auto& tier : tiers) whileEnabled.Add(tier->OnClick, {this, &WelcomeOfferTierUpgrade::CTAClickHandler});
}

}  // namespace Pelzo::Casino
