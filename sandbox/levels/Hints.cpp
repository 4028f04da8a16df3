#include "sandbox/levels/Hints.h"

#include <algorithm>

namespace Pelzo::Sandbox {
namespace {

bool HintApplies(const Json& hint, const Json& record) {
  if (hint.contains("unless")) {
    const Json& done = At(record, TextAt(hint, "unless"));
    if (!done.is_null() && done != false) return false;
  }
  const Json& tiers = At(hint, "tiers");
  return tiers.is_null() || std::find(tiers.begin(), tiers.end(), record.at("vipLevel")) != tiers.end();
}

}  // namespace

Hints::Hints(House& house) : house(house) { house.LevelReached += {this, &Hints::GiveNext}; }

void Hints::GiveNext(Call& call, int level) {
  if (level < rules.at("fromLevel")) return;
  const Json record = house.players.Record(call.player);
  Json given = house.memory.Recall(call.player, "hints");
  for (const Json& hint : rules.at("list")) {
    const std::string type = hint.at("type");
    if (given.contains(type) || !HintApplies(hint, record)) continue;
    given[type] = level;
    house.memory.Keep(call.player, "hints", given);
    return house.events.Push(call, {{"command", "TriggerOnboardingPopup"}, {"data", {{"type", type}}}});
  }
}

}  // namespace Pelzo::Sandbox
