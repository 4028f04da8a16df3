/*
 * Fills the event popups with their event's data and adapts what their buttons do. SetData reads
 * the event as the type that belongs to the popup, so each popup must be given its own kind of
 * event. The click handlers differ mainly in whether they run the base's handling, hide the popup,
 * or do both.
 */
#include "casino/events/EventPopups.h"

#include "host/analytics/ClientAnalytics.h"
#include "model/CoinUtils.h"
#include "model/events/AccountEvents.h"
#include "model/events/GameEvents.h"
#include "runtime/core/Object.h"

namespace Pelzo::Casino {

PELZO_REGISTER(BigWin);
PELZO_REGISTER(BonusGameShare);
PELZO_REGISTER(SlotUnlocks);
PELZO_REGISTER(AccountMergedReward);
PELZO_REGISTER(EmailVerifiedPopup);
PELZO_REGISTER(FacebookLikePopup);
PELZO_REGISTER(PlayerLevelUp);
PELZO_REGISTER(AppUpdateAvailablePopup);

void BigWin::SetData(const IEventData& data) {
  SharePopupCTAComponent::SetData(data);
  WinAmount = data.As<BigWinEvent>().WinAmount;
}

void SlotUnlocks::SetData(const IEventData& data) {
  SharePopupCTAComponent::SetData(data);
  // SlotUnlocksController reads this when the call to action is clicked, so it has to be set by
  // then.
  MachineId = data.As<SlotUnlockedEvent>().MachineId;
}

// It waits for the sharing and then for the game, however long they take.
void SlotUnlocks::CTAClickHandler() {
  CancelAutoClose();
  SharePopupCTAComponent::CTAClickHandler();
}

void AccountMergedReward::Describe(Description<AccountMergedReward>& d) {
  d.Base<PopupCTAComponent>()
      .Field("coinsAwardedText", &AccountMergedReward::coinsAwardedText, Required)
      .Field("coinsAwardedShadowText", &AccountMergedReward::coinsAwardedShadowText);
}

void AccountMergedReward::SetData(const IEventData& data) {
  // The coins are a member of the common event data, so this popup needs no particular event type.
  coinsAwardedText.SetCoins(data.TotalCoinsAwarded);
  coinsAwardedShadowText.SetCoins(data.TotalCoinsAwarded);
}

void EmailVerifiedPopup::Describe(Description<EmailVerifiedPopup>& d) {
  d.Base<PopupCTAComponent>()
      .Field("alreadyVerified", &EmailVerifiedPopup::alreadyVerified, Required)
      .Field("error", &EmailVerifiedPopup::error, Required)
      .Field("verified", &EmailVerifiedPopup::verified, Required)
      .Field("verifiedOtherAccount", &EmailVerifiedPopup::verifiedOtherAccount, Required)
      .Field("collectButton", &EmailVerifiedPopup::collectButton)
      .Field("dismissButton", &EmailVerifiedPopup::dismissButton, Required)
      .Field("coinsText", &EmailVerifiedPopup::coinsText);
}

void EmailVerifiedPopup::SetData(const IEventData& data) {
  using enum EmailVerifiedEvent::VerificationResult;
  const auto result = data.As<EmailVerifiedEvent>().Result;
  // The faces exclude one another: each result listed here switches on one of the four and
  // switches off the rest. AccountNotFound and MalformedData share the error face.
  verified->SetActive(result == Verified);
  alreadyVerified->SetActive(result == AlreadyVerified);
  error->SetActive(result == AccountNotFound || result == MalformedData);
  verifiedOtherAccount->SetActive(result == VerifiedOtherAccount);
  // Only a fresh verification shows an amount. With any other result the text keeps what it had.
  if (result == Verified) {
    coinsText.Set("<sprite name=\"Coin\">" + CoinUtils::ConvertNumberToCoinString(data.TotalCoinsAwarded));
  }

  // The dismiss button serves as the call to action whatever the result, a reward included. The
  // collect button is optional and is switched off where the popup has one.
  CTAButton = dismissButton;
  if (collectButton) collectButton->SetActive(false);
  dismissButton->SetActive(true);
}

void FacebookLikePopup::Describe(Description<FacebookLikePopup>& d) {
  d.Base<PopupCTAComponent>().Field("Toggle", &FacebookLikePopup::Toggle, Required);
}

void FacebookLikePopup::CloseClickHandler() {
  const bool isOn = Toggle->State == ToggleControl::ToggleState::On;
  // The toggle's state is written before the base handles the close, so that it is already there
  // if the base sends the analytic. There may be no analytic, and then the state goes unrecorded.
  if (CloseAnalytic* analytic = GetCloseAnalytic()) analytic->Description = isOn ? "True" : "False";
  PopupCTAComponent::CloseClickHandler();
}

void PlayerLevelUp::Describe(Description<PlayerLevelUp>& d) {
  d.Base<PopupCTAComponent>()
      .Field("coinsAwardedText", &PlayerLevelUp::coinsAwardedText)
      .Field("levelText", &PlayerLevelUp::levelText)
      .Field("VIPLevelText", &PlayerLevelUp::VIPLevelText)
      .Field("VIPPointsText", &PlayerLevelUp::VIPPointsText)
      .Field("MaxBetAmountText", &PlayerLevelUp::MaxBetAmountText)
      .Field("MaxBetIncrease", &PlayerLevelUp::MaxBetIncrease);
}

void PlayerLevelUp::SetData(const IEventData& data) {
  const auto& event = data.As<PlayerLevelUpEvent>();
  coinsAwardedText.SetCoins(event.TotalCoinsAwarded);
  levelText.Set(std::to_string(event.Level));
  // An event without a VIP level shows as Bronze.
  VIPLevelText.Set(VIPTier::GetTierString(event.VipLevel.value_or(VIPTier::Tiers::Bronze)));
  VIPPointsText.SetCoins(event.VipPoints);
  MaxBetAmountText.SetCoins(event.MaxBetAmount);
  // An amount of 0 means there is no increase to show, so that part is switched off.
  SetActive(MaxBetIncrease, event.MaxBetAmount > 0);
}

void PlayerLevelUp::CTAClickHandler() {
  // The base handles the click while the popup is still up, and the hiding follows.
  PopupCTAComponent::CTAClickHandler();
  Hide();
}

void AppUpdateAvailablePopup::CTAClickHandler() {
  // The base handler isn't called here, so the exit condition is set by hand, and before Hide so
  // that it is in place when the hiding begins.
  SetExitCondition(AnalyticsManager::UIExitCondition::CTA);
  Hide();
}

}  // namespace Pelzo::Casino
