#pragma once

#include <nlohmann/json.hpp>

#include "sandbox/Game.h"

namespace Pelzo::Sandbox {

/// A player on the real server, who takes all that is free, answers what asks for an answer, and buys nothing.
class Visitor {
 public:
  /// The stop for the next spin, of those that are open to them. Without one they wait.
  using ChooseBet = std::function<std::optional<int>(const std::vector<std::int64_t>& stops)>;

  /// Moves the clock as they play.
  Visitor(Game& game, std::int64_t& now, std::string device) : game(game), now(now), device(std::move(device)) {}

  /// Logs in as a guest, and takes what has been waiting.
  void Arrive();
  /// The same with the social network, whose friends get gifts, asks and invitations, and answer by the next time.
  void ArriveWithFriends();
  /// A spin every four seconds, until the time is up or the lowest bet cannot be paid.
  void Play(const std::string& title, std::int64_t duration, const ChooseBet& chooseBet);

  std::int64_t Coins() const { return player.at("coins"); }
  int Level() const { return player.at("level"); }
  bool CanPlay() const { return Coins() >= lowestBet; }
  /// The data of the last push of this command; null when there was none.
  const Json& News(const std::string& command) const { return At(news, command); }
  /// What all spins have cost, and what playing has brought beside their wins: levels, promotions, tournaments.
  std::int64_t Staked() const { return staked; }
  std::int64_t Rewarded() const { return rewarded; }

 private:
  Json Ask(const std::string& command, Json params = Json::object());
  void PassTime();
  void Read(const Game::Messages& messages);
  void TakeWhatIsFree(const Json& login);
  void FinishRound(const std::string& title, const Json& reply);

  Game& game;
  std::int64_t& now;
  std::string device;
  Game::Seat seat;
  std::string token;
  int lastRequest = 0;
  int moments = 0;
  /// As the server last reported them.
  Json player = Json::object();
  /// By command.
  Json news = Json::object();
  std::int64_t lowestBet = 0;
  std::int64_t staked = 0;
  std::int64_t rewarded = 0;
};

}  // namespace Pelzo::Sandbox
