#include "casino/lobby/Lobby.h"
#include "casino/lobby/games/GameSidePanel.h"
#include "casino/sidepanels/CasinoWidgetController.h"
#include "host/network/messages/ServerEvents.h"

namespace Pelzo::Casino {

/// Gives the lobby the widgets beside a game.
class SideWidgetsFeature : public Component, public ILobbyFeature {
 public:
  static void Describe(Description<SideWidgetsFeature>& d) {
    d.Field("widgetContainer", &SideWidgetsFeature::widgetContainer, Required);
  }

  void Join(Lobby& lobby) override {
    const AssetId id(CasinoAssetBundles::CasinoElements2, "Widget_Panel");
    panel = LoadTemplate<Panel>(id).Instantiate(widgetContainer.Get());
    Follow(lobby);
    Wire(lobby);
  }

 private:
  using Panel = CasinoWidgetController;

  void Follow(Lobby& lobby) {
    KeepBesideGames(lobby.Games, *panel);
    lobby.Views.MessageEvent += {panel.Get(), &Panel::UpdateData};
    lobby.Model.PlayerChangedEvent += {panel.Get(), &Panel::ForgetPlayer};
    lobby.Logins.StartedEvent += {panel.Get(), &Panel::RemovePromoWidgetsDuringLogin};
    lobby.Logins.FailedEvent += {panel.Get(), &Panel::RestorePromoWidgetsAfterFailedLogin};
    lobby.Queue.EventTakenEvent += {this, &SideWidgetsFeature::EventTakenHandler};
    lobby.Actions.PromotionEndedEvent += {this, &SideWidgetsFeature::PromotionEndedHandler};
    lobby.Locks.Watch(Control::SideWidgets, {this, &SideWidgetsFeature::AllowInteraction});
    lobby.Locks.Watch(Control::HourlyBonus, {panel.Get(), &Panel::AllowHourlyBonus});
  }

  void Wire(Lobby& lobby) {
    panel->HourlyBonusCollectEvent += {&lobby.HourlyBonus, &HourlyBonusCollection::Collect};
    panel->HourlyBonusPurchaseEvent += {&lobby.Purchases, &LobbyPurchases::MakePurchase};
    panel->PromoGoodieBagWidgetClickedEvent += {&lobby.Actions, &LobbyActions::ShowCoinStore};
    panel->PromoSpinToWinWidgetClickedEvent += {&lobby.Actions, &LobbyActions::CheckPromoSpinToWinState};
    panel->PromoSpinToWinWidgetAnimationCompleteEvent += {&lobby.Queue, &PopupQueue::FollowAnimationHold};
  }

  void EventTakenHandler(const IEventData& event) {
    using namespace ServerEvents;
    if (event.Type() == TriggerPromoSpinToWinProgressPopup) panel->UpdatePromoSpinToWinWidget();
    if (event.Type() == TriggerPromoSpinToWinAchievedPopup || event.Type() == TriggerPromoSpinToWinRewardPopup) {
      panel->PromoSpinToWinTargetReached();
    }
  }

  void PromotionEndedHandler(ExpiringPromoTypes type) {
    if (type == ExpiringPromoTypes::SpinToWin) panel->RemovePromoSpinToWinWidget();
  }

  void AllowInteraction(bool allowed) { allowed ? panel->EnableIntercation() : panel->DisableIntercation(); }

  Ref<Object> widgetContainer;
  Ref<Panel> panel;
};

PELZO_REGISTER(SideWidgetsFeature);

}  // namespace Pelzo::Casino
