#include "casino/hud/menu/SettingsMenuController.h"
#include "casino/hud/topbar/TopHudController.h"
#include "casino/lobby/Lobby.h"
#include "casino/lobby/LobbyView.h"
#include "host/network/messages/CommandTable.h"
#include "host/network/messages/ServerEvents.h"
#include "host/network/messages/ServerUpdates.h"
#include "runtime/pointer/Pointer.h"

namespace Pelzo::Casino {

/// Brings the top bar into the lobby, with the settings menu that drops from it.
class TopHudFeature : public Component, public ILobbyFeature {
 public:
  static void Describe(Description<TopHudFeature>& d) {
    d.Field("topHudContainer", &TopHudFeature::topHudContainer, Required);
  }

  void Join(Lobby& joined) override {
    lobby = joined;
    bar = Create<TopHudController>("TopHud");
    menu = Create<SettingsMenuController>("SettingsMenu");
    FollowLobby();
    WireBar();
    WireMenu();
  }

 private:
  template <class View>
  View& Create(std::string_view name) {
    return LoadTemplate<View>(AssetId(CasinoAssetBundles::TopHud, name)).Instantiate(topHudContainer.Get());
  }

  void FollowLobby() {
    lobby->Views.MessageEvent += {this, &TopHudFeature::MessageHandler};
    lobby->Model.PlayerChangedEvent += {bar.Get(), &TopHudController::ForgetPlayer};
    lobby->Balance.BalanceEvent += {this, &TopHudFeature::BalanceHandler};
    lobby->Balance.LevelEvent += {this, &TopHudFeature::LevelHandler};
    lobby->Games.SceneEnteredEvent += {this, &TopHudFeature::SceneEnteredHandler};
    lobby->Games.InGameInterfaceEvent += {this, &TopHudFeature::ShowBar};
    lobby->Spins.SpinStartedEvent += {bar.Get(), &TopHudController::PiggyBankPlayAnim};
    lobby->Spins.SpinStartedEvent += {bar.Get(), &TopHudController::NoteSpin};
    lobby->Spins.MaxBetEvent += {bar.Get(), &TopHudController::SetMaxBetState};
    lobby->Host.PopupOpenedEvent += {bar.Get(), &TopHudController::DropCoins};
    lobby->Purchases.DealBoughtEvent += {this, [this] { bar->SetDealState(false); }};
    lobby->Hints.HintEvent += {this, [this](Hint hint) { bar->ShowStoreOnboardingAnimation(hint == Hint::Store); }};
    lobby->Locks.Watch(Control::TopHud, {this, &TopHudFeature::AllowButtons});
    lobby->Locks.Watch(Control::Home, {this, &TopHudFeature::AllowHome});
  }

  void WireBar() {
    bar->LobbyClickEvent += {&lobby->Games, &GameSwitch::GoHome};
    bar->DealClickEvent += {&lobby->Actions, &LobbyActions::ShowDeal};
    bar->PiggyBankClickEvent += {this, [this] { lobby->Popups.Show(LobbyView::PiggyBank); }};
    bar->VipClickEvent += {this, [this] { lobby->Popups.Show(LobbyView::VipRewards); }};
    bar->SettingsClickEvent += {this, &TopHudFeature::SettingsClickHandler};
    bar->StoreClickEvent += {&lobby->Actions, &LobbyActions::ShowCoinStore};
    bar->StoreClickEvent += {this, [this] { lobby->Hints.Complete(Hint::Store); }};
  }

  void WireMenu() {
    menu->CoinStoreClickEvent += {&lobby->Actions, &LobbyActions::ShowCoinStore};
    menu->ContactClickEvent += {this, [this] { OpenSettings(SettingsTab::Contact); }};
    menu->SettingsClickEvent += {this, [this] { OpenSettings(SettingsTab::Settings); }};
    menu->SocialClickEvent += {this, [this] { OpenSettings(SettingsTab::Social); }};
    menu->RateUsClickEvent += {this, &TopHudFeature::OpenRating};
  }

  void MessageHandler(const INetworkData& message) {
    using Bar = TopHudController;
    static const CommandTable<Bar> commands{
        {ServerUpdates::PiggyBankUpdate,
         [](Bar& b, const INetworkData& m) { b.SetPiggyBankCapped(m.Bool("data.capped")); }},
        {ServerEvents::PurchaseTimedPromo, [](Bar& b) { b.SetDealState(false); }},
        {ServerEvents::PlayerLevelUp,
         [](Bar& b, const INetworkData& m) {
           // The bet that was the highest no longer is.
           if (m.At("data.betStopUnlocked")) b.SetMaxBetState(false);
         }},
    };
    bar->UpdateData(message);
    commands.Dispatch(*bar, message);
  }

  void BalanceHandler(std::int64_t balance, const BalanceTally& tally) {
    bar->SetBalance(balance, tally.duration, tally.playSounds, tally.showOverlay);
    const bool rises = balance > std::exchange(shownBalance, balance);
    if (rises && tally.coinsFly) bar->SendCoins(Pointer::Instance().Position());
  }

  void LevelHandler(int level, float progress) {
    bar->SetLevel(level);
    bar->SetLevelProgress(progress, LobbyBalance::LevelProgressDuration);
  }

  void SceneEnteredHandler(Scene scene) {
    bar->Show();
    if (scene == Scene::Game) return bar->SetInGameState();
    bar->SetLobbyState();
  }

  void ShowBar(bool show) {
    if (show) return bar->Show();
    bar->Owner().SetActive(false);
  }

  void AllowButtons(bool allowed) {
    using enum TopHudController::TopHudButton;
    bar->SetButtonsEnabled({CoinBalance, Deal, LevelUp, PiggyBank, Store, Settings, Vip}, allowed);
    // The menu's entries know no locks, and would open a popup in the middle of a launch or a spin.
    if (!allowed) menu->Hide();
  }

  void AllowHome(bool allowed) { bar->SetButtonsEnabled({TopHudController::TopHudButton::Home}, allowed); }

  void SettingsClickHandler() {
    if (menu->HiddenOrHiding()) menu->Show();
  }

  void OpenSettings(SettingsTab tab) {
    menu->Hide();
    lobby->Actions.ShowSettings(tab);
  }

  void OpenRating() {
    menu->Hide();
    lobby->Popups.Show(LobbyView::Rating);
  }

  Ref<Object> topHudContainer;
  Ref<Lobby> lobby;
  Ref<TopHudController> bar;
  Ref<SettingsMenuController> menu;
  std::int64_t shownBalance = 0;
};

PELZO_REGISTER(TopHudFeature);

}  // namespace Pelzo::Casino
