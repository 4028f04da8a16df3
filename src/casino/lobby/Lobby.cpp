#include "casino/lobby/Lobby.h"

#include "casino/lobby/LobbyScene.h"
#include "casino/lobby/LobbyView.h"
#include "host/network/messages/CommandTable.h"
#include "host/network/messages/LobbyRequests.h"
#include "host/network/messages/ServerCommands.h"
#include "host/network/messages/ServerEvents.h"
#include "runtime/base/Relay.h"

namespace Pelzo::Casino {
namespace {

using Message = const INetworkData&;

void GiftsCollected(Lobby& lobby) {
  lobby.Balance.Show({.showOverlay = true, .coinsFly = true});
  lobby.Hints.Complete(Hint::Gifts);
}

// The coins follow when the wheel closes. A player who was sent away from it has no wheel any more.
void DailyBonusCollected(Lobby& lobby) {
  if (!lobby.Views.IsUp(LobbyView::DailyBonus)) lobby.Balance.Show();
}

// The server may have paid the coins all the same.
void DailyBonusRefused(Lobby& lobby) { lobby.Host.AuthenticateEvent(); }

void HourlyBonusRefused(Lobby& lobby) {
  lobby.HourlyBonus.GiveUp();
  lobby.Host.AuthenticateEvent();
}

void LateSpinPlayed(Lobby& lobby) {
  lobby.Balance.Show();
  lobby.Balance.ShowLevel();
}

void SessionAuthenticated(Lobby& lobby) {
  lobby.Link.NoteSession();
  // The daily wheel tells first what it brings, and may have been played already.
  if (!lobby.Views.IsUp(LobbyView::DailyBonus)) lobby.Balance.Show();
  lobby.Balance.ShowLevel();
}

void SpinFailed(Lobby& lobby) {
  lobby.Balance.Settle({.duration = 0});
  lobby.Spins.SpinSequenceComplete();
}

}  // namespace

Lobby::Lobby(ICasinoController& host, Component& runner, LobbyScene& scene)
    : Host(host),
      Runner(runner),
      Layout(scene),
      Music(*scene.music),
      Views(*scene.popupContainer, Model.PlayerChangedEvent) {
  Model.MessageTakenEvent += Relay(this, Views.MessageEvent);
  Model.EventRepeatedEvent += {this, &Lobby::Acknowledge};
  Link.LostEvent += {&Model, &CasinoModel::ExpectPlayer};
  Link.RestoredEvent += {&Games, &GameSwitch::HideSpinner};
  Link.RestoredEvent += {&Games, &GameSwitch::LeaveUnanswered};
  Logins.StartedEvent += {&Model, &CasinoModel::ExpectPlayer};
}

void Lobby::Acknowledge(const INetworkData& passThrough) const {
  if (!passThrough.IsNull()) Send(AcknowledgeEventRequest(passThrough));
}

void Lobby::UpdateData(const INetworkData& message) {
  using namespace ServerEvents;
  static const CommandTable<Lobby> commands{
      {ServerCommands::Logins, [](Lobby& l, Message m) { l.Logins.LoginReplyHandler(m); }},
      {ServerCommands::AuthenticateUser, SessionAuthenticated},
      {ConcurrencyError, [](Lobby& l) { l.Link.SentAway(DialogType::ErrorConcurrency); }},
      {IdleError, [](Lobby& l) { l.Link.SentAway(DialogType::ErrorConnectionTimeout); }},
      {NewClientVersionRequired, [](Lobby& l, Message m) { l.Link.UpdateRequired(m); }},
      {ServerCommands::ReturnToLobby, [](Lobby& l, Message m) { l.Games.ExitAnsweredHandler(m); }},
      {ServerCommands::Spins, [](Lobby& l) { l.Spins.ReplyHandler(); }},
      {ServerCommands::LateSpin, LateSpinPlayed},
      {ServerCommands::CollectGifts, GiftsCollected},
      {ServerCommands::HourlyBonusCollect, [](Lobby& l) { l.HourlyBonus.CollectedHandler(); }},
      {ServerCommands::DailyBonusCollect, DailyBonusCollected},
      {BatchedProductDelivery, [](Lobby& l, Message m) { l.Purchases.DeliveryHandler(m); }},
      {PurchaseValidationSuccess, [](Lobby& l, Message m) { l.Purchases.SuccessHandler(m); }},
      {PurchaseValidationFailure, [](Lobby& l, Message m) { l.Purchases.FailureHandler(m); }},
  };

  if (!message["data"]) return;
  const std::int64_t ownedBefore = Balance.Owned();
  Model.UpdateData(message);
  Balance.HoldBack(message, ownedBefore);
  commands.Dispatch(*this, message);
  Balance.HideExcess();
  Queue.ExecuteEventQueue();
}

void Lobby::HandleServerError(const INetworkData& errorData) {
  static const CommandTable<Lobby> commands{
      {ServerCommands::LoginEmail, [](Lobby& l) { l.Logins.FailedEvent(); }},
      {ServerCommands::LoginFacebook, [](Lobby& l) { l.Logins.FacebookLoginFailed(); }},
      {ServerCommands::Spins, SpinFailed},
      {ServerCommands::ReturnToLobby, [](Lobby& l) { l.Games.LeaveUnanswered(); }},
      {ServerCommands::HourlyBonusCollect, HourlyBonusRefused},
      {ServerCommands::DailyBonusCollect, DailyBonusRefused},
      {ServerCommands::ValidateReceipt, [](Lobby& l) { l.Purchases.ReceiptRefusedHandler(); }},
  };

  Views.ServerErrorEvent(errorData);
  commands.Dispatch(*this, errorData);
}

}  // namespace Pelzo::Casino
