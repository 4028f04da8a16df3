#pragma once

#include "sandbox/Json.h"
#include "sandbox/house/Database.h"
#include "sandbox/house/PlayerId.h"

namespace Pelzo::Sandbox {

/// What features keep beside the player's record, which the client never sees: one JSON value for each player and
/// topic. What belongs to the whole casino is kept for `Nobody`.
class Memory {
 public:
  explicit Memory(Database& database);

  /// An empty object when nothing was kept.
  Json Recall(PlayerId player, const std::string& topic);
  void Keep(PlayerId player, const std::string& topic, const Json& value);

 private:
  Database& database;
};

}  // namespace Pelzo::Sandbox
