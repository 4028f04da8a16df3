#include "tests/casino/LobbyStage.h"

#include <nlohmann/json.hpp>

#include "host/content/AvailableGames.h"
#include "host/services/desktop/DesktopServices.h"
#include "tests/support/Gestures.h"

namespace Pelzo::Casino {

LobbyStage::LobbyStage() : host(Build()), lobby(host.Parts()) { ListenToHost(); }

void LobbyStage::LogIn(std::string_view data) {
  auto reply = nlohmann::json::parse(R"({"player": {"accountId": "1", "coins": 1000, "level": 1}})");
  reply["player"]["updatedTime"] = ++messageCount;
  reply.merge_patch(nlohmann::json::parse(data));
  Deliver("account/login/guest", reply.dump());
  host.StartLobbyMusic();
  host.AllowEventQueueExecution();
  Settle();
}

void LobbyStage::Deliver(std::string_view command, std::string_view data, std::string_view more) {
  auto message = nlohmann::json::parse(more);
  message["command"] = command;
  message["data"] = nlohmann::json::parse(data);
  host.UpdateData(Received(message.dump()));
}

void LobbyStage::DeliverEvent(std::string_view command, std::string_view data) {
  Deliver(command, data,
          fmt::format(R"({{"type": "EVENT", "requestId": "{0}", "passThrough": {{"n": {0}}}}})", ++messageCount));
}

void LobbyStage::Refuse(std::string_view command) {
  host.HandleServerError(Received(fmt::format(R"({{"command": "{}", "success": false}})", command)));
}

void LobbyStage::SetCoins(std::int64_t coins) {
  Deliver("Update", fmt::format(R"({{"player": {{"coins": {}, "updatedTime": {}}}}})", coins, ++messageCount));
}

void LobbyStage::EnterGame(const std::string& gameId) {
  lobby.Games.LaunchGame(gameId, LaunchProgress::OnTile);
  host.GameLoaded(gameId);
  Settle();
  asked.clear();
}

void LobbyStage::Answer(std::string_view button) {
  Settle();
  Object& dialog = host.dialogController->Owner().FindInChildren<GenericDialog>()->Owner();
  Tap(*Ref(dialog.FindChild("Body")->FindChild(button)));
  Settle();
}

CasinoController& LobbyStage::Build() {
  ProvideDesktopServices();
  for (const std::string& bundle : CasinoAssetBundles::CoreAssetBundleIds()) LoadBundle(bundle);
  Author("Catalogue: !AvailableGames { games: [{ workingName: Dice }, { workingName: Gems }] }");
  AvailableGames::Adopt(LoadAsset<AvailableGames>("Catalogue"));
  auto& built = Place<CasinoController>("application_lobby/CasinoLobby");
  built.Init();
  return built;
}

void LobbyStage::ListenToHost() {
  const auto note = [this]<class... Args>(Event<Args...>& event, std::string what) {
    event += {this, [this, what](Args... arguments) {
                asked.push_back(what);
                ((asked.back() += fmt::format(" {}", arguments)), ...);
              }};
  };
  note(host.LaunchGameEvent, "launch");
  note(host.CloseGameEvent, "close");
  note(host.UserInitiatedReconnectEvent, "reconnect");
  note(host.AuthenticateEvent, "authenticate");
  note(host.PurchaseRequestEvent, "buy");
  note(host.FacebookConnectEvent, "connect");
  note(host.FacebookLogoutEvent, "log out");
  note(host.FacebookRedeemGiftCardEvent, "redeem");
  host.FacebookLoginWithPermissionsEvent +=
      {this, [this](const Texts& names) { asked.push_back("permit " + names.at(0)); }};
  host.SendServerRequestEvent += {this, [this](const INetworkData& request) {
                                    sent.push_back(Received(Written(request)));
                                    asked.push_back("send " + request.Command());
                                  }};
}

}  // namespace Pelzo::Casino
