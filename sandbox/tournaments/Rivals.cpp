#include "sandbox/tournaments/Rivals.h"

#include <algorithm>
#include <cmath>

#include "sandbox/WebHost.h"

namespace Pelzo::Sandbox {
namespace {

/// Each better than the last, at any moment of a tournament, so that they overtake one another until its end.
constexpr int WinsOfARival = 8;

/// Empty when the machine has no pot that all players share.
std::string SmallestLinkedLevel(const Machine& machine) {
  std::string smallest;
  for (const auto& [level, pot] : machine.EmptyPots()) {
    if (!pot.linked || pot.overlay) continue;
    if (smallest.empty() || pot.seed < machine.EmptyPots().at(smallest).seed) smallest = level;
  }
  return smallest;
}

}  // namespace

Rivals::Rivals(House& house, const WebHost& web, const Catalogue& catalogue, Jackpots& jackpots)
    : house(house), web(web), catalogue(catalogue), jackpots(jackpots) {
  if (rules.contains("jackpotMinutes")) house.Ticked += {this, &Rivals::WinJackpotIfDue};
}

std::vector<Json> Rivals::In(std::int64_t tournament, double progress) const {
  std::mt19937_64 random(tournament);
  std::uniform_real_distribution<double> share;
  const double least = rules.at("leastScore"), most = rules.at("mostScore");

  std::vector<Json> entries = rules.at("players");
  for (Json& entry : entries) {
    const double best = least * std::pow(most / least, share(random));
    // They have won once when it begins, and each next win is as many times better.
    int wins = 1;
    for (int next = 1; next < WinsOfARival; ++next) wins += share(random) <= progress;
    const double score = std::pow(best, static_cast<double>(wins) / WinsOfARival);
    entry.update({{"type", "Bot"}, {"avatarUrl", web.AvatarUrlOf(entry)}, {"score", std::llround(score)}});
  }
  return entries;
}

void Rivals::WinJackpotIfDue(Call& call) {
  const std::int64_t due = house.memory.Recall(Nobody, "rivals").value("jackpotAt", std::int64_t{0});
  if (house.clock() < due) return;
  house.memory.Keep(Nobody, "rivals", {{"jackpotAt", house.clock() + rules.at("jackpotMinutes").get<int>() * Minute}});

  std::vector<const Machine*> machines;
  for (const auto& [id, machine] : catalogue) {
    if (!SmallestLinkedLevel(machine).empty()) machines.push_back(&machine);
  }
  if (due == 0 || machines.empty()) return;

  std::mt19937_64 random(due);
  const Machine& machine = *machines[random() % machines.size()];
  const Json& rival = rules.at("players").at(random() % rules.at("players").size());
  jackpots.AwardToAnother(call, machine, SmallestLinkedLevel(machine), {0, house.rules.at("bets").at(0).at("coins")});
  call.pushes.back()["data"].update({{"winnerName", rival.at("name")},
                                     {"winnerLevel", rival.at("level")},
                                     {"winnerVIPLevel", rival.at("vipLevel")},
                                     {"winnerAvatarUrl", web.AvatarUrlOf(rival)}});
}

}  // namespace Pelzo::Sandbox
