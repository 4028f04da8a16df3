/*
 * Stands between the server's messages and what the player sees. StartStep registers the lobby
 * with the CasinoManager, and Init makes the model, which has to exist before a message with data
 * comes in. UpdateData then takes each message through the model, the notice and the view, and
 * last tries the event queue. The queue runs only when it has been released, the application is
 * idle and no animation is waited on; what can't run stays queued and is tried again with the next
 * message.
 */
#include "app/standins/StandInLobby.h"

#include "host/analytics/AnalyticsManager.h"
#include "host/errors/ErrorLogger.h"
#include "host/network/messages/LobbyRequests.h"
#include "host/network/messages/ServerCommands.h"
#include "host/services/IPurchaseProxy.h"
#include "model/ClampedSum.h"
#include "model/events/ServerEventTable.h"
#include "shell/CasinoManager.h"

namespace Pelzo::Casino {
namespace {

constexpr float MusicVolume = 0.6f;
constexpr float CountUpSeconds = 1.5f;

}  // namespace

PELZO_REGISTER(StandInLobby);

void StandInLobby::Describe(Description<StandInLobby>& d) {
  d.Field("view", &StandInLobby::view, Required)
      .Field("notice", &StandInLobby::notice, Required)
      .Field("updateRequired", &StandInLobby::updateRequired, Required)
      .Field("DashContainer", &StandInLobby::dashContainer, Required)
      .Field("GameWindowContainer", &StandInLobby::gameWindowContainer, Required)
      .Field("music", &StandInLobby::music);
}

void StandInLobby::Init() {
  // A second call must not replace the model, to which others may hold a pointer, nor connect the
  // handlers twice.
  if (model) return;
  model = std::make_unique<CasinoModel>();
  ErrorLogger::Instance().CasinoModel = *model;
  view->BuyEvent +=
      {this, [this](const std::string& id, const std::string& storeId) { PurchaseRequestEvent(id, storeId); }};
  notice->ReconnectEvent += {this, [this] { UserInitiatedReconnectEvent(); }};
}

void StandInLobby::StartLobbyMusic() {
  music.Play(MusicVolume);
  // The load screen has just gone. Until now the view would only have been drawn unseen beneath it.
  view->Show();
  AnalyticsManager::SendLobbyLoadedEvent();
}

void StandInLobby::UpdateData(const INetworkData& message) {
  if (!message["data"]) return;
  // The model comes first, as all the steps below read from it or depend on what it has queued.
  model->UpdateData(message);
  if (IsOneOf(message.Command(), ServerCommands::Logins)) LoginHandler();
  if (message.Command() == ServerEvents::NewClientVersionRequired) UpdateRequiredHandler(message);
  notice->UpdateData(message);
  view->ShowPlayer(*model);
  // Shows at once what the player has without the coins still queued. ExecuteEventQueue then
  // counts up to the rest, so the order of these two calls makes the win visible.
  UpdateCoinBalance(0);
  ExecuteEventQueue();
}

void StandInLobby::HandleServerError(const INetworkData& errorData) {
  Log::Warning("The server has refused \"{:.80}\".", errorData.Command());
}

void StandInLobby::ShowConnectingDialog() { notice->Tell(DialogType::Reconnecting); }

void StandInLobby::HandleTransactionFailure(const std::string&, const std::string& error) {
  // The player knows of their own cancelling, so it brings up no notice.
  if (error == TransactionErrorType::USER_CANCELLED) return;
  notice->Tell(error == TransactionErrorType::IAP_INIT_FAILED ? DialogType::IapFailedToInit
                                                              : DialogType::PurchaseFailure);
}

void StandInLobby::SuppressEventQueueExecution() {
  // A release still waiting for its frames would otherwise set queueMayRun again after this call.
  release.Stop();
  queueMayRun = false;
}

void StandInLobby::UpdateCoinBalance(float duration) {
  if (!model->Player()) return;
  // Coins show only once the event that brought them has.
  const auto pending = ClampedSum(model->Events.TotalCoinsFromQueuedEvents(), model->CoinsWitheldByGame);
  // With 1,200 coins, 300 in queued events and 200 withheld by a game, 700 are shown. When as much
  // or more is pending than the player has, 0 is shown, and a negative pending sum counts as 0, so
  // it never adds coins.
  view->ShowBalance(
      pending < model->Player()->Coins ? ClampedSum(model->Player()->Coins, -std::max<std::int64_t>(pending, 0)) : 0,
      duration);
}

void StandInLobby::StartStep() { CasinoManager::Instance().RegisterController(*this); }

void StandInLobby::LoginHandler() {
  ApplicationState& state = CasinoModel::GetApplicationState();
  state.Idle = true;
  // A login may also follow a lost link in the middle of another scene, which then stays the
  // current one.
  if (state.CurrentScene == Scene::Login) state.CurrentScene = Scene::Lobby;
}

void StandInLobby::UpdateRequiredHandler(const INetworkData& message) {
  // The notice is silenced first, so that nothing it would tell of this or a later message covers
  // the popup.
  notice->MakeWayForGood();
  updateRequired->SetData(*CreateEventData(message.Command(), message["data"]));
  updateRequired->Show();
}

Routine StandInLobby::ReleaseQueue() {
  // Until both frames have passed, SuppressEventQueueExecution can still call the release off.
  co_await NextFrame();
  co_await NextFrame();
  queueMayRun = true;
  ExecuteEventQueue();
}

void StandInLobby::ExecuteEventQueue() {
  const bool isIdle = CasinoModel::GetApplicationState().Idle && !CasinoModel::WaitOnAnimation();
  // Leaves before PopupOpenedEvent, so that the opened and finished events always come as a pair
  // and an empty queue raises neither.
  if (!queueMayRun || !isIdle || !model->Events.EventsQueued()) return;
  PopupOpenedEvent();
  while (const auto event = model->Events.GetNextQueuedEvent()) {
    for (const INetworkData& callback : event->ServerCallbackObjects())
      SendServerRequestEvent(AcknowledgeEventRequest(callback));
    view->List(*event);
  }
  // The queue is empty by now, so its coins are no longer held back and the balance counts up to
  // them.
  UpdateCoinBalance(CountUpSeconds);
  PopupQueueFinishedEvent();
}

}  // namespace Pelzo::Casino
