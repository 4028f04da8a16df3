#include "casino/hud/topbar/TopHudController.h"

#include <utility>

#include "host/analytics/ClientAnalytics.h"
#include "host/network/messages/CommandTable.h"
#include "host/network/messages/ServerUpdates.h"
#include "model/CasinoModel.h"
#include "runtime/base/Relay.h"

namespace Pelzo::Casino {

PELZO_REGISTER(StoreIndicatorButton);
PELZO_REGISTER(TopHudController);

void TopHudController::Describe(Description<TopHudController>& d) {
  using Self = TopHudController;
  d.Base<AnimatedComponent>()
      .Field("lobbyButton", &Self::lobbyButton, Required)
      .Field("dealButton", &Self::dealButton, Required)
      .Field("dealStoreButton", &Self::dealStoreButton, Required)
      .Field("piggyBankButton", &Self::piggyBankButton, Required)
      .Field("settingsButton", &Self::settingsButton, Required)
      .Field("storeButton", &Self::storeButton, Required)
      .Field("vipButton", &Self::vipButton, Required)
      .Field("levelUpButton", &Self::levelUpButton, Required)
      .Field("coinBalanceButton", &Self::coinBalanceButton, Required)
      .Field("coinBalance", &Self::coinBalance, Required)
      .Field("coinBalanceOverlay", &Self::coinBalanceOverlay)
      .Field("coinFlight", &Self::coinFlight, Required)
      .Field("experienceBar", &Self::experienceBar, Required)
      .Field("Vips", &Self::Vips)
      .Field("levelUpRewardsDropdown", &Self::levelUpRewardsDropdown, Required)
      .Field("maxBetKapowIndicator", &Self::maxBetKapowIndicator, Required)
      .Field("StoreOnboardingAnimation", &Self::StoreOnboardingAnimation, Required);
}

void TopHudController::SetButtonsEnabled(std::initializer_list<TopHudButton> buttons, bool enabled) {
  for (const TopHudButton name : buttons) {
    ClickAnalytic* analytic = name == TopHudButton::Home && enabled ? lobbyButton->GetClickAnalytic() : nullptr;
    if (analytic) analytic->Description = ApplicationState::Instance().CurrentGameId;
    for (AnalyticButton* button : ButtonsOf(name)) button->SetEnabledState(enabled);
  }
}

void TopHudController::SetBalance(std::int64_t balance, float duration, bool playSounds, bool showOverlay) {
  if (coinBalanceOverlay) coinBalanceOverlay->StartFrom(coinBalance->ShownBalance().value_or(balance));
  coinBalance->TallyDuration = duration;
  coinBalance->SetBalance(balance, duration > 0, playSounds);
  if (!coinBalanceOverlay) return;
  coinBalanceOverlay->TallyDuration = duration;
  coinBalanceOverlay->SetBalance(balance, duration > 0, playSounds, showOverlay);
}

void TopHudController::SetLevel(int level) {
  experienceBar->SetLevel(level);
  levelUpRewardsDropdown->SetNextLevel(level + 1);
  maxBetKapowIndicator->SetPlayerLevel(level);
}

void TopHudController::SetLevelProgress(float progress, float duration) {
  experienceBar->SetBarProgress(progress, duration);
  levelUpRewardsDropdown->SetPercentage(progress);
}

void TopHudController::SetVipTier(VIPTier::Tiers tier) {
  if (std::exchange(vipTier, tier) == tier) return;
  for (std::size_t i = 0; i < Vips.size(); ++i) SetActive(Vips[i], i == static_cast<std::size_t>(tier));
}

void TopHudController::SetDealState(bool dealAvailable) {
  storeButton->SetActive(!dealAvailable);
  dealButton->SetActive(dealAvailable);
  dealStoreButton->SetActive(dealAvailable);
}

void TopHudController::UpdateData(const INetworkData& message) {
  static const CommandTable<TopHudController> commands{
      {ServerUpdates::PromoXPKapowBonanzaUpdate, &TopHudController::BonanzaHandler},
      {ServerUpdates::StoreInventory, &TopHudController::InventoryHandler},
  };
  const INetworkData data = message["data"];
  if (const auto level = data.Try<int>("config.maxBetKapowUnlockLevel")) maxBetKapowIndicator->SetUnlockLevel(*level);
  commands.Dispatch(*this, message);
  if (const INetworkData nextLevel = data.At("player.nextLevel")) levelUpRewardsDropdown->UpdateData(nextLevel);
  if (const auto tier = data.Try<std::string>("player.vipLevel")) SetVipTier(VIPTier::EvalTier(*tier));
}

void TopHudController::ForgetPlayer() {
  SetDealState(false);
  SetPiggyBankCapped(false);
  EndBonanza();
  maxBetKapowIndicator->ForgetPlayer();
}

void TopHudController::EnableStep() {
  AnimatedComponent::EnableStep();
  whileEnabled.Add(levelUpButton->ClickEvent, {this, &TopHudController::LevelUpClickHandler});
  whileEnabled.Add(lobbyButton->ClickEvent, {this, &TopHudController::LobbyClickHandler});
  whileEnabled.Add(dealButton->DealExpiredEvent, {this, [this] { SetDealState(false); }});
  whileEnabled.Add(dealButton->ClickEvent, Relay(this, DealClickEvent));
  whileEnabled.Add(piggyBankButton->ClickEvent, Relay(this, PiggyBankClickEvent));
  whileEnabled.Add(settingsButton->ClickEvent, Relay(this, SettingsClickEvent));
  whileEnabled.Add(vipButton->ClickEvent, Relay(this, VipClickEvent));
  whileEnabled.Add(coinBalance->BalanceSetEvent, Relay(this, CoinBalanceSetEvent));
  whileEnabled.Add(coinBalanceButton->ClickEvent, Relay(this, StoreClickEvent));
  for (AnalyticButton* button : ButtonsOf(TopHudButton::Store))
    whileEnabled.Add(button->ClickEvent, Relay(this, StoreClickEvent));
}

void TopHudController::FrameStep() {
  if (XPBonanzaExpirationTime && *XPBonanzaExpirationTime < CasinoModel::ServerTime()) EndBonanza();
}

std::vector<AnalyticButton*> TopHudController::ButtonsOf(TopHudButton button) const {
  // clang-format off
  switch (button) {
    case TopHudButton::CoinBalance: return {coinBalanceButton.Get()};
    case TopHudButton::Deal:        return {dealButton.Get()};
    case TopHudButton::Home:        return {lobbyButton.Get()};
    case TopHudButton::LevelUp:     return {levelUpButton.Get()};
    case TopHudButton::PiggyBank:   return {piggyBankButton.Get()};
    case TopHudButton::Settings:    return {settingsButton.Get()};
    case TopHudButton::Store:       return {storeButton.Get(), dealStoreButton.Get(), StoreOnboardingAnimation.Get()};
    case TopHudButton::Vip:         return {vipButton.Get()};
  }
  // clang-format on
  return {};
}

void TopHudController::TakeForm(bool inGame) {
  lobbyButton->SetActive(inGame);
  vipButton->SetActive(!inGame);
  // A game tells its bet while it loads, when the scene is still the lobby.
  maxBetKapowIndicator->UpdateVisualState();
}

void TopHudController::BonanzaHandler(const INetworkData& message) {
  experienceBar->SetXPKapowBonanza();
  levelUpRewardsDropdown->SetXPKapowBonanza();
  XPBonanzaExpirationTime = message.Long("data.expiryTime");
}

void TopHudController::EndBonanza() {
  XPBonanzaExpirationTime.reset();
  experienceBar->UnsetXPKapowBonanza();
  levelUpRewardsDropdown->UnsetXPKapowBonanza();
}

void TopHudController::InventoryHandler(const INetworkData& message) {
  const INetworkData data = message["data"];
  const bool isSaleOn = data.Bool("coinStore.isSaleOn");
  for (BuyCoinsButton* button : {dealStoreButton.Get(), storeButton.Get()}) {
    button->SetButtonSkin(isSaleOn ? BuyCoinsButtonSkin::Sale : BuyCoinsButtonSkin::BuyCoins);
    button->SetSaleExpirationTime(isSaleOn ? data.Try<std::int64_t>("coinStore.expiryTime") : std::nullopt);
  }

  const auto dealEnd = data.Try<std::int64_t>("dealButton.expiryTime");
  SetDealState(!data["dealButton"].IsNull());
  dealButton->SetButtonSkin(dealEnd ? DealButtonSkin::Timed : DealButtonSkin::Untimed);
  if (dealEnd) dealButton->SetCountdownExpiration(*dealEnd);
}

void TopHudController::LobbyClickHandler() {
  LobbyClickEvent();
  maxBetKapowIndicator->PlayLobbyAnimation();
}

void TopHudController::LevelUpClickHandler() {
  if (levelUpRewardsDropdown->ShownOrShowing()) return levelUpRewardsDropdown->Hide();
  levelUpRewardsDropdown->Show(true);
}

}  // namespace Pelzo::Casino
