#pragma once

#include <optional>

#include "sandbox/house/Database.h"
#include "sandbox/house/PlayerId.h"

namespace Pelzo::Sandbox {

enum class Credential { Session, Device, Facebook };

/// What a client shows to be known as a player. Only digests of it are stored.
class Credentials {
 public:
  explicit Credentials(Database& database);

  std::optional<PlayerId> Find(Credential kind, const std::string& secret);
  bool Has(PlayerId player, Credential kind);
  void Attach(PlayerId player, Credential kind, const std::string& secret);

  std::optional<PlayerId> FindByEmail(const std::string& address, const std::string& password);
  /// False when the address is taken.
  bool AttachEmail(PlayerId player, const std::string& address, const std::string& password);

 private:
  Database& database;
};

}  // namespace Pelzo::Sandbox
