#include "sandbox/simulate/Habit.h"

namespace Pelzo::Sandbox {
namespace {

bool HasNoTournamentToWin(const Visitor& visitor) {
  const Json& leaders = At(visitor.News("TournamentUpdate"), "topX");
  return leaders.is_null() || leaders[0].contains("currentPlayer");
}

bool HasNoMegaPrizeAhead(const Visitor& visitor) {
  const Json& challenge = visitor.News("PromoSpinToWinProgressUpdate");
  return !TextAt(challenge, "panelAssetId").ends_with("/SpinToWin_MegaPrizeChallenge_Panel") ||
         At(challenge, "spinCount") == At(challenge, "spinTarget");
}

}  // namespace

// The rich must not gain, as they would do so without end. Luck moves their middle by some half a million at the lowest
// bet, by almost a million at the second, and by more above. So their rewards are bounded too: the house wins some
// 5 % of the stakes, and less than 2 % where the pots are full.
const std::vector<Habit> Habits = {
    {.name = "lowest", .least = 1, .most = 6},
    {.name = "friendly", .least = 1, .most = 6, .arrive = &Visitor::ArriveWithFriends},
    {.name = "careful", .least = 1, .most = 6, .share = 0.01},
    {.name = "bold", .least = 0, .most = 6, .mostDry = 40, .share = 0.05},
    {.name = "highest", .least = 0, .most = 6, .mostDry = 60, .share = 1},
    {.name = "rich, friendly", .least = 0, .most = 11, .arrive = &Visitor::ArriveWithFriends, .scenario = "rich-week"},
    {.name = "rich, second", .least = 0, .most = 11.5, .lowestStop = 1, .scenario = "rich-week"},
    {.name = "collects, poor", .least = 2, .most = 4.2, .sessionsPerDay = 16, .sessionMinutes = 0},
    {.name = "only collects",
     .least = 10,
     .most = 10,
     .sessionsPerDay = 16,
     .sessionMinutes = 0,
     .scenario = "rich-week"},
    {.name = "hardly plays",
     .least = 0,
     .most = 10.5,
     .sessionsPerDay = 16,
     .sessionMinutes = 1,
     .scenario = "rich-week"},
    {.name = "full pots",
     .least = 0,
     .most = 11.5,
     .mostRewards = 1.8,
     .lowestStop = 1,
     .titles = {"Pindle", "Quandor"},
     .sessionMinutes = 7,
     .scenario = "rich-week"},
    {.name = "mega prizes",
     .least = 0,
     .most = 60,
     .mostRewards = 3,
     .lowestStop = 6,
     .waits = HasNoMegaPrizeAhead,
     .scenario = "mega-week"},
    {.name = "party leader",
     .least = 0,
     .most = 60,
     .mostRewards = 3,
     .lowestStop = 2,
     .waits = HasNoTournamentToWin,
     .scenario = "party-week"}};

std::optional<int> Habit::StopFor(const Visitor& visitor, const std::vector<std::int64_t>& stops) const {
  if (waits(visitor)) return std::nullopt;
  int stop = lowestStop;
  const double mostAtOnce = share * static_cast<double>(visitor.Coins());
  while (stop + 1 < std::ssize(stops) && static_cast<double>(stops[stop + 1]) <= mostAtOnce) ++stop;
  return stop;
}

}  // namespace Pelzo::Sandbox
