#include "titles/pindlevast/wheel/PindleWheelUtilities.h"

namespace Pelzo::Games {

int PindleWheelUtilities::SafeWheelIndex(int startingIndex, int wheelSize) {
  return wheelSize > 0 ? (startingIndex % wheelSize + wheelSize) % wheelSize : startingIndex;
}

int PindleWheelUtilities::GetWedgeIndex(int wheelStopIndex, int pointerIndex, int wheelSize) {
  return SafeWheelIndex(SafeWheelIndex(wheelStopIndex, wheelSize) + POINTER_OFFSETS.at(pointerIndex), wheelSize);
}

std::vector<int> PindleWheelUtilities::GetWedgeIndices(int wheelStopIndex, int pointers, int wheelSize) {
  std::vector<int> wedges;
  if (wheelSize <= 0 || pointers > std::ssize(POINTER_OFFSETS)) return wedges;
  for (int pointer = 0; pointer < pointers; ++pointer)
    wedges.push_back(GetWedgeIndex(wheelStopIndex, pointer, wheelSize));
  return wedges;
}

}  // namespace Pelzo::Games
