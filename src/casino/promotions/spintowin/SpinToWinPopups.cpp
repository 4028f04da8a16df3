/*
 * Passes the numbers of spin-to-win's events to the popups' qualifiers, of which a rule then shows
 * those that fit the number of prizes. Each SetData builds a standing from what its event knows
 * and calls SetQualifiers, which asks the virtual Rule, so a variant changes the choice without
 * touching the data. Positions count from 0, and some rules take 1 off the prizes before they
 * compare.
 */
#include "casino/promotions/spintowin/SpinToWinPopups.h"

#include "host/services/ExternalServicesManager.h"
#include "model/CasinoModel.h"
#include "model/events/PromoEvents.h"
#include "toolkit/buttons/ShareButton.h"

namespace Pelzo::Casino {
namespace {

using Visible = std::optional<bool>;

/// The first has it to itself, and each of the others joins in at its own number.
Visible FirstOrReached(int position, int number) { return position == 0 ? number == 0 : number >= position; }

/// The one at `last` stands for all higher numbers, and those behind it are left alone.
Visible ExactlyUpTo(int last, int position, int number) {
  // With last at 2 and number at 5, position 2 shows, 0 and 1 hide, and 3 gets no answer.
  return position > last ? Visible() : position == std::min(number, last);
}

}  // namespace

PELZO_REGISTER(PromoSpinToWinProgressPopup);
PELZO_REGISTER(PromoSpinToWinProgressMegaPopup);
PELZO_REGISTER(PromoSpinToWinProgressMysteryPopup);
PELZO_REGISTER(PromoSpinToWinAchievedPopup);
PELZO_REGISTER(PromoSpinToWinRewardPopup);
PELZO_REGISTER(PromoSpinToWinRewardMegaPopup);
PELZO_REGISTER(PromoSpinToWinRewardMysteryPopup);
PELZO_REGISTER(PromoSpinToWinEndedPopup);
PELZO_REGISTER(PromoSpinToWinEndedMysteryPopup);

QualifierRule PromoSpinToWinProgressPopup::Rule() const {
  // Three faces take turns: no prize shows position 0, 2 prizes show position 2, and 3 start again
  // at 0.
  return {[](int position, int wins) { return Visible(position == wins % 3); }};
}

// After 2 prizes the first face is gone and positions 1 and 2 show together.
QualifierRule PromoSpinToWinProgressMysteryPopup::Rule() const { return {FirstOrReached}; }

QualifierRule PromoSpinToWinAchievedPopup::Rule() const {
  // The first prize shows position 0 alone, and the third shows positions 1 and 2.
  return {[](int position, int wins) { return FirstOrReached(position, wins - 1); }};
}

QualifierRule PromoSpinToWinRewardPopup::Rule() const {
  // One behind the progress popup's turn: prizes 1, 2 and 3 show positions 0, 1 and 2, and the
  // fourth shows 0 again. A count of 0 gives -1, which hides them all.
  return {[](int position, int wins) { return Visible(position == (wins - 1) % 3); }};
}

QualifierRule PromoSpinToWinRewardMysteryPopup::Rule() const {
  // The first prize has position 0, and all later ones share position 1.
  return {[](int position, int wins) { return ExactlyUpTo(1, position, wins - 1); }};
}

QualifierRule PromoSpinToWinEndedMysteryPopup::Rule() const {
  // Nothing is taken off here, as 0 prizes have a face too; 2 or more share position 2.
  return {[](int position, int wins) { return ExactlyUpTo(2, position, wins); }};
}

void PromoSpinToWinProgressPopup::Describe(Description<PromoSpinToWinProgressPopup>& d) {
  d.Base<Qualified>()
      .Field("progressBar", &PromoSpinToWinProgressPopup::progressBar, Required)
      .Field("progressText", &PromoSpinToWinProgressPopup::progressText);
}

void PromoSpinToWinProgressPopup::SetData(const IEventData& data) {
  const auto& event = data.As<TriggerPromoSpinToWinProgressPopupEvent>();
  SetExpirationTime(event.ExpiryTime);
  // The bar's fill comes from the model and the texts from the event, so without a model the bar
  // keeps its fill while the texts still change.
  if (const auto promotion = CasinoModel::GetPromoSpinToWinModel()) progressBar->SetBarProgress(promotion->ProgressBar);
  progressText.Set(fmt::format("{} / {} Spins", event.SpinCount, event.SpinTarget));
  // The last value is what remains: a target of 10 with 4 spins made gives 6.
  SetQualifiers({event.WinCount, event.SpinTarget, event.SpinTarget - event.SpinCount});
}

void PromoSpinToWinAchievedPopup::SetData(const IEventData& data) {
  SetQualifiers({data.As<TriggerPromoSpinToWinPopupEvent>().WinCount});
}

void PromoSpinToWinRewardPopup::SetData(const IEventData& data) {
  SharePopupCTAComponent::SetData(data);
  const auto& event = data.As<TriggerPromoSpinToWinRewardPopupEvent>();
  // The spins are left unset, so texts for them stay as they are.
  SetQualifiers({.winCount = event.WinCount, .wonAmount = event.TotalCoinsAwarded});
}

void PromoSpinToWinRewardPopup::EnableStep() {
  SharePopupCTAComponent::EnableStep();
  // The cast gives null for a button of another kind, which then keeps its look.
  auto* button = dynamic_cast<ShareButton*>(CTAButton.Get());
  const bool canShare = ExternalServicesManager::Instance().GetShareProxy().ShareEnabled();
  if (button)
    button->SetButtonSkin(canShare ? ShareButtonButtonSkin::ShareEnabled : ShareButtonButtonSkin::ShareDisabled);
}

void PromoSpinToWinEndedMysteryPopup::SetData(const IEventData& data) {
  SetQualifiers({data.As<TriggerPromoSpinToWinPopupEvent>().WinCount});
}

}  // namespace Pelzo::Casino
