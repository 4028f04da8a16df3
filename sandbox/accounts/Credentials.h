#pragma once

#include <optional>

#include "sandbox/house/Database.h"
#include "sandbox/house/PlayerId.h"

namespace Pelzo::Sandbox {

enum class Credential { Session, Device, Facebook, VerificationLink, OfferedPassword };

/// What a client shows to be known as a player. Only digests of it are stored.
class Credentials {
 public:
  explicit Credentials(Database& database);

  std::optional<PlayerId> Find(Credential kind, const std::string& secret);
  bool Has(PlayerId player, Credential kind);
  void Attach(PlayerId player, Credential kind, const std::string& secret);
  void Revoke(PlayerId player, Credential kind);

  /// Capitals make no difference to an address.
  std::optional<PlayerId> OwnerOf(const std::string& address);
  std::optional<std::string> AddressOf(PlayerId player);
  /// In place of what the player had. The address must not be another's.
  void SetEmail(PlayerId player, const std::string& address, const std::string& password);
  /// A second password, beside the player's own.
  void OfferPassword(PlayerId player, const std::string& password);
  /// Says whether it is right. One that was offered then becomes the only one.
  bool TakePassword(PlayerId player, const std::string& password);

 private:
  Database& database;
};

}  // namespace Pelzo::Sandbox
