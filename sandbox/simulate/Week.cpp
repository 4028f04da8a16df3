#include "sandbox/simulate/Week.h"

#include <fmt/format.h>

#include <future>

#include "sandbox/Received.h"
#include "sandbox/Script.h"
#include "sandbox/WebHost.h"
#include "sandbox/simulate/Habit.h"

namespace Pelzo::Sandbox {
namespace {

constexpr int Days = 7, PlayersPerHabit = 60;
/// Who has run out looks in again after so long.
constexpr std::int64_t LookInEvery = 15 * Minute;
constexpr std::int64_t LongestWaitMinutes = 60;

struct Fortune {
  /// At the end of each day.
  std::vector<double> millions;
  std::int64_t sessions = 0;
  std::int64_t drySessions = 0;
  std::int64_t longestWait = 0;
  int level = 0;
  std::int64_t staked = 0;
  std::int64_t rewarded = 0;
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
  for (int session = 0; session < Days * habit.sessionsPerDay; ++session) {
    const std::int64_t start = now;
    (visitor.*habit.arrive)();
    visitor.Play(habit.titles[session % habit.titles.size()], habit.sessionMinutes * Minute,
                 [&](const auto& stops) { return habit.StopFor(visitor, stops); });
    if (!visitor.CanPlay()) {
      ++fortune.drySessions;
      fortune.longestWait = std::max(fortune.longestWait, AwaitCoins(visitor, now, habit));
    }
    now = std::max(now, start + Day / habit.sessionsPerDay);
    if ((session + 1) % habit.sessionsPerDay == 0)
      fortune.millions.push_back(static_cast<double>(visitor.Coins()) / 1e6);
  }
  fortune.sessions = Days * habit.sessionsPerDay;
  fortune.level = visitor.Level();
  fortune.staked = visitor.Staked();
  fortune.rewarded = visitor.Rewarded();
  return fortune;
}

/// The players of a habit follow one another, so each has luck of their own.
std::vector<Fortune> LiveAll(const Habit& habit) {
  Script script;
  Received received;
  const WebHost web(script, received, 1, "");
  std::int64_t now = ScenarioStartTime;
  Game game(":memory:", web, [&now] { return now; }, habit.scenario);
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

/// Of all players together, in percent.
double Percent(const std::vector<Fortune>& fortunes, std::int64_t Fortune::* part, std::int64_t Fortune::* whole) {
  double parts = 0, wholes = 0;
  for (const Fortune& fortune : fortunes) {
    parts += static_cast<double>(fortune.*part);
    wholes += static_cast<double>(fortune.*whole);
  }
  return wholes == 0 ? 0 : 100 * parts / wholes;
}

bool Report(const Habit& habit, const std::vector<Fortune>& fortunes) {
  bool isFair = true;
  fmt::print("{:<14}", habit.name);
  for (int day = 0; day < Days; ++day) {
    const Spread millions = SpreadOf(fortunes, [day](const Fortune& each) { return each.millions[day]; });
    fmt::print(" {:.1f} ({:.1f}-{:.1f})", millions.middle, millions.low, millions.high);
    // As shown, since a hundred coins an hour make nobody richer.
    const double shown = std::round(10 * millions.middle) / 10;
    isFair &= shown >= habit.least && shown <= habit.most;
  }
  const double dry = Percent(fortunes, &Fortune::drySessions, &Fortune::sessions);
  const double rewards = Percent(fortunes, &Fortune::rewarded, &Fortune::staked);
  const Spread level = SpreadOf(fortunes, [](const Fortune& each) { return each.level; });
  const std::int64_t wait = std::ranges::max(fortunes, {}, &Fortune::longestWait).longestWait / Minute;
  isFair &= dry <= habit.mostDry && wait <= LongestWaitMinutes && rewards <= habit.mostRewards;
  fmt::print("; dry in {:.1f} % of sessions, for {} min at most; rewards of {:.1f} %; level {}{}\n", dry, wait, rewards,
             level.middle, isFair ? "" : "  OUT OF BOUNDS");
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
