#include "sandbox/simulate/Week.h"

#include <fmt/format.h>

#include <future>

#include "sandbox/Received.h"
#include "sandbox/Script.h"
#include "sandbox/WebHost.h"
#include "sandbox/simulate/Visitor.h"

namespace Pelzo::Sandbox {
namespace {

constexpr int Days = 7, SessionsPerDay = 3, PlayersPerHabit = 60;
constexpr std::int64_t SessionLength = 20 * Minute;
/// Who has run out looks in again after so long.
constexpr std::int64_t LookInEvery = 15 * Minute;
constexpr std::int64_t LongestWaitMinutes = 60;
constexpr std::array Titles{"Sollux", "Sorrel", "Fennick"};

struct Habit {
  const char* name;
  /// What the player in the middle should have at the end of every day, in millions.
  double least, most;
  /// The most sessions in which that player should run out of coins.
  int mostDry = 0;
  /// The bet stop that they never go below, and the most of their coins that they stake at once above it.
  int lowestStop = 0;
  double share = 0;
  /// Whether they have friends.
  void (Visitor::*arrive)() = &Visitor::Arrive;
  /// With what the server starts them.
  const char* scenario = "week";
};
// The rich must not gain, as they would do so without end. Luck moves their middle by some half a million at the lowest
// bet, and by almost a million at the second.
constexpr Habit Habits[] = {
    {.name = "lowest", .least = 1, .most = 6},
    {.name = "friendly", .least = 1, .most = 6, .arrive = &Visitor::ArriveWithFriends},
    {.name = "careful", .least = 1, .most = 6, .share = 0.01},
    {.name = "bold", .least = 0, .most = 6, .mostDry = 8, .share = 0.05},
    {.name = "highest", .least = 0, .most = 6, .mostDry = 21, .share = 1},
    {.name = "rich, friendly", .least = 0, .most = 11, .arrive = &Visitor::ArriveWithFriends, .scenario = "rich-week"},
    {.name = "rich, second", .least = 0, .most = 11.5, .lowestStop = 1, .scenario = "rich-week"}};

int StopFor(const Habit& habit, std::int64_t coins, const std::vector<std::int64_t>& stops) {
  int stop = habit.lowestStop;
  const double most = habit.share * static_cast<double>(coins);
  while (stop + 1 < std::ssize(stops) && static_cast<double>(stops[stop + 1]) <= most) ++stop;
  return stop;
}

struct Fortune {
  /// At the end of each day.
  std::vector<double> millions;
  int drySessions = 0;
  std::int64_t longestWait = 0;
  int level = 0;
};

/// Waits for free coins, as a player does who looks in now and then.
std::int64_t AwaitCoins(Visitor& visitor, std::int64_t& now, const Habit& habit) {
  const std::int64_t start = now;
  for (std::int64_t visit = start + LookInEvery; !visitor.CanPlay(); visit += LookInEvery) {
    now = std::max(now, visit);
    (visitor.*habit.arrive)();
  }
  return now - start;
}

Fortune Live(Game& game, std::int64_t& now, const std::string& device, const Habit& habit) {
  Visitor visitor(game, now, device);
  Fortune fortune;
  for (int session = 0; session < Days * SessionsPerDay; ++session) {
    const std::int64_t start = now;
    (visitor.*habit.arrive)();
    visitor.Play(Titles[session % Titles.size()], SessionLength,
                 [&](std::int64_t coins, const auto& stops) { return StopFor(habit, coins, stops); });
    if (!visitor.CanPlay()) {
      ++fortune.drySessions;
      fortune.longestWait = std::max(fortune.longestWait, AwaitCoins(visitor, now, habit));
    }
    now = std::max(now, start + Day / SessionsPerDay);
    if ((session + 1) % SessionsPerDay == 0) fortune.millions.push_back(static_cast<double>(visitor.Coins()) / 1e6);
  }
  fortune.level = visitor.Level();
  return fortune;
}

/// The players of a habit follow one another, so each has luck of their own.
std::vector<Fortune> LiveAll(const Habit& habit) {
  Script script;
  Received received;
  const WebHost web(script, received, 1, "");
  std::int64_t now = ScenarioStartTime;
  Game game(
      ":memory:", web, [&now] { return now; }, habit.scenario);
  std::vector<Fortune> fortunes;
  for (int i = 0; i < PlayersPerHabit; ++i) fortunes.push_back(Live(game, now, std::to_string(i), habit));
  return fortunes;
}

/// A quarter of the players have less than `low`, and a quarter more than `high`.
struct Spread {
  double low, middle, high;
};

Spread SpreadOf(const std::vector<Fortune>& fortunes, const std::function<double(const Fortune&)>& value) {
  std::vector<double> values;
  for (const Fortune& fortune : fortunes) values.push_back(value(fortune));
  std::ranges::sort(values);
  return {values[values.size() / 4], values[values.size() / 2], values[values.size() * 3 / 4]};
}

bool Report(const Habit& habit, const std::vector<Fortune>& fortunes) {
  bool isFair = true;
  fmt::print("{:<14}", habit.name);
  for (int day = 0; day < Days; ++day) {
    const Spread millions = SpreadOf(fortunes, [day](const Fortune& each) { return each.millions[day]; });
    fmt::print(" {:.1f} ({:.1f}-{:.1f})", millions.middle, millions.low, millions.high);
    isFair &= millions.middle >= habit.least && millions.middle <= habit.most;
  }
  const Spread dry = SpreadOf(fortunes, [](const Fortune& each) { return each.drySessions; });
  const Spread level = SpreadOf(fortunes, [](const Fortune& each) { return each.level; });
  const std::int64_t wait = std::ranges::max(fortunes, {}, &Fortune::longestWait).longestWait / Minute;
  isFair &= dry.middle <= habit.mostDry && wait <= LongestWaitMinutes;
  fmt::print("; dry in {} ({}-{}) of {} sessions, for {} min at most; level {}{}\n", dry.middle, dry.low, dry.high,
             Days * SessionsPerDay, wait, level.middle, isFair ? "" : "  OUT OF BOUNDS");
  return isFair;
}

}  // namespace

bool PlayWeek() {
  std::map<const Habit*, std::future<std::vector<Fortune>>> weeks;
  for (const Habit& habit : Habits) weeks[&habit] = std::async(std::launch::async, LiveAll, std::cref(habit));
  fmt::print("Millions of coins at the end of each day, of the player in the middle of {} (and of the middle half)\n",
             PlayersPerHabit);
  bool isFair = true;
  for (const Habit& habit : Habits) isFair &= Report(habit, weeks[&habit].get());
  return isFair;
}

}  // namespace Pelzo::Sandbox
