#include "toolkit/widgets/TapShield.h"

#include "runtime/Runtime.h"
#include "runtime/pointer/Pointer.h"

namespace Pelzo {

constexpr double CalmSeconds = 0.5;
constexpr double LongestSeconds = 1.5;

PELZO_REGISTER(TapShield);

void TapShield::Raise() {
  Owner().SetActive(true);
  Run(lowering, LowerOnceCalm());
}

Routine TapShield::LowerOnceCalm() {
  const Pointer& pointer = Pointer::Instance();
  const Vec2 place = pointer.Position();
  const double start = Time().Scaled();
  for (double up = 0; std::min(up, pointer.CalmAt(place)) < CalmSeconds && up < LongestSeconds;) {
    co_await NextFrame();
    up = Time().Scaled() - start;
  }
  Owner().SetActive(false);
}

}  // namespace Pelzo
