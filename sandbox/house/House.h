#pragma once

#include <random>

#include "sandbox/house/Commands.h"
#include "sandbox/house/Events.h"
#include "sandbox/house/Memory.h"
#include "sandbox/house/Players.h"
#include "sandbox/house/Scenario.h"

namespace Pelzo::Sandbox {

/// What the server's features share. A feature is a class in a folder of its own, whose constructor adds its commands
/// and hooks here. All that must be undone with a refused request, or outlast a restart, belongs in the database.
struct House {
  House(const std::filesystem::path& databaseFile, Clock clock, Scenario scenario);
  House(const House&) = delete;

  /// A sample message, as the scenario has it.
  Json Sample(std::string_view name) const { return scenario.Sample(name); }

  const Clock clock;
  const Scenario scenario;
  /// The numbers of sandbox/rules.json, as the scenario has them.
  const Json rules = scenario.Rules();
  std::mt19937_64 random{scenario.Seed()};

  Database database;
  Players players{database, clock};
  Memory memory{database};
  Events events{database, players, clock};

  Commands commands;
  /// A new player has been stored, and is about to be logged in.
  Hook<> PlayerCreated;
  /// A login of any kind has succeeded. The call's data is its reply.
  Hook<> LoggedIn;
  /// After `LoggedIn`, and also when a lost link comes back. The player's stored events are pushed after it.
  Hook<> Authenticated;
  /// Once a second for each link that has a player. The call has no parameters and no reply.
  Hook<> Ticked;
};

}  // namespace Pelzo::Sandbox
