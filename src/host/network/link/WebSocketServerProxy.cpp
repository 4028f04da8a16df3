#include "host/network/link/WebSocketServerProxy.h"

#include "host/errors/ErrorLogger.h"
#include "host/network/messages/NetworkData.h"
#include "host/network/messages/NetworkUtils.h"
#include "host/network/messages/ServerCommands.h"
#include "host/network/messages/ServerEvents.h"
#include "runtime/base/Text.h"
#include "runtime/core/Application.h"

namespace Pelzo {
namespace {

/// Some servers put the player's whole record into every message, and leave blank what they do not tell: the account,
/// or all of it. To its readers, that would be another player, and one without coins.
INetworkData WithoutBlankPlayer(const INetworkData& message) {
  const INetworkData data = message["data"], player = data["player"], account = player["accountId"];
  const bool isBlank = player.Try<int>("level") == 0 && player.Long("coins") == 0;
  if (account ? !account.Text().empty() : !isBlank) return message;
  return Replaced(message, "data", Replaced(data, "player", isBlank ? nullptr : Replaced(player, "accountId", {})));
}

}  // namespace

void WebSocketServerProxy::WakeStep() {
  keepAlive.PingEvent += {this, [this] { CallServer(pingRequest); }};
  keepAlive.DeadEvent += {this, [this] { ClosedHandler("The server has fallen silent."); }};
  pacing.AttemptExpiredEvent += {this, [this] { ClosedHandler("The server did not accept it in time."); }};
  pacing.ReconnectDueEvent += {this, &WebSocketServerProxy::ReconnectDueHandler};
  App().FocusChangedEvent += {this, &WebSocketServerProxy::FocusChangedHandler};
}

void WebSocketServerProxy::Connect() {
  if (websocket) return;
  automaticReconnect = true;
  MarkConnecting();
  pacing.NoteAttempt();
  websocket = std::make_unique<WebSocket>(SocketAddress());
  websocket->OpenEvent += {this, &WebSocketServerProxy::ConnectHandler};
  websocket->MessageEvent += {this, &WebSocketServerProxy::MessageHandler};
  websocket->ErrorEvent += [](const std::string& error) { Log::Error("{}", error); };
  websocket->ClosedEvent += {this, &WebSocketServerProxy::ClosedHandler};
}

void WebSocketServerProxy::Reconnect() {
  if (Is(ServerProxyState::Connected)) DropSocket();
  Connect();
}

void WebSocketServerProxy::Send(std::string text) {
  if (Is(ServerProxyState::Connected)) websocket->Send(std::move(text));
}

void WebSocketServerProxy::ProcessMessage(const INetworkData& message) {
  if (MessageFilter && MessageFilter->Withholds(message)) return;
  if (IsError(message)) return ServerErrorEvent(message);
  keepAlive.NoteMessage();
  pacing.NoteMessage();
  if (message.Command() == ServerCommands::Ping) return keepAlive.NotePingReply();
  if (IsOneOf(message.Command(), ServerEvents::Dismissals)) automaticReconnect = false;
  ServerMessageEvent(message);
}

void WebSocketServerProxy::DropSocket() {
  std::exchange(websocket, nullptr)->Close();
  keepAlive.Stop();
  pacing.NoteLoss();
  ForgetSocket();
  // This comes last, as a listener may connect again.
  TriggerDisconnected();
}

void WebSocketServerProxy::ConnectHandler() {
  pacing.NoteOpen();
  TriggerConnected();
  Guarded([this] { Greet(); });
  TriggerReady();
  keepAlive.BeginPinging();
}

void WebSocketServerProxy::MessageHandler(const std::string& text) {
  ProcessMessage(WithoutBlankPlayer(NetworkUtils::TransformResponseData(text)));
}

void WebSocketServerProxy::ClosedHandler(const std::string& reason) {
  const std::string warning = fmt::format("The connection to {} has ended: {}", SocketAddress().url, reason);
  // Phones lose their network all the time, which is no error. A certificate that is refused is the operator's.
  if (Contains(reason, "certificate")) {
    ErrorLogger::WarnOfKind("certificate", warning);
  } else {
    Log::Warning("{}", warning);
  }
  DropSocket();
}

void WebSocketServerProxy::ReconnectDueHandler() {
  if (automaticReconnect) Connect();
}

void WebSocketServerProxy::FocusChangedHandler(bool hasFocus) {
  if (!hasFocus) {
    keepAlive.Stop();
  } else if (Is(ServerProxyState::Connected)) {
    keepAlive.BeginPinging(KeepAlive::UrgentInterval);
  }
}

}  // namespace Pelzo
