#include "sandbox/house/Scenario.h"

#include <fmt/ranges.h>

#include <random>
#include <set>

#include "sandbox/Files.h"
#include "sandbox/Folders.h"
#include "sandbox/Samples.h"

namespace Pelzo::Sandbox {
namespace {

/// Each row of the calendar is a scenario too.
Json CalendarScenario(const std::string& name) {
  if (!Sample("calendar").contains(name)) {
    throw std::runtime_error(
        fmt::format("There is no scenario sandbox/scenarios/{}.json, and no such row in the calendar.", name));
  }
  return {{"like", "quiet"}, {"rules", {{"calendar", {{"firstRow", name}}}}}};
}

Json ReadScenario(const std::string& name, std::set<std::string> heirs = {}) {
  if (!heirs.insert(name).second) throw std::runtime_error(fmt::format("The scenario {} is like itself.", name));
  const auto text = ReadFile(SourceFolder() / "scenarios" / (name + ".json"));
  const Json own = text ? Json::parse(*text) : CalendarScenario(name);
  const std::set<std::string> keys = {"about", "like", "seed", "player", "memory", "rules", "samples", "pushes"};
  for (const auto& [key, value] : own.items()) {
    if (keys.contains(key)) continue;
    throw std::runtime_error(
        fmt::format("The scenario {} says \"{}\", but its keys are {}.", name, key, fmt::join(keys, ", ")));
  }
  if (!own.contains("like")) return own;
  Json values = ReadScenario(own["like"], heirs);
  values.update(own, true);
  return values;
}

Json Patched(Json value, const Json& patch) {
  if (!patch.is_null()) value.merge_patch(patch);
  return value;
}

}  // namespace

Scenario::Scenario(const std::string& name) {
  values = name.empty() ? Json{{"seed", std::random_device()()}} : ReadScenario(name);
}

std::uint64_t Scenario::Seed() const { return values.value("seed", std::uint64_t{1}); }

Json Scenario::Rules() const {
  return Patched(Json::parse(ReadFile(SourceFolder() / "rules.json").value()), At(values, "rules"));
}

Json Scenario::Sample(std::string_view name) const {
  return Patched(Sandbox::Sample(name), At(At(values, "samples"), name));
}

}  // namespace Pelzo::Sandbox
