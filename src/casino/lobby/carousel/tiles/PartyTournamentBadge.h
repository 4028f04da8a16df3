#pragma once

#include <cstdint>
#include <optional>

#include "runtime/core/Object.h"

namespace Pelzo::Casino {

/// Marks the tile of a game that has a party tournament, until that ends.
class PartyTournamentBadge : public Component {
 public:
  static void Describe(Description<PartyTournamentBadge>& d);

  void SetLockedState(bool locked);
  /// In milliseconds of the server's clock. The badge shows only before that time.
  void SetExpirationTime(std::optional<std::int64_t> time);

 protected:
  void FrameStep() override { SetExpirationTime(expirationTime); }

 private:
  Ref<Object> lockedState;
  Ref<Object> unlockedState;

  std::optional<std::int64_t> expirationTime;
};

}  // namespace Pelzo::Casino
