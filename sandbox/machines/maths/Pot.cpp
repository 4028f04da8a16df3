/*
 * Reads one jackpot level from the file and reckons its worth in bets.
 */
#include "sandbox/machines/maths/Pot.h"

#include "sandbox/machines/maths/Entry.h"

namespace Pelzo::Sandbox {

Pot::Pot(const Json& file) {
  const Entry entry(file);
  linked = entry.at("type") == "Linked";
  casinoTriggered = entry.value("casinoTriggered", false);
  overlay = entry.value("overlay", false);
  seed = entry.at("seed");
  (linked ? perHour : perSpin) = entry.at(linked ? "perHour" : "perSpin");
  entry.RefuseUnknownKeys();
}

// The rate that does not suit the pot's type stays 0, so its term drops out. A seed of 100 tops
// out at 140.
double Pot::Bets() const { return seed + std::min(MostGrowth * seed, perHour * hours + perSpin * spins); }

}  // namespace Pelzo::Sandbox
