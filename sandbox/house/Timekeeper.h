#pragma once

#include "sandbox/house/Clock.h"
#include "sandbox/house/Memory.h"

namespace Pelzo::Sandbox {

/// The server's time. When the computer's clock is set back, it goes on from where it stood, as otherwise all that was
/// promised would wait until that clock has caught up. When the clock is set right again, nothing comes twice.
class Timekeeper {
 public:
  Timekeeper(Clock computer, Memory& memory);

  /// In milliseconds since 1970, or later after a setback. It never goes back.
  std::int64_t Now();
  /// The number of the day, for all that comes once a day. The next one begins at the computer's next midnight.
  std::int64_t Today();
  /// Tells the next start how late it is. Call it in each transaction: it writes only once a minute.
  void Keep();

 private:
  void Look();

  Clock computer;
  Memory& memory;
  /// What the computer's clock showed at the last look, and before it was last set back.
  std::int64_t shown = 0;
  std::int64_t setBackFrom = 0;
  /// The server's time when it was last set back, and by how much it has been ahead since.
  std::int64_t setBackAt = 0;
  std::int64_t lead = 0;
  /// The latest day, and its date by the computer's clock.
  std::int64_t day = 0;
  std::int64_t date = 0;
  /// When all this was last stored.
  std::int64_t kept = 0;
};

}  // namespace Pelzo::Sandbox
