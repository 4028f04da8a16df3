/*
 * Registers the detector and offers a helper that switches an object's collider on or off.
 */
#include "bonuses/wheels/spin/MouseClickDetector.h"

#include "runtime/core/Object.h"
#include "runtime/pointer/Collider.h"

namespace Pelzo::Games {

PELZO_REGISTER(MouseClickDetector);

void SetColliderEnabled(const Object& object, bool on) {
  if (auto* collider = object.Find<Collider>()) collider->SetEnabled(on);
}

}  // namespace Pelzo::Games
