#include "host/network/link/AuthenticatedServerProxy.h"

#include "host/network/messages/ClientData.h"
#include "host/network/messages/NetworkUtils.h"
#include "host/network/messages/ServerCommands.h"
#include "host/network/messages/ServerEvents.h"
#include "host/settings/AppSettings.h"
#include "integration/IGameLayer.h"
#include "runtime/core/Application.h"

namespace Pelzo {
namespace {

INetworkData AsLateSpin(const INetworkData& answer) {
  return Replaced(answer, "command", StringData("command", ServerCommands::LateSpin));
}

}  // namespace

void AuthenticatedServerProxy::WakeStep() {
  WebSocketServerProxy::WakeStep();
  awaitedAnswers.OverdueEvent += {this, &AuthenticatedServerProxy::AnswerOverdueHandler};
}

void AuthenticatedServerProxy::CallServer(const INetworkData& request) {
  if (IsOneOf(request.Command(), ServerCommands::Logins)) ChosenLogin = SentLogin = request.Command();
  Ask(request);
}

void AuthenticatedServerProxy::Ask(const INetworkData& request) {
  Repeat(request);
  // Before the first login the load screen has a patience of its own, and a new socket would greet it once more.
  if (Is(ServerProxyState::Connected) && ServerRequest::AppToken()) AwaitAnswer(request);
}

void AuthenticatedServerProxy::AwaitAnswer(const INetworkData& request) {
  const bool again = socketCosts.WasIgnored(request);
  awaitedAnswers.Expect(request, again ? AwaitedAnswers::SecondPatience : AwaitedAnswers::Patience);
}

void AuthenticatedServerProxy::Repeat(const INetworkData& request) {
  if (socketCosts.IsBarred(request)) return;
  std::string text = NetworkUtils::TransformRequestData(request);
  owner.NoteRequest(request);
  savedOutboundServerRequests.Hold(request, Is(ServerProxyState::Connected));
  if (Is(ServerProxyState::Connected)) socketCosts.NoteSent(request);
  Send(std::move(text));
}

void AuthenticatedServerProxy::Reconnect() {
  // On a new socket the same tokens would meet with the same refusal. The load screen offers other ways in.
  if (isSessionLost) return App().Restart();
  WebSocketServerProxy::Reconnect();
}

WebSocket::Options AuthenticatedServerProxy::SocketAddress() const {
  const AppSettings& settings = AppSettings::Instance();
  return {.url = settings.ServerUrl(), .caFile = settings.CaFile, .longestMessage = NetworkUtils::MaxLength};
}

void AuthenticatedServerProxy::Greet() {
  if (ServerRequest::AppToken()) Authenticate();
}

void AuthenticatedServerProxy::ForgetSocket() {
  owner.NoteNewSocket();
  savedOutboundServerRequests.NoteSocketLost();
  awaitedAnswers.Forget();
  rescueLogin = nullptr;
  // In the next frame, as the listeners are still to hear of the loss.
  for (const INetworkData& request : socketCosts.NoteSocketLost()) After(0, {this, [=, this] { Refuse(request); }});
}

void AuthenticatedServerProxy::ProcessMessage(const INetworkData& message) {
  if (savedOutboundServerRequests.IsRepeat(message)) return;
  const bool isLateSpin = savedOutboundServerRequests.Settle(message);
  awaitedAnswers.NoteMessage(message);
  socketCosts.NoteMessage(message);
  owner.NoteAnswer(message);
  if (IsError(message) && message.Command() == SentLogin) SentLogin.clear();
  if (owner.IsForAnother(message) || IsOutdatedLogin(message)) return TurnAway(message);
  if (!IsError(message)) FollowSession(message);
  if (isLateSpin) return WebSocketServerProxy::ProcessMessage(AsLateSpin(message));

  const bool answersRescue = rescueLogin && message.Command() == rescueLogin.Command();
  if (answersRescue) rescueLogin = nullptr;
  if (!answersRescue && message.Command() != ServerCommands::AuthenticateUser) {
    WebSocketServerProxy::ProcessMessage(message);
  } else if (!IsError(message)) {
    RestoreSession(message);
  } else {
    WebSocketServerProxy::ProcessMessage(message);
    if (answersRescue) {
      GiveUpSession();
    } else {
      LogInAfresh();
    }
  }
}

bool AuthenticatedServerProxy::IsOutdatedLogin(const INetworkData& message) const {
  const std::string command = message.Command();
  return IsOneOf(command, ServerCommands::Logins) && command != ChosenLogin && command != rescueLogin.Command();
}

// The server takes the socket for that of the player whom it has let in last.
void AuthenticatedServerProxy::TurnAway(const INetworkData& message) {
  if (IsError(message) || !IsOneOf(message.Command(), ServerCommands::SessionStarts)) return;
  owner.NoteStranger();
  Greet();
}

void AuthenticatedServerProxy::FollowSession(const INetworkData& message) {
  if (const auto token = message.Try<std::string>("data.appToken")) ServerRequest::SetAppToken(*token);
  if (!IsOneOf(message.Command(), ServerCommands::SessionStarts)) return;
  if (owner.TakeDoubt()) NewsDoubtedEvent();
  if (!owner.Welcome(message)) return;
  savedOutboundServerRequests.DropAll();
  awaitedAnswers.Forget();
  PlayerChangedEvent();
}

// By value, as the wait that holds the request ends with the socket.
void AuthenticatedServerProxy::AnswerOverdueHandler(INetworkData request) {
  DropSocket();
  if (socketCosts.NoteIgnored(request)) Refuse(request);
}

// Whoever waits for an answer knows how to go on from a refusal. What became of a spin shows in the next session's
// balance.
void AuthenticatedServerProxy::Refuse(const INetworkData& request) {
  ProcessMessage(
      ObjectData({}, {StringData("command", request.Command()), StringData("requestId", request.Text("requestId")),
                      BoolData("success", false), BoolData("ignored", true)}));
}

ServerRequest AuthenticatedServerProxy::CreateAuthenticationRequest() const {
  const IGameLayer* gameLayer = Existing<IGameLayer>();
  const std::string game = gameLayer ? gameLayer->GameName() : "";
  const auto accessToken = SessionKeeper ? SessionKeeper->UserAccessToken() : std::nullopt;
  return {ServerCommands::AuthenticateUser,
          {StringData("machineId", game.empty() ? "Lobby" : game), ClientData::UniqueDeviceId(),
           accessToken ? StringData("userAccessToken", *accessToken) : nullptr}};
}

void AuthenticatedServerProxy::RestoreSession(const INetworkData& reply) {
  SendHeldRequests();
  WebSocketServerProxy::ProcessMessage(reply);
  SessionRestoredEvent();
}

void AuthenticatedServerProxy::SendHeldRequests() {
  if (!Is(ServerProxyState::Connected)) return;
  // After a rescue login, the token that they were made with is the one that the server has just refused.
  for (const INetworkData& request : savedOutboundServerRequests.TakeUnsent()) {
    Send(NetworkUtils::TransformRequestData(ServerRequest::WithCurrentToken(request)));
    socketCosts.NoteSent(request);
    AwaitAnswer(request);
  }
}

void AuthenticatedServerProxy::LogInAfresh() {
  if (rescueLogin) return;
  rescueLogin = SessionKeeper ? SessionKeeper->AutomaticLoginRequest() : nullptr;
  if (rescueLogin) {
    Ask(rescueLogin);
  } else {
    GiveUpSession();
  }
}

// The listeners already know how to tell the player of a session that has run out, and how to come back.
void AuthenticatedServerProxy::GiveUpSession() {
  isSessionLost = true;
  WebSocketServerProxy::ProcessMessage(
      ObjectData({}, {StringData("command", ServerEvents::IdleError), ObjectData("data")}));
  DropSocket();
}

}  // namespace Pelzo
