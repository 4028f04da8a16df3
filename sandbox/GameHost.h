#pragma once

#include <map>

#include "sandbox/Game.h"
#include "sandbox/Transport.h"

namespace Pelzo::Sandbox {

/// The WebSocket side: it carries requests to the game and its messages back, as far as the script lets them.
class GameHost {
 public:
  GameHost(Script& script, Received& received, const std::filesystem::path& databaseFile, const WebHost& web,
           std::function<std::int64_t()> clock);

  Transport::FrameHandler Welcome(std::weak_ptr<ILink> link);
  std::vector<std::shared_ptr<ILink>> OpenLinks() const;
  void RunWhatIsDue();

 private:
  void Handle(const std::weak_ptr<ILink>& link, const std::string& text, bool isFirst);
  void Play(const std::weak_ptr<ILink>& link, const Json& request);
  void Deliver(const std::weak_ptr<ILink>& link, Game::Messages messages);
  void Send(ILink& link, Json message);

  Script& script;
  Received& received;
  std::function<std::int64_t()> clock;
  Game game;
  std::vector<std::weak_ptr<ILink>> links;
  /// Delayed requests and planned pushes, by the time at which they are due.
  std::multimap<std::int64_t, std::function<void()>> delayed;
};

}  // namespace Pelzo::Sandbox
