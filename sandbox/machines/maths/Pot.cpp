#include "sandbox/machines/maths/Pot.h"

#include <nlohmann/json.hpp>

namespace Pelzo::Sandbox {

Pot::Pot(const Json& file)
    : linked(file.at("type") == "Linked"),
      casinoTriggered(file.value("casinoTriggered", false)),
      overlay(file.value("overlay", false)),
      seed(file.at("seed")),
      perHour(linked ? file.at("perHour").get<double>() : 0),
      perSpin(linked ? 0 : file.at("perSpin").get<double>()) {}

double Pot::Bets() const { return seed + std::min(MostGrowth * seed, perHour * hours + perSpin * spins); }

}  // namespace Pelzo::Sandbox
