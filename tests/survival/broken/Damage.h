#pragma once

#include <nlohmann/json.hpp>
#include <optional>

#include "sandbox/Json.h"

namespace Pelzo::Plays {

/// One key of a message gone wrong.
struct Damage {
  Sandbox::Json::json_pointer key;
  /// Without one, the key is missing.
  std::optional<Sandbox::Json> value;

  /// A message that lacks the key stays as it is.
  void DoTo(Sandbox::Json& message) const;
  std::string Text() const;
};

/// Each key in turn missing, null, of another type, negative and huge. Of rows that look alike, only the first counts.
std::vector<Damage> DamagesTo(const Sandbox::Json& message);

}  // namespace Pelzo::Plays
