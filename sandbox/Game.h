#pragma once

#include <filesystem>
#include <memory>
#include <vector>

#include "sandbox/Json.h"
#include "sandbox/house/Clock.h"
#include "sandbox/house/PlayerId.h"

namespace Pelzo::Sandbox {

class WebHost;

/// The rules of the server: it plays requests and ticks through its features. It knows nothing of connections.
class Game {
 public:
  using Messages = std::vector<Json>;

  /// Who is at the other end of a link, as their last request has shown.
  struct Seat {
    PlayerId player = Nobody;
  };

  Game(const std::filesystem::path& databaseFile, const WebHost& web, Clock clock, const std::string& scenario = "");
  ~Game();

  /// The server's time.
  std::int64_t Now();
  /// What a client is told that has yet to log in.
  Messages Greeting() const;
  /// The reply, if the command has one, and the pushes around it. A request is played whole or not at all.
  Messages Answer(const Json& request, Seat& seat);
  /// Whether it is one of those that are played once, and has been.
  bool HasPlayed(const Json& request, const Seat& seat);
  /// The pushes that have fallen due for a seat's player.
  Messages Tick(const Seat& seat);
  /// A push that is written like one of a scenario's, made ready for a seat.
  Messages Push(const Json& push, const Seat& seat);
  /// For the link of a verification mail. Says whether it is good.
  bool VerifyEmail(const std::string& token);
  static Json Refusal(const Json& request, std::string_view reason);

 private:
  struct Features;

  Messages Play(const Json& request, Seat& seat);
  /// Has each message tell the player's record as it is now that the call is done. The client takes the last of those
  /// with one time, and that may have been made before another feature paid.
  Messages UpToDate(Messages messages, const Seat& seat);

  std::unique_ptr<Features> features;
};

}  // namespace Pelzo::Sandbox
