#pragma once

#include <cstdint>
#include <initializer_list>
#include <optional>
#include <vector>

#include "casino/hud/topbar/BuyCoinsButton.h"
#include "casino/hud/topbar/CoinBalanceOverlay.h"
#include "casino/hud/topbar/CoinFlight.h"
#include "casino/hud/topbar/DealButton.h"
#include "casino/hud/topbar/ExperienceBar.h"
#include "casino/hud/topbar/LevelUpRewardsDropdown.h"
#include "casino/hud/topbar/MaxBetKapowIndicator.h"
#include "casino/hud/topbar/PiggyBankButton.h"
#include "model/player/VIPTier.h"

namespace Pelzo::Casino {

/// The pointer that invites a new player to the store. A tap on it counts as one on the store's button.
class StoreIndicatorButton : public AnalyticButton {};

/// The bar along the top of the screen, in the lobby and over a game. It shows what it is told, and decides nothing.
class TopHudController : public AnimatedComponent {
 public:
  enum class TopHudButton { CoinBalance, Deal, Home, LevelUp, PiggyBank, Settings, Store, Vip };

  static void Describe(Description<TopHudController>& d);

  Event<> LobbyClickEvent;
  Event<> DealClickEvent;
  Event<> PiggyBankClickEvent;
  Event<> SettingsClickEvent;
  /// For either store button, the balance and the store's pointer.
  Event<> StoreClickEvent;
  Event<> VipClickEvent;
  /// The balance has counted to its new value.
  Event<> CoinBalanceSetEvent;

  /// A disabled button stays in sight. Home's click is reported with the game that runs when it is enabled.
  void SetButtonsEnabled(std::initializer_list<TopHudButton> buttons, bool enabled);

  /// Home takes the place of the VIP button in a game.
  void SetLobbyState() { TakeForm(false); }
  void SetInGameState() { TakeForm(true); }

  /// With a duration of 0 it jumps.
  void SetBalance(std::int64_t balance, float duration, bool playSounds, bool showOverlay);
  /// From a point of the screen to the balance.
  void SendCoins(Vec2 from) { coinFlight->Fly(from); }
  /// They fly over everything, and would cross what has just opened.
  void DropCoins() { coinFlight->End(); }
  void SetLevel(int level);
  void SetLevelProgress(float progress, float duration);
  void SetVipTier(VIPTier::Tiers tier);
  void SetMaxBetState(bool maxBetActive) { maxBetKapowIndicator->SetMaxBetActive(maxBetActive); }
  void SetPiggyBankCapped(bool capped) { piggyBankButton->SetPiggyBankFull(capped); }
  void PiggyBankPlayAnim() { piggyBankButton->PlayAddAnimation(); }
  void NoteSpin() { maxBetKapowIndicator->NoteSpin(); }
  /// With a deal, its button and a small store button share the room of the large one.
  void SetDealState(bool dealAvailable);
  void ShowStoreOnboardingAnimation(bool show) { StoreOnboardingAnimation->SetActive(show); }

  void UpdateData(const INetworkData& message);
  void ForgetPlayer();

 protected:
  void EnableStep() override;
  void FrameStep() override;

 private:
  std::vector<AnalyticButton*> ButtonsOf(TopHudButton button) const;
  void TakeForm(bool inGame);
  void BonanzaHandler(const INetworkData& message);
  void EndBonanza();
  void InventoryHandler(const INetworkData& message);
  void LobbyClickHandler();
  void LevelUpClickHandler();

  Ref<AnalyticButton> lobbyButton;
  Ref<DealButton> dealButton;
  Ref<BuyCoinsButton> dealStoreButton;
  Ref<PiggyBankButton> piggyBankButton;
  Ref<AnalyticButton> settingsButton;
  Ref<BuyCoinsButton> storeButton;
  Ref<AnalyticButton> vipButton;
  Ref<AnalyticButton> levelUpButton;
  Ref<AnalyticButton> coinBalanceButton;
  Ref<CoinBalance> coinBalance;
  Ref<CoinBalanceOverlay> coinBalanceOverlay;
  Ref<CoinFlight> coinFlight;
  Ref<ExperienceBar> experienceBar;
  /// A badge for each tier, in their order.
  std::vector<Ref<Object>> Vips;
  Ref<LevelUpRewardsDropdown> levelUpRewardsDropdown;
  Ref<MaxBetKapowIndicator> maxBetKapowIndicator;
  Ref<StoreIndicatorButton> StoreOnboardingAnimation;

  VIPTier::Tiers vipTier = VIPTier::Tiers::Bronze;
  /// In milliseconds of the server's clock, while a bonanza runs.
  std::optional<std::int64_t> XPBonanzaExpirationTime;
};

}  // namespace Pelzo::Casino
