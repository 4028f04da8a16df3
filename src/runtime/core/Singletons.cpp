/*
 * Does the untyped work behind Get and Provide: it numbers the slots, checks a slot before it is
 * filled, and takes everything down at the end.
 */
#include "runtime/core/Singletons.h"

#include <algorithm>

#include "runtime/base/TypeName.h"
#include "runtime/core/Application.h"

namespace Pelzo {

// SlotOf calls this once for each type, so a type's index stays the same for the whole process.
std::size_t Singletons::NewSlot() {
  static std::size_t count = 0;
  return count++;
}

void Singletons::ThrowNotProvided(const std::type_info& type) {
  throw std::logic_error(TypeName(type) + " was used before it was provided. Call App().Provide for it at start-up.");
}

void Singletons::CheckFree(std::size_t slot, const std::type_info& type) {
  if (closed) {
    throw std::logic_error(TypeName(type) +
                           " cannot be created while the application ends. Clean up through Existing().");
  }
  if (slot >= slots.size()) slots.resize(slot + 1);
  if (slots[slot].Get()) {
    throw std::logic_error(TypeName(type) + " exists already. Provide it once, before its first use.");
  }
}

bool Singletons::Owns(const Object& object) const {
  return std::ranges::any_of(entries, [&](const Entry& entry) { return entry.object == &object; });
}

void Singletons::EndAll() {
  // Newest first: an entry is added only after its constructor or wake step, so singletons first
  // created in there outlive it. A plain one is freed when `entry` goes out of scope, after its
  // slot was cleared.
  while (!entries.empty()) {
    Entry entry = std::move(entries.back());
    entries.pop_back();
    if (entry.object) entry.object->Destroy();
    App().GetWorld().FreeDestroyed();
    slots[entry.slot] = {};
  }
}

}  // namespace Pelzo
