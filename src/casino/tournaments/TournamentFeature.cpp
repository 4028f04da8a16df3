#include "casino/lobby/Lobby.h"
#include "casino/lobby/LobbyView.h"
#include "casino/lobby/games/GameSidePanel.h"
#include "casino/tournaments/TournamentPanelController.h"
#include "casino/tournaments/TournamentPopups.h"

namespace Pelzo::Casino {

/// Gives the lobby the tournament's panel beside a game, and its popups.
class TournamentFeature : public Component, public ILobbyFeature {
 public:
  static void Describe(Description<TournamentFeature>& d) {
    d.Field("tournamentPanelContainer", &TournamentFeature::tournamentPanelContainer, Required);
  }

  void Join(Lobby& joined) override {
    using Panel = TournamentPanelController;
    lobby = joined;
    popups = lobby->Views.Create<TournamentPopupController>(LobbyView::Tournament);
    const AssetId id(CasinoAssetBundles::CasinoElements2, "Tournament_Panel");
    Panel& panel = LoadTemplate<Panel>(id).Instantiate(tournamentPanelContainer.Get());

    KeepBesideGames(joined.Games, panel);
    panel.ShowTournamentInfoEvent += {this, &TournamentFeature::ShowRules};
    lobby->Model.PlayerChangedEvent += {&panel, &Panel::ForgetPlayer};
    lobby->Views.MessageEvent += {&panel, &Panel::UpdateData};
    lobby->Locks.Watch(Control::Leaderboard, {&panel, &Panel::AllowLeaderboardUpdates});
    lobby->Spins.OutcomeShownEvent += {&panel, &Panel::RenderLeaderboard};
    lobby->Locks.Watch(Control::SideWidgets, {&panel, &Panel::AllowInfoButton});
    lobby->Locks.Watch(Control::Notices, {&panel, [&panel](bool allowed) { panel.PauseNotification(!allowed); }});
  }

 private:
  void ShowRules() {
    popups->CreateRulesPopup();
    lobby->Popups.Show(LobbyView::Tournament);
  }

  Ref<Object> tournamentPanelContainer;
  Ref<Lobby> lobby;
  Ref<TournamentPopupController> popups;
};

PELZO_REGISTER(TournamentFeature);

}  // namespace Pelzo::Casino
