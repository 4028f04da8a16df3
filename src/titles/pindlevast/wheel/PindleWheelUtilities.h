#pragma once

#include <array>
#include <vector>

namespace Pelzo::Games {

namespace PindleWheelUtilities {

/// How many wedges clockwise of the stop each pointer stands.
inline constexpr std::array POINTER_OFFSETS{0, 2, -2, 4, -4};

int SafeWheelIndex(int startingIndex, int wheelSize);
int GetWedgeIndex(int wheelStopIndex, int pointerIndex, int wheelSize);
/// In the pointers' order. None for a wheel without wedges, or for a count that it has no pointers for.
std::vector<int> GetWedgeIndices(int wheelStopIndex, int pointers, int wheelSize);

}  // namespace PindleWheelUtilities

}  // namespace Pelzo::Games
