#pragma once

#include "casino/lobby/CasinoController.h"
#include "tests/support/FakeCabinet.h"
#include "tests/support/FakeServerProxy.h"
#include "tests/support/Stage.h"

namespace Pelzo::Casino {

using Texts = std::vector<std::string>;

/// The real lobby with all its features and content, and a fake cabinet. The test is the host and the server.
/// The games "Dice" and "Gems" are in the catalogue.
class LobbyStage : public Stage {
 protected:
  LobbyStage();

  /// The first login, and the load screen's going. `data` is laid over that of a returning player with 1,000 coins.
  void LogIn(std::string_view data = "{}");
  /// A reply or push with this "data", and with these further members.
  void Deliver(std::string_view command, std::string_view data = "{}", std::string_view more = "{}");
  /// A push that is queued, with a "passThrough" of its own.
  void DeliverEvent(std::string_view command, std::string_view data = "{}");
  void Refuse(std::string_view command);
  /// The server's word on the player's coins.
  void SetCoins(std::int64_t coins);
  /// Launches the game, and reports it loaded.
  void EnterGame(const std::string& gameId = "Dice");

  /// Lets whatever shows or hides come to rest.
  void Settle() { Advance(1); }
  /// An object of the lobby by its path: "Dialogs/Dialog_Message_GiftCard/Body/Accept".
  Object& Part(std::string_view path) const { return *Ref(host.Owner().FindChild(path)); }
  DialogType Dialog() const { return host.dialogController->CurrentDialog(); }
  /// Taps a button of the dialog that is up, and waits for what follows.
  void Answer(std::string_view button = "Accept");

  /// What the lobby has asked of the host since the last call: "launch Dice", "send machine/exit".
  Texts TakeAsked() { return std::exchange(asked, {}); }

  FakeServerProxy& server = FakeServerProxy::Install();
  FakeCabinet& cabinet = FakeCabinet::Install();
  CasinoController& host;
  Lobby& lobby;
  /// Every request that the lobby has sent, as the server would read it.
  std::vector<INetworkData> sent;

 private:
  CasinoController& Build();
  void ListenToHost();

  Texts asked;
  int messageCount = 0;
};

}  // namespace Pelzo::Casino
