#pragma once

#include <cstdint>
#include <filesystem>
#include <memory>
#include <string>
#include <variant>
#include <vector>

struct sqlite3;

namespace Pelzo::Sandbox {

/// An SQLite file. Statements are fixed texts; all values are bound to their "?".
class Database {
 public:
  using Value = std::variant<std::int64_t, std::string>;
  using Row = std::vector<std::string>;

  explicit Database(const std::filesystem::path& file);

  /// Runs one statement and gives its rows. A failure throws.
  std::vector<Row> Run(const char* statement, const std::vector<Value>& values = {});

  /// Keeps all that the work changes, or none of it when it throws.
  template <class Work>
  auto Atomically(Work work) {
    Run("BEGIN IMMEDIATE");
    try {
      auto result = work();
      Run("COMMIT");
      return result;
    } catch (...) {
      RollBack();
      throw;
    }
  }

 private:
  void RollBack();
  void Require(bool done) const;

  std::shared_ptr<sqlite3> connection;
};

}  // namespace Pelzo::Sandbox
