#pragma once

#include <map>

#include "sandbox/Game.h"
#include "sandbox/Transport.h"

namespace Pelzo::Sandbox {

/// The WebSocket side: it carries requests to the game and its messages back, as far as the script lets them.
class GameHost {
 public:
  GameHost(Script& script, Received& received, const std::filesystem::path& databaseFile, const WebHost& web,
           Clock clock, const std::string& scenario);

  Transport::FrameHandler Welcome(std::weak_ptr<ILink> link);
  std::vector<std::shared_ptr<ILink>> OpenLinks() const;
  void RunWhatIsDue();
  /// `push` is written like one of a scenario's.
  void PushToPlayers(const Json& push);
  bool VerifyEmail(const std::string& token) { return game.VerifyEmail(token); }

 private:
  struct Client {
    std::weak_ptr<ILink> link;
    Game::Seat seat;
  };

  void Handle(const std::shared_ptr<Client>& client, const std::string& text, bool isFirst);
  void Play(Client& client, const Json& request);
  void DeliverToEach(const std::function<Game::Messages(const Game::Seat&)>& messagesFor);
  void Deliver(const Client& client, Game::Messages messages);
  void Send(ILink& link, Json message);

  Script& script;
  Received& received;
  Game game;
  std::vector<std::shared_ptr<Client>> clients;
  std::int64_t nextTick = 0;
  std::int64_t messagesSent = 0;
  /// Delayed requests and planned pushes, by the time at which they are due.
  std::multimap<std::int64_t, std::function<void()>> delayed;
};

}  // namespace Pelzo::Sandbox
