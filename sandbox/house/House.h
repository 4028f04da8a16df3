#pragma once

#include <random>

#include "sandbox/house/Commands.h"
#include "sandbox/house/Events.h"
#include "sandbox/house/Players.h"
#include "sandbox/house/Scenario.h"
#include "sandbox/house/Timekeeper.h"

namespace Pelzo::Sandbox {

/// A paid spin with all that followed from it.
struct FinishedRound {
  std::string machineId;
  int betStop;
  std::int64_t wager;
  std::int64_t won;
  /// A wheel or a pick shows its last win, in a scene without reels.
  bool endedOffReels;
};

/// What the server's features share. A feature is a class in a folder of its own, whose constructor adds its commands
/// and hooks here. All that must be undone with a refused request, or outlast a restart, belongs in the database.
struct House {
  House(const std::filesystem::path& databaseFile, Clock computer, Scenario scenario);
  House(const House&) = delete;

  /// A sample message, as the scenario has it.
  Json Sample(std::string_view name) const { return scenario.Sample(name); }
  /// An amount with the percentage that the player's tier adds: a key of the login's "vipRewards", such as
  /// "hourlyBonusPercentExtra".
  std::int64_t WithVipExtra(PlayerId player, const char* benefit, std::int64_t amount);

  const Scenario scenario;
  /// The numbers of sandbox/rules.json, as the scenario has them.
  const Json rules = scenario.Rules();
  /// The points and benefits of each tier, by its name.
  const Json vipTiers = At(Sample("replies/login"), "data.vipRewards.levelDetails");
  std::mt19937_64 random{scenario.Seed()};

  Database database;
  Memory memory{database};
  Timekeeper time;
  const Clock clock = [this] { return time.Now(); };
  Players players{database, clock};
  Events events{database, players, clock};

  Commands commands;
  /// A new player has been stored, and is about to be logged in.
  Hook<> PlayerCreated;
  /// A login of any kind has succeeded. The call's data is its reply.
  Hook<> LoggedIn;
  /// After `LoggedIn`, and also when a lost link comes back. The player's stored events are pushed after it.
  Hook<> Authenticated;
  /// With the promotions of the carousel's panel, to which a handler adds those that run:
  /// `{"id", "type", "assetId", "data"}`.
  Hook<Json&> PromosListed;
  /// Once a second for each link that has a player. The call has no parameters and no reply.
  Hook<> Ticked;

  /// With the title's id. The call's data is the reply to "machine/info".
  Hook<const std::string&> MachineEntered;
  Hook<> MachineLeft;
  /// Whatever follows from playing belongs here, as a popup in the middle of a bonus would refuse its next spin.
  Hook<const FinishedRound&> RoundEnded;
  /// With the "data" of the event, before it is pushed.
  Hook<Json&> JackpotHit;
  /// With the points of a round, which a handler may raise.
  Hook<int&> ExperienceGained;
  Hook<int> LevelReached;
  /// The player's VIP tier has risen, and the event that tells of it follows.
  Hook<> TierReached;
  /// A friend has followed the player's invitation.
  Hook<> InvitationAccepted;
  /// Whether a title is open to a player who has not reached its level.
  std::function<bool(PlayerId, const std::string& machineId)> isOpenToAll = [](auto&&...) { return false; };
};

}  // namespace Pelzo::Sandbox
