#include "tests/survival/broken/Damage.h"

#include <fmt/format.h>

#include <set>

namespace Pelzo::Plays {
namespace {

using Sandbox::Json;

// The greatest 32-bit number passes every check of a type, and then counts a loop or sizes a list.
std::vector<Json> WrongValuesFor(const Json& value) {
  if (value.is_number()) return {nullptr, "seven", -7, INT32_MAX, INT64_MAX, INT64_MIN, 1e300};
  if (value.is_string()) return {nullptr, -7, std::string(20'000, 'W')};
  if (value.is_object()) return {nullptr, -7, Json::array({1})};
  if (!value.is_array()) return {nullptr, "seven", -7};
  return {nullptr, -7, Json::array(), Json::array_t(500, value.empty() ? Json(1) : value.front())};
}

/// The same for the members of a list, or of a table by name or number.
std::string LookOf(const std::string& key, const Json& value) {
  if (std::isdigit(key[0])) return "a row";
  if (!value.is_object()) return key;
  std::string look = "with";
  for (const auto& member : value.items()) look += " " + member.key();
  return look;
}

void CollectDamages(const Json& node, const Json::json_pointer& path, std::vector<Damage>& damages) {
  if (!node.is_structured()) return;
  std::set<std::string> seen;
  for (const auto& [key, value] : node.items()) {
    if (!seen.insert(LookOf(key, value)).second) continue;
    damages.push_back({path / key});
    for (const Json& wrong : WrongValuesFor(value)) damages.push_back({path / key, std::make_optional(wrong)});
    CollectDamages(value, path / key, damages);
  }
}

}  // namespace

void Damage::DoTo(Json& message) const {
  if (!message.contains(key)) return;
  Json& parent = message[key.parent_pointer()];
  if (value) {
    message[key] = *value;
  } else if (parent.is_array()) {
    parent.erase(std::stoul(key.back()));
  } else {
    parent.erase(key.back());
  }
}

std::string Damage::Text() const {
  return fmt::format("{} {}", key.to_string(), value ? "= " + value->dump().substr(0, 24) : "missing");
}

std::vector<Damage> DamagesTo(const Json& message) {
  std::vector<Damage> damages;
  CollectDamages(message, Json::json_pointer(), damages);
  return damages;
}

}  // namespace Pelzo::Plays
