#include "sandbox/simulate/Week.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <future>

#include "sandbox/Received.h"
#include "sandbox/Script.h"
#include "sandbox/WebHost.h"
#include "sandbox/simulate/Visitor.h"

namespace Pelzo::Sandbox {
namespace {

constexpr int Days = 7, SessionsPerDay = 3, PlayersPerHabit = 5;
constexpr double MostMillions = 6;
constexpr std::int64_t SessionLength = 20 * Minute;
/// Who has run out looks in again after so long.
constexpr std::int64_t LookInEvery = 15 * Minute;
constexpr std::array Titles{"Sollux", "Sorrel", "Fennick"};

struct Habit {
  const char* name;
  /// The most of their coins that the player stakes at once.
  double share;
};
constexpr Habit Habits[] = {{"lowest", 0}, {"careful", 0.01}, {"bold", 0.05}, {"highest", 1}};

int HighestStopWithin(double coins, const std::vector<std::int64_t>& stops) {
  int stop = 0;
  while (stop + 1 < std::ssize(stops) && stops[stop + 1] <= coins) ++stop;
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
std::int64_t AwaitCoins(Visitor& visitor, std::int64_t& now) {
  const std::int64_t start = now;
  while (!visitor.CanPlay()) {
    now += LookInEvery;
    visitor.Arrive();
  }
  return now - start;
}

Fortune Live(Game& game, std::int64_t& now, const std::string& device, const Habit& habit) {
  Visitor visitor(game, now, device);
  Fortune fortune;
  for (int session = 0; session < Days * SessionsPerDay; ++session) {
    const std::int64_t start = now;
    visitor.Arrive();
    visitor.Play(Titles[session % Titles.size()], SessionLength, [&](std::int64_t coins, const auto& stops) {
      return HighestStopWithin(habit.share * static_cast<double>(coins), stops);
    });
    if (!visitor.CanPlay()) {
      ++fortune.drySessions;
      fortune.longestWait = std::max(fortune.longestWait, AwaitCoins(visitor, now));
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
      ":memory:", web, [&now] { return now; }, "week");
  std::vector<Fortune> fortunes;
  for (int i = 0; i < PlayersPerHabit; ++i) fortunes.push_back(Live(game, now, std::to_string(i), habit));
  return fortunes;
}

template <class Value>
Value MiddleOf(const std::vector<Fortune>& fortunes, const std::function<Value(const Fortune&)>& value) {
  std::vector<Value> values;
  for (const Fortune& fortune : fortunes) values.push_back(value(fortune));
  std::ranges::sort(values);
  return values[values.size() / 2];
}

}  // namespace

bool PlayWeek() {
  std::map<const Habit*, std::future<std::vector<Fortune>>> weeks;
  for (const Habit& habit : Habits) weeks[&habit] = std::async(std::launch::async, LiveAll, std::cref(habit));
  bool isFair = true;
  for (const Habit& habit : Habits) {
    const std::vector<Fortune> fortunes = weeks[&habit].get();
    for (const Fortune& each : fortunes) {
      fmt::print("{:<8} {:.1f} million; dry in {} of {} sessions, for {} min at most; level {}\n", habit.name,
                 fmt::join(each.millions, " "), each.drySessions, Days * SessionsPerDay, each.longestWait / Minute,
                 each.level);
      isFair &= each.longestWait / Minute <= 60;
    }
    isFair &= MiddleOf<double>(fortunes, [](const Fortune& each) { return each.millions.back(); }) <= MostMillions;
  }
  if (!isFair)
    fmt::print("A habit should lead to {} million at most, and who runs dry should be back within the hour.\n",
               MostMillions);
  return isFair;
}

}  // namespace Pelzo::Sandbox
