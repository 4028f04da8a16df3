/*
 * Starts the application and passes messages and commands on to the lobby. The load screen and the
 * lobby may register in either order, and the second to arrive triggers `Init`, which sets up the
 * network, the message holder, the start-up and the services. Until the lobby is initialized,
 * server messages go both to `LobbyMessages` and to `StartUp`. Once the content has loaded, the
 * mediator is built and the held messages are replayed. The commands use the lobby unchecked, so
 * it must have registered before they are called.
 */
#include "shell/CasinoManager.h"

#include "host/errors/ErrorLogger.h"
#include "host/network/link/NetworkManager.h"
#include "host/network/messages/ServerCommands.h"
#include "host/network/messages/ServerUpdates.h"
#include "host/services/ExternalServicesManager.h"
#include "integration/ICabinetManager.h"
#include "integration/IProgressiveManager.h"
#include "model/CasinoModel.h"
#include "runtime/core/Screen.h"
#include "runtime/device/SettingsStore.h"
#include "shell/CasinoMediator.h"
#include "shell/LobbyMessages.h"
#include "shell/StartUp.h"
#include "toolkit/audio/AudioManager.h"

namespace Pelzo::Casino {
namespace {

void PrepareDevice() {
#ifdef NDEBUG
  Log::SetPrinting(false);
#endif
  Screen::Instance().targetFrameRate = 60;
  const auto& settings = SettingsStore::Instance();
  // Without a stored volume the master volume is not touched.
  if (settings.Has(AudioManager::VolumeKey))
    AudioManager::SetMasterVolume(settings.GetFloat(AudioManager::VolumeKey, 1));
}

/// What the cabinet and the gifting views would have heard by themselves, had they been there when the message came.
void CatchUp(ICasinoController& lobby, const INetworkData& message) {
  const std::string command = message.Command();
  auto& cabinet = Instance<ICabinetManager>();
  if (command == ServerUpdates::MaxBetStopUpdate) cabinet.SetDashJackpotConfigData(message["data"]);
  // It opens the higher bets, and a server may tell it only once.
  if (const auto level = message.Try<int>("data.player.level")) cabinet.SetPlayerLevel(*level);
  if (command == ServerCommands::LoginFacebook) {
    lobby.UpdateFacebookPermissions(ExternalServicesManager::Instance().GetFacebookProxy().Permissions());
  }
}

}  // namespace

CasinoManager::CasinoManager() = default;
CasinoManager::~CasinoManager() = default;

void CasinoManager::RegisterController(ICasinoController& controller) {
  // A second lobby is ignored, and none is taken once the start-up exists.
  if (lobby || startUp) return;
  lobby = controller;
  if (loadScreen) Init();
}

void CasinoManager::RegisterController(ICasinoLoader& controller) {
  if (loadScreen || startUp) return;
  ErrorLogger::Init();
  loadScreen = controller;
  // Set before `Init`, so the load screen has this state even while the lobby is still missing.
  controller.SetState(CasinoLoadingState::NetworkConnecting);
  if (lobby) Init();
}

void CasinoManager::AllowPopups(bool allow) {
  if (allow) {
    lobby->AllowEventQueueExecution();
  } else {
    lobby->SuppressEventQueueExecution();
  }
}

void CasinoManager::EnableCasinoHud(bool enable) {
  if (enable) {
    lobby->EnableTopHud();
    lobby->EnableWidgetPanel();
  } else {
    lobby->DisableTopHud();
    lobby->DisableWidgetPanel();
  }
}

void CasinoManager::WithholdCoinsFromPlayerBalance(std::int64_t coins) { lobby->WitholdCoinsFromPlayerBalance(coins); }

void CasinoManager::Init() {
  PrepareDevice();
  NetworkManager::Instance().Init();
  // `messages` must exist before the subscriptions below, as one binds to it and the other's
  // handler uses it.
  messages = Owner().Add<LobbyMessages>(*lobby);
  IServerProxy& server = NetworkManager::SelectProxy(ServerProxy::RGS);
  server.ServerMessageEvent += {this, &CasinoManager::NetworkDataReceivedHandler};
  server.NewsDoubtedEvent += {messages.Get(), &LobbyMessages::DoubtNews};
  startUp = Owner().Add<StartUp>(*loadScreen, *lobby, *messages);
  // Subscribed before `Begin`, so that content which is ready at once is not missed.
  startUp->ContentLoadedEvent += {this, &CasinoManager::InitializeCasinoController};
  ExternalServicesManager::Instance().Init();
  startUp->Begin();
  Pelzo::Instance<IProgressiveManager>().Init();
}

void CasinoManager::NetworkDataReceivedHandler(const INetworkData& message) {
  if (startUp->IsUpdateRequired()) return;
  if (const auto time = message.Try<std::int64_t>("data.serverTime")) CasinoModel::SetServerTime(*time);
  // Taken before `Receive`, so that a message which came ahead of the lobby still reaches the
  // start-up, even if the answer changes meanwhile.
  const bool wasInitialized = lobby->IsInitialized();
  messages->Receive(message);
  if (!wasInitialized) startUp->UpdateData(message);
}

void CasinoManager::InitializeCasinoController() {
  // The mediator comes first, so that what the lobby raises during `Init` already finds its
  // listeners.
  mediator = std::make_unique<CasinoMediator>(*this, *lobby, *messages);
  lobby->Init();
  // Comes before the replay, so that the held messages meet a suppressed event queue.
  // `AllowPopups(true)` lets it run.
  lobby->SuppressEventQueueExecution();
  messages->Replay({this, [this](const INetworkData& message) { CatchUp(*lobby, message); }});
}

}  // namespace Pelzo::Casino
