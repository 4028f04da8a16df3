#include "casino/events/EventPopupHosts.h"
#include "casino/events/JackpotPopupHosts.h"
#include "casino/events/OpenToPublic.h"
#include "casino/lobby/Lobby.h"
#include "casino/lobby/LobbyView.h"
#include "integration/ICabinetManager.h"

namespace Pelzo::Casino {

/// Gives the lobby the popups of wins, levels, jackpots, rewards and hints.
class EventPopupsFeature : public Component, public ILobbyFeature {
 public:
  void Join(Lobby& lobby) override {
    LobbyViews& views = lobby.Views;
    views.Create<BigWinController>(LobbyView::BigWin);
    views.Create<BonusGameShareController>(LobbyView::BonusGameShare);
    views.Create<RewardsPopupController>(LobbyView::Rewards);
    views.Create<PlayerLevelUp>(LobbyView::PlayerLevelUp, "casino_elements_3/Popup_LevelUp");
    views.Create<AppUpdateAvailablePopup>(LobbyView::AppUpdateAvailable, "casino_elements_3/Popup_UpdateAvailable");

    auto& unlocks = views.Create<SlotUnlocksController>(LobbyView::SlotUnlocks);
    unlocks.PlaySlotEvent += {&lobby.Games, &GameSwitch::PlayUnlockedGame};
    auto& openGames = views.Create<OpenToPublicController>(LobbyView::OpenToPublic);
    openGames.PlaySlotEvent += {&lobby.Games, &GameSwitch::PlayOpenGame};
    auto& hints = views.Create<OnboardingPopupController>(LobbyView::Onboarding);
    hints.OnboardingCTAClickEvent += {&lobby.Actions, &LobbyActions::OnboardingCTAClickHandler};
    auto& jackpots = views.Create<ProgressiveJackpotWinController>(LobbyView::JackpotWin);
    jackpots.PurchaseProductEvent += {&lobby.Purchases, &LobbyPurchases::MakePurchase};
    auto& bets = views.Create<ProgressiveBetSelectorPopupController>(LobbyView::ProgressiveBetSelector);
    bets.BetIndexSelectedEvent += {this, [](int index) { Instance<ICabinetManager>().SetBetIndex(index); }};
  }
};

PELZO_REGISTER(EventPopupsFeature);

}  // namespace Pelzo::Casino
