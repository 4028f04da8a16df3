#pragma once

#include <functional>
#include <nlohmann/json.hpp>
#include <vector>

#include "sandbox/Json.h"

namespace Pelzo::Plays {

/// A way in which a server may write the game's messages. They mean the same in each.
struct Handwriting {
  const char* name;
  std::function<void(Sandbox::Json& message)> write;
};

/// Leaves out each zero of a spin, and of the player whatever has not changed.
Handwriting TerseHandwriting();
/// The sandbox's own, the terse one, and two that have a record for the player in every message, and one for each bonus
/// of the title in every spin. What these two might tell, they learn as the others write.
std::vector<Handwriting> Handwritings();

}  // namespace Pelzo::Plays
