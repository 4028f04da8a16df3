/*
 * Grows the list of cycles on demand and moves through it forwards, one complete cycle at a time.
 */
#include "bonuses/picks/cycles/PickCycles.h"

namespace Pelzo::Games {

PickCycleData& PickCycles::At(int index) {
  if (index >= std::ssize(cycles)) cycles.resize(index + 1);
  return cycles[index];
}

bool PickCycles::CanBePicked(int items) const {
  if (current >= std::ssize(cycles)) return false;
  const int picks = cycles[current].PicksRemaining();
  return picks > 0 && picks <= items;
}

bool PickCycles::StartNext() {
  // Current() may itself add a cycle, whose -1 picks remaining do not count as complete.
  if (Current().PicksRemaining() != 0 || current + 1 >= std::ssize(cycles)) return false;
  ++current;
  return true;
}

}  // namespace Pelzo::Games
