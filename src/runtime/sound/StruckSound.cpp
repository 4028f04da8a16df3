#include "runtime/sound/StruckSound.h"

#include <cmath>

namespace Pelzo {

PELZO_REGISTER(StruckSound);

StruckSound::Take StruckSound::NextTake() const {
  // Steps by a golden ratio are always far from the last, and never come round to a pattern. The volume steps by
  // another, and each sound begins elsewhere, so that they don't rise and fall together.
  const double step = Id() * 0.3819660 + ++takes;
  const auto spread = [step](double ratio, double lowest, double highest) {
    return static_cast<float>(std::lerp(lowest, highest, std::fmod(step * ratio, 1)));
  };
  return {.pitch = spread(0.6180340, 0.97, 1.03), .volume = spread(0.7548777, 0.8, 1)};
}

}  // namespace Pelzo
