#include "casino/lobby/LobbyLink.h"

#include "casino/lobby/Lobby.h"
#include "casino/lobby/LobbyView.h"
#include "host/network/messages/ServerEvents.h"
#include "model/events/ServerEventTable.h"

namespace Pelzo::Casino {

LobbyLink::LobbyLink(Lobby& lobby) : lobby(lobby) {
  lobby.Model.PlayerChangedEvent += {this, &LobbyLink::PlayerChangedHandler};
  lobby.Dialogs.HidingEvent += {this, &LobbyLink::DialogHidingHandler};
  lobby.Dialogs.HiddenEvent += {this, [this](DialogType type, std::optional<bool>) { DialogHiddenHandler(type); }};
}

void LobbyLink::ShowConnectingDialog() {
  if (lobby.Views.IsUp(LobbyView::AppUpdateRequired)) return;
  lobby.Dialogs.Show(DialogType::Reconnecting);
  NoteLoss();
}

void LobbyLink::NoteSession() {
  if (!std::exchange(isDown, false)) return;
  lobby.Dialogs.Hide(DialogType::Reconnecting);
  RestoredEvent();
}

void LobbyLink::SentAway(DialogType reason) {
  lobby.Dialogs.Show(reason);
  NoteLoss();
  // The next login may well be another player's.
  lobby.Logins.StartedEvent();
  lobby.Popups.HideAll();
  lobby.Games.UnloadGameAndLaunchLobby();
}

void LobbyLink::UpdateRequired(const INetworkData& message) {
  auto event = lobby.Model.Events.GetQueuedEventByType(ServerEvents::NewClientVersionRequired, true);
  if (!event) event = CreateEventData(ServerEvents::NewClientVersionRequired, message["data"]);

  isDown = false;
  lobby.Spins.StopAutoPlay();
  lobby.Games.HideSpinner();
  lobby.Queue.ProcessAndShowComponent(*event, LobbyView::AppUpdateRequired);
  // These would wait for the server for ever.
  using enum DialogType;
  for (const DialogType waiting : {Reconnecting, LoggingIn, PurchaseProcessing}) lobby.Dialogs.Hide(waiting);
}

void LobbyLink::NoteLoss() {
  isDown = true;
  lobby.Spins.StopAutoPlay();
  LostEvent();
}

// Nothing that is up was meant for the next player. What the last one has bought is delivered all the same, and told.
void LobbyLink::PlayerChangedHandler() {
  // This version is of no use to the next one either.
  if (lobby.Views.IsUp(LobbyView::AppUpdateRequired)) return;
  lobby.Popups.HideAll();
  using enum DialogType;
  for (const DialogType personal : {GiftCardPrompt, PromoLinkClaimed, PromoLinkExpired}) lobby.Dialogs.Hide(personal);
}

void LobbyLink::DialogHidingHandler(DialogType type) {
  if (AsksToReconnect(type)) lobby.Dialogs.Show(DialogType::Reconnecting);
}

void LobbyLink::DialogHiddenHandler(DialogType type) {
  if (AsksToReconnect(type)) lobby.Host.UserInitiatedReconnectEvent();
  // Another dialog has taken its place for a while.
  if (isDown && !lobby.Dialogs.IsAnyUp()) lobby.Dialogs.Show(DialogType::Reconnecting);
}

}  // namespace Pelzo::Casino
