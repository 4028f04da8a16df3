#pragma once

#include <nlohmann/json.hpp>
#include <optional>
#include <stdexcept>

#include "sandbox/Json.h"
#include "sandbox/house/PlayerId.h"

namespace Pelzo::Sandbox {

/// Ends a request with an error reply and undoes what it has changed in the database.
struct Refused : std::runtime_error {
  using runtime_error::runtime_error;
};

template <class T>
T Required(const std::optional<T>& value, const char* reason) {
  if (!value) throw Refused(reason);
  return *value;
}

/// One request, or one tick, on its way through the rules.
struct Call {
  /// A parameter that must be a text, and not an empty one.
  std::string Text(const char* path) const;
  /// A parameter that must be a whole number from 0 to 2^31 - 1.
  std::int64_t Count(const char* path) const;

  void Push(Json message) { pushes.push_back(std::move(message)); }

  Json params = Json::object();
  PlayerId player = Nobody;
  /// The "data" of the reply.
  Json data = Json::object();
  std::vector<Json> pushesBeforeReply;
  std::vector<Json> pushes;
};

}  // namespace Pelzo::Sandbox
