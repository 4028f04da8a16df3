#pragma once

#include <functional>

#include "sandbox/Players.h"

namespace Pelzo::Sandbox {

class WebHost;

/// The rules of the server: what each command does and is answered with. It knows nothing of connections.
class Game {
 public:
  using Messages = std::vector<Json>;

  Game(const std::filesystem::path& databaseFile, const WebHost& web, std::function<std::int64_t()> clock);

  /// What a client is told that has yet to log in.
  static Messages Greeting();
  /// The reply, if the command has one, and the pushes that follow it. A request is played whole or not at all.
  Messages Answer(const Json& request);
  static Json Refusal(const Json& request, std::string_view reason);

 private:
  struct Call;
  struct Command;

  static const Command& CommandOf(const Json& request);
  Messages Play(const Json& request);

  void AssetMap(Call& call);
  void GuestLogin(Call& call);
  void FacebookLogin(Call& call);
  void EmailLogin(Call& call);
  void LogIn(Call& call);
  void Authenticate(Call& call);
  void AddEmail(Call& call);
  void UpdateSettings(Call& call);
  void Acknowledge(Call& call);
  void Spin(Call& call);
  void ValidateReceipt(Call& call);

  void CreatePlayer(Call& call, Credential kind, const std::string& secret);
  Json QueueEvent(PlayerId player, Json event);
  void PushEvent(Call& call, Json event);
  void AddCoins(PlayerId player, std::int64_t coins);
  Json CurrentRecord(PlayerId player);

  Database database;
  Players players{database};
  const WebHost& web;
  std::function<std::int64_t()> clock;
};

}  // namespace Pelzo::Sandbox
