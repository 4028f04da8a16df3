#include "sandbox/Json.h"

#include <nlohmann/json.hpp>

namespace Pelzo::Sandbox {

Json ParseObject(std::string_view text) {
  // Copying and writing a value recurse, so its depth must be bounded.
  constexpr int DeepestLevel = 64;
  bool tooDeep = false;
  const auto keep = [&](int depth, Json::parse_event_t, Json&) { return !(tooDeep |= depth > DeepestLevel); };
  const Json parsed = Json::parse(text, keep, false);
  return parsed.is_object() && !tooDeep ? parsed : Json::object();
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
