#pragma once

#include <nlohmann/json.hpp>

#include "sandbox/Game.h"

namespace Pelzo::Sandbox {

/// A player on the real server, who takes all that is free, answers what asks for an answer, and buys nothing.
class Visitor {
 public:
  /// The stop for the next spin, from the player's coins and the stops that are open to them.
  using ChooseBet = std::function<int(std::int64_t coins, const std::vector<std::int64_t>& stops)>;

  /// Moves the clock as they play.
  Visitor(Game& game, std::int64_t& now, std::string device) : game(game), now(now), device(std::move(device)) {}

  /// Logs in as a guest, and takes what has been waiting.
  void Arrive();
  /// The same with the social network, whose friends get gifts, asks and invitations, and answer by the next time.
  void ArriveWithFriends();
  /// A request every four seconds, until the time is up or the lowest bet cannot be paid.
  void Play(const std::string& title, std::int64_t duration, const ChooseBet& chooseBet);

  std::int64_t Coins() const { return player.at("coins"); }
  int Level() const { return player.at("level"); }
  bool CanPlay() const { return Coins() >= lowestBet; }

 private:
  Json Ask(const std::string& command, Json params = Json::object());
  void Read(const Game::Messages& messages);
  void TakeWhatIsFree(const Json& login);
  void FinishRound(const std::string& title, const Json& reply);

  Game& game;
  std::int64_t& now;
  std::string device;
  Game::Seat seat;
  std::string token;
  int lastRequest = 0;
  /// As the server last reported them.
  Json player = Json::object();
  std::int64_t lowestBet = 0;
};

}  // namespace Pelzo::Sandbox
