#pragma once

#include "tests/survival/monkey/Outing.h"

namespace Pelzo::Plays {

/// Makes one move of a player who does anything. Left to chance alone they would seldom see a bonus or the last tile,
/// so some moves have a purpose.
void MakeAnyMove(Outing& outing);

}  // namespace Pelzo::Plays
