#pragma once

#include <nlohmann/json.hpp>

#include "sandbox/accounts/Mailbox.h"
#include "tests/support/sandbox/SandboxStage.h"

namespace Pelzo::Sandbox {

/// The server's features, without a link or a client.
class SandboxGame : public Stage {
 protected:
  SandboxGame() { Reopen(); }

  void Reopen(const std::string& scenario = "bare") {
    game.emplace(scratch / "players.db", web, [this] { return now; }, scenario);
  }

  /// Sends the last token that a reply gave, unless the parameters hold their own.
  Game::Messages Ask(const std::string& command, Json params = Json::object(), std::string requestId = "") {
    params.emplace("appToken", token);
    if (requestId.empty()) requestId = RandomText();
    const Json request = {{"command", command}, {"requestId", requestId}, {"params", params}};
    // Its numbers are read as from a link, where a count has no sign.
    const auto messages = game->Answer(ParseObject(request.dump()), seat);
    if (!messages.empty() && messages[0]["data"].contains("appToken")) token = messages[0]["data"]["appToken"];
    return messages;
  }

  Game::Messages LogIn(const std::string& device = "phone") {
    return Ask("account/login/guest", {{"uniqueDeviceId", device}});
  }

  /// A spin with this outcome, which is the name of one of the title's cheats.
  Game::Messages Cheat(const std::string& title, const std::string& name, unsigned betStop = 0) {
    const Json info = ReplyIn(Ask("machine/info", {{"machineId", title}}));
    const Json codes = At(info, "data.machineInfo.CheatCodes");
    const std::size_t code = std::ranges::find(codes, Json{{"displayString", name}}) - codes.begin();
    const Json bet = {{"BetStopIndex", betStop}};
    return Ask("machine/spin/cheat", {{"machineId", title}, {"cheatCode", code}, {"BetInformation", bet}});
  }

  /// The reply among the messages that a request brought.
  static Json ReplyIn(const Game::Messages& messages) {
    return *std::ranges::find(messages, "RESPONSE", [](const Json& message) { return TextAt(message, "type"); });
  }

  /// Changes the player's record, as the server does.
  void Amend(const Json& player) {
    game->Push({{"with", {{"command", "Update"}, {"data", {{"player", player}}}}}}, seat);
  }

  std::int64_t Coins() { return At(Ask("account/authenticate").at(0), "data.player.coins"); }

  /// A mail ends with its password, or with the token of its link.
  std::string MailedSecret() const {
    const std::string mail = Mailbox(scratch).Newest();
    const std::size_t start = mail.find_last_of("/\n", mail.size() - 2) + 1;
    return mail.substr(start, mail.size() - 1 - start);
  }

  static std::vector<std::string> Commands(const Game::Messages& messages) {
    std::vector<std::string> commands;
    for (const Json& message : messages) commands.push_back(message["command"]);
    return commands;
  }

  Script script;
  Received received;
  WebHost web{script, received, 1, scratch / "notices.log"};
  std::optional<Game> game;
  Game::Seat seat;
  std::int64_t now = 1000;
  std::string token;
};

}  // namespace Pelzo::Sandbox
