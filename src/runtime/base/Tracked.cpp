/*
 * Keeps one shared `Life` per object, made when first asked for, and marks it when the object
 * stops listening or goes away.
 */
#include "runtime/base/Tracked.h"

#include <stdexcept>

#include "runtime/base/TypeName.h"

namespace Pelzo {

Tracked::~Tracked() { BecomeUnreachable(); }

const std::shared_ptr<Life>& Tracked::GetLife() const {
  // Takes over the flag, as `StopListening` may have been called before there was a life.
  if (!life) life = std::make_shared<Life>(Life{.listening = listening});
  return life;
}

void Tracked::StopListening() {
  listening = false;
  if (life) life->listening = false;
}

void Tracked::BecomeUnreachable() {
  StopListening();
  if (life) life->reachable = false;
}

void ThrowUntracked(const std::type_info& type) {
  throw std::logic_error(TypeName(type) + " is pointed at by a Ref or owns a handler, so it must derive from Tracked.");
}

}  // namespace Pelzo
