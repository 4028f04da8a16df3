#include "sandbox/accounts/Credentials.h"

#include "sandbox/Crypto.h"

namespace Pelzo::Sandbox {
namespace {

std::int64_t Number(Credential kind) { return static_cast<std::int64_t>(kind); }

}  // namespace

Credentials::Credentials(Database& database) : database(database) {
  database.Run(
      "CREATE TABLE IF NOT EXISTS credentials (kind INTEGER, digest TEXT, player INTEGER, PRIMARY KEY (kind, digest))");
  database.Run(
      "CREATE TABLE IF NOT EXISTS emails (address TEXT PRIMARY KEY COLLATE NOCASE, salt TEXT, digest TEXT, player "
      "INTEGER)");
}

std::optional<PlayerId> Credentials::Find(Credential kind, const std::string& secret) {
  const auto rows =
      database.Run("SELECT player FROM credentials WHERE kind = ? AND digest = ?", {Number(kind), Digest(secret)});
  if (rows.empty()) return std::nullopt;
  return std::stoll(rows[0][0]);
}

bool Credentials::Has(PlayerId player, Credential kind) {
  return !database.Run("SELECT 1 FROM credentials WHERE kind = ? AND player = ?", {Number(kind), player}).empty();
}

void Credentials::Attach(PlayerId player, Credential kind, const std::string& secret) {
  database.Run("INSERT INTO credentials VALUES (?, ?, ?)", {Number(kind), Digest(secret), player});
}

std::optional<PlayerId> Credentials::FindByEmail(const std::string& address, const std::string& password) {
  const auto rows = database.Run("SELECT salt, digest, player FROM emails WHERE address = ?", {address});
  if (rows.empty() || PasswordDigest(password, rows[0][0]) != rows[0][1]) return std::nullopt;
  return std::stoll(rows[0][2]);
}

bool Credentials::AttachEmail(PlayerId player, const std::string& address, const std::string& password) {
  const std::string salt = RandomText();
  const std::vector<Database::Value> values = {address, salt, PasswordDigest(password, salt), player};
  return !database.Run("INSERT OR IGNORE INTO emails VALUES (?, ?, ?, ?) RETURNING 1", values).empty();
}

}  // namespace Pelzo::Sandbox
