#include "bonuses/zorb/audio/DialogOrder.h"

#include <algorithm>

#include "runtime/core/Random.h"

namespace Pelzo::Games {

int DialogOrder::Next(int count) {
  if (available.empty()) Refill(count);
  recent.push_back(available.front());
  available.pop_front();
  if (recent.size() > DIALOG_MEMORY_COUNT) recent.pop_front();
  return recent.back();
}

void DialogOrder::Refill(int count) {
  if (std::ssize(recent) >= count) recent.clear();
  std::vector<int> candidates;
  for (int i = 0; i < count; ++i) {
    if (std::ranges::count(recent, i) == 0) candidates.push_back(i);
  }
  while (!candidates.empty()) {
    const auto drawn = candidates.begin() + Random::Instance().Integer(0, static_cast<int>(candidates.size()));
    available.push_back(*drawn);
    candidates.erase(drawn);
    if (recent.empty()) continue;
    candidates.push_back(recent.front());
    recent.pop_front();
  }
}

int RandomOtherThan(int last, int count) {
  if (last < 0 || count < 2) return Random::Instance().Integer(0, count);
  return (last + Random::Instance().Integer(1, count)) % count;
}

}  // namespace Pelzo::Games
