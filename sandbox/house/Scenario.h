#pragma once

#include <nlohmann/json.hpp>

#include "sandbox/Json.h"

namespace Pelzo::Sandbox {

/// How the server differs from its usual self: a file of sandbox/scenarios, whose keys docs/sandbox.md tells.
class Scenario {
 public:
  /// Without a name nothing differs, and the seed is a random one.
  explicit Scenario(const std::string& name = "");

  std::uint64_t Seed() const;
  Json Rules() const;
  Json Sample(std::string_view name) const;
  /// One of the file's keys, or null.
  const Json& operator[](std::string_view key) const { return At(values, key); }

 private:
  Json values = Json::object();
};

}  // namespace Pelzo::Sandbox
