#include "casino/bonus/daily/WedgePointer.h"

#include "runtime/core/Object.h"

namespace Pelzo::Casino {

PELZO_REGISTER(WedgePointer);

void WedgePointer::Describe(Description<WedgePointer>& d) {
  d.Field("wheel", &WedgePointer::wheel, Required)
      .Field("wedges", &WedgePointer::wedges)
      .Field("lift", &WedgePointer::lift)
      .Field("AudioTick", &WedgePointer::AudioTick);
}

void WedgePointer::LateStep() {
  // At 0 the middle of a wedge is beneath the pointer, so the edges are half a wedge away.
  const float turned = 0.5f - wheel->GetTransform().rotation.z / 360 * static_cast<float>(wedges);
  const float passed = std::floor(turned);
  GetTransform().rotation.z = lift * std::max(0.f, 2 * (turned - passed) - 1);
  // A clip may begin a full turn away from where the last one ended.
  const int now = (static_cast<int>(passed) % wedges + wedges) % wedges;
  if (std::exchange(wedge, now) != now) AudioTick.Play();
}

}  // namespace Pelzo::Casino
