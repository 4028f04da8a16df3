#pragma once

#include <optional>
#include <string>

namespace Pelzo::Plays {

/// Why a step cannot go on yet, as a sentence for whoever reads of its time-out. There is none once it can.
using Obstacle = std::optional<std::string>;

}  // namespace Pelzo::Plays
