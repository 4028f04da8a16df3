#include "sandbox/house/Memory.h"

#include <nlohmann/json.hpp>

namespace Pelzo::Sandbox {

Memory::Memory(Database& database) : database(database) {
  database.Run(
      "CREATE TABLE IF NOT EXISTS memory (player INTEGER, topic TEXT, value TEXT, PRIMARY KEY (player, topic))");
}

Json Memory::Recall(PlayerId player, const std::string& topic) {
  const auto rows = database.Run("SELECT value FROM memory WHERE player = ? AND topic = ?", {player, topic});
  return rows.empty() ? Json::object() : Json::parse(rows[0][0]);
}

void Memory::Keep(PlayerId player, const std::string& topic, const Json& value) {
  database.Run("INSERT OR REPLACE INTO memory VALUES (?, ?, ?)", {player, topic, value.dump()});
}

}  // namespace Pelzo::Sandbox
