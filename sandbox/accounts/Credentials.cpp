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

void Credentials::Revoke(PlayerId player, Credential kind) {
  database.Run("DELETE FROM credentials WHERE kind = ? AND player = ?", {Number(kind), player});
}

std::optional<PlayerId> Credentials::OwnerOf(const std::string& address) {
  const auto rows = database.Run("SELECT player FROM emails WHERE address = ?", {address});
  if (rows.empty()) return std::nullopt;
  return std::stoll(rows[0][0]);
}

std::optional<std::string> Credentials::AddressOf(PlayerId player) {
  const auto rows = database.Run("SELECT address FROM emails WHERE player = ?", {player});
  if (rows.empty()) return std::nullopt;
  return rows[0][0];
}

void Credentials::SetEmail(PlayerId player, const std::string& address, const std::string& password) {
  const std::string salt = RandomText();
  Revoke(player, Credential::OfferedPassword);
  database.Run("DELETE FROM emails WHERE player = ?", {player});
  database.Run("INSERT INTO emails VALUES (?, ?, ?, ?)", {address, salt, PasswordDigest(password, salt), player});
}

void Credentials::OfferPassword(PlayerId player, const std::string& password) {
  const std::string salt = database.Run("SELECT salt FROM emails WHERE player = ?", {player}).at(0)[0];
  Revoke(player, Credential::OfferedPassword);
  Attach(player, Credential::OfferedPassword, PasswordDigest(password, salt));
}

bool Credentials::TakePassword(PlayerId player, const std::string& password) {
  const auto rows = database.Run("SELECT salt, digest FROM emails WHERE player = ?", {player});
  if (rows.empty()) return false;
  const std::string digest = PasswordDigest(password, rows[0][0]);
  if (Find(Credential::OfferedPassword, digest) != player) return digest == rows[0][1];
  Revoke(player, Credential::OfferedPassword);
  database.Run("UPDATE emails SET digest = ? WHERE player = ?", {digest, player});
  return true;
}

}  // namespace Pelzo::Sandbox
