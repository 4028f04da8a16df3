#include "bonuses/shared/PendingChoice.h"

#include "host/network/link/NetworkManager.h"
#include "host/network/messages/GameRequests.h"
#include "integration/ICabinetManager.h"
#include "integration/IGameLayer.h"

namespace Pelzo::Games {

void PendingChoice::Send(const ServerRequest& request) {
  Await();
  NetworkManager::SelectProxy(ServerProxy::RGS).CallServer(request);
}

void PendingChoice::SendPick(std::string_view pick, const INetworkData& powerHitData) {
  Send(GamePickRequest(Instance<IGameLayer>().GameName(), pick, powerHitData));
}

void PendingChoice::Await() {
  // A choice that is made while the last one's reply is being heard must not take that reply for its own.
  Forget();
  IServerProxy& server = NetworkManager::SelectProxy(ServerProxy::RGS);
  whilePending.Add(server.ServerMessageEvent, {this, &PendingChoice::MessageHandler});
  whilePending.Add(server.ServerErrorEvent, {this, &PendingChoice::ErrorHandler});
}

void PendingChoice::MessageHandler(const INetworkData& message) {
  if (!IsSpinCommand(message)) return;
  Forget();
  AnsweredEvent(SpinReply::Of(message));
}

void PendingChoice::ErrorHandler(const INetworkData& error) {
  if (!IsSpinCommand(error)) return;
  Forget();
  // The cabinet has taken it for a refused spin and freed the dash, but the bonus still has the next move.
  if (auto* cabinet = Existing<ICabinetManager>()) cabinet->DisableDash();
  RefusedEvent();
}

}  // namespace Pelzo::Games
