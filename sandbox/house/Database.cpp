#include "sandbox/house/Database.h"

#include <fmt/format.h>
#include <sqlite3.h>

#include "runtime/base/Owned.h"

namespace Pelzo::Sandbox {
namespace {

int Bind(sqlite3_stmt* statement, int place, std::int64_t number) {
  return sqlite3_bind_int64(statement, place, number);
}

int Bind(sqlite3_stmt* statement, int place, const std::string& text) {
  return sqlite3_bind_text64(statement, place, text.data(), text.size(), SQLITE_STATIC, SQLITE_UTF8);
}

Database::Row ReadRow(sqlite3_stmt* statement) {
  Database::Row row;
  for (int column = 0; column < sqlite3_column_count(statement); ++column) {
    const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(statement, column));
    row.emplace_back(text ? text : "");
  }
  return row;
}

}  // namespace

Database::Database(const std::filesystem::path& file) {
  // The library would count its memory under one lock, for which the games of a simulation wait in turn.
  [[maybe_unused]] static const int uncounted = sqlite3_config(SQLITE_CONFIG_MEMSTATUS, 0);
  sqlite3* opened = nullptr;
  const int result = sqlite3_open(file.c_str(), &opened);
  connection.reset(opened, sqlite3_close);
  Require(result == SQLITE_OK);
  // Another program may look into the file, or copy it.
  sqlite3_busy_timeout(opened, 5'000);
  // Play money must outlast the process, but is not worth waiting for the disk.
  Run("PRAGMA synchronous = OFF");
}

std::vector<Database::Row> Database::Run(const char* statement, const std::vector<Value>& values) {
  sqlite3_stmt* prepared = nullptr;
  Require(sqlite3_prepare_v2(connection.get(), statement, -1, &prepared, nullptr) == SQLITE_OK);
  const auto owner = Own<sqlite3_finalize>(prepared);

  int place = 0;
  for (const Value& value : values) {
    Require(std::visit([&](const auto& held) { return Bind(prepared, ++place, held); }, value) == SQLITE_OK);
  }
  std::vector<Row> rows;
  int result;
  while ((result = sqlite3_step(prepared)) == SQLITE_ROW) rows.push_back(ReadRow(prepared));
  Require(result == SQLITE_DONE);
  return rows;
}

void Database::RollBack() {
  // Some failures have ended the transaction already.
  if (!sqlite3_get_autocommit(connection.get())) Run("ROLLBACK");
}

void Database::Require(bool done) const {
  if (!done)
    throw std::runtime_error(fmt::format("The sandbox's database failed: {}.", sqlite3_errmsg(connection.get())));
}

}  // namespace Pelzo::Sandbox
