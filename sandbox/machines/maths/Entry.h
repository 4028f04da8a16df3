#pragma once

#include <nlohmann/json.hpp>
#include <set>

#include "sandbox/Json.h"

namespace Pelzo::Sandbox {

/// An object in a machine's file, read like any other. It notes the keys that its reader asks for, so that a misspelt
/// one, which nobody asks for, is refused without a list of the right ones.
class Entry {
 public:
  explicit Entry(const Json& json) : json(json) {}

  bool contains(const std::string& key) const { return asked.insert(key), json.contains(key); }
  const Json& at(const std::string& key) const { return asked.insert(key), json.at(key); }
  const Json& operator[](const std::string& key) const { return at(key); }
  template <class T>
  auto value(const std::string& key, const T& fallback) const {
    return asked.insert(key), json.value(key, fallback);
  }
  /// Null when it is not there.
  const Json& find(const std::string& key) const { return asked.insert(key), At(json, key); }
  std::string dump() const { return json.dump(); }

  /// Call it last. It throws if a key is left over.
  void RefuseUnknownKeys() const;

 private:
  const Json& json;
  mutable std::set<std::string> asked;
};

}  // namespace Pelzo::Sandbox
