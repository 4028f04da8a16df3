#include "sandbox/Json.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace Pelzo::Sandbox {

namespace {

/// Copying and writing a value recurse, so its depth must be bounded. An object that keeps its order looks through all
/// its members for each new one, so their number must be too.
bool IsSane(const nlohmann::json& value, int deepest = 64) {
  constexpr std::size_t MostMembers = 1000;
  if (!value.is_structured()) return true;
  if (deepest == 0 || (value.is_object() && value.size() > MostMembers)) return false;
  return std::ranges::all_of(value, [&](const auto& each) { return IsSane(each, deepest - 1); });
}

}  // namespace

Json ParseObject(std::string_view text) {
  const auto sorted = nlohmann::json::parse(text, nullptr, false);
  return sorted.is_object() && IsSane(sorted) ? Json::parse(text) : Json::object();
}

const Json& At(const Json& root, std::string_view path) {
  static const Json absent;
  const auto dot = path.find('.');
  const auto member = root.find(std::string(path.substr(0, dot)));
  if (member == root.end()) return absent;
  return dot == path.npos ? *member : At(*member, path.substr(dot + 1));
}

std::string TextAt(const Json& root, std::string_view path) {
  const Json& value = At(root, path);
  return value.is_string() ? value.get<std::string>() : "";
}

}  // namespace Pelzo::Sandbox
