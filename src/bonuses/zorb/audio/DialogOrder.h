#pragma once

#include <deque>

namespace Pelzo::Games {

/// Deals the numbers of some voice lines in shuffled rounds, so that none comes again soon.
class DialogOrder {
 public:
  static constexpr std::size_t DIALOG_MEMORY_COUNT = 2;

  /// Below the count, which must be at least 1.
  int Next(int count);

 private:
  void Refill(int count);

  std::deque<int> available;
  /// Oldest first.
  std::deque<int> recent;
};

/// A random number below the count, other than `last` if there is another.
int RandomOtherThan(int last, int count);

}  // namespace Pelzo::Games
