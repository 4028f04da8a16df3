#include "progressives/control/JackpotMessages.h"

#include <boost/describe/enum_from_string.hpp>

namespace Pelzo {
namespace {

template <class Enum>
std::optional<Enum> MemberNamed(const std::string& name) {
  Enum member{};
  return boost::describe::enum_from_string(name.c_str(), member) ? std::optional(member) : std::nullopt;
}

/// Adds the levels of every member that is named for a trigger. They stand at `levelsPath` within it.
void AddByTrigger(std::vector<JackpotLevel>& levels, const std::string& game, const INetworkData& triggers,
                  std::string_view levelsPath) {
  for (const INetworkData& member : triggers) {
    const auto trigger = MemberNamed<ProgressiveTriggerType>(member.Name());
    if (!trigger || !member.IsObject()) continue;
    for (const INetworkData& level : member.At(levelsPath)) {
      const auto rollup = MemberNamed<ProgressiveRollupType>(level.Text("type"));
      levels.push_back({game, level.Name(), *trigger, rollup.value_or(ProgressiveRollupType::Unknown),
                        level.Text("mechanism") == "Overlay", level});
    }
  }
}

/// The older layout has rollup and trigger in one text, such as "LinkedCasinoTriggered".
JackpotLevel LegacyLevel(std::string game, std::string name, const INetworkData& typed, const INetworkData& record) {
  JackpotLevel level{.game = std::move(game), .name = std::move(name), .record = record};
  const std::string type = typed.Text("type");
  if (type.starts_with("Linked")) level.rollup = ProgressiveRollupType::Linked;
  if (type.starts_with("Personal")) level.rollup = ProgressiveRollupType::Personal;
  if (type.ends_with("CasinoTriggered")) {
    level.trigger = ProgressiveTriggerType::CasinoTriggered;
    level.overlay = typed.Text("mechanism") == "Overlay";
  }
  return level;
}

}  // namespace

std::vector<JackpotLevel> ReadJackpotValues(const INetworkData& currentState) {
  std::vector<JackpotLevel> levels;
  for (const INetworkData& game : currentState) {
    if (!game["type"]) {
      AddByTrigger(levels, game.Name(), game, "levels");
      continue;
    }
    for (const INetworkData& level : game["levels"])
      levels.push_back(LegacyLevel(game.Name(), level.Name(), game, level));
  }
  return levels;
}

std::vector<JackpotLevel> ReadJackpotsWon(const INetworkData& data) {
  std::vector<JackpotLevel> levels;
  const std::string game = data.Text("machineId");
  if (data["byTrigger"]) {
    AddByTrigger(levels, game, data["byTrigger"], "");
    return levels;
  }
  for (const INetworkData& level : data["byLevel"]) {
    if (!level.Name().empty() && level.IsObject())
      levels.push_back(LegacyLevel(game, level.Text("name"), level, level));
  }
  return levels;
}

}  // namespace Pelzo
