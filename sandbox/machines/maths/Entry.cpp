/*
 * Compares the keys that an object has with those its reader asked for, and throws at the first
 * left over.
 */
#include "sandbox/machines/maths/Entry.h"

#include <fmt/ranges.h>

namespace Pelzo::Sandbox {

void Entry::RefuseUnknownKeys() const {
  for (const auto& [key, value] : json.items()) {
    if (asked.contains(key)) continue;
    throw std::runtime_error(
        fmt::format("Nobody reads \"{}\" of {:.200}. The keys are {}.", key, json.dump(), fmt::join(asked, ", ")));
  }
}

}  // namespace Pelzo::Sandbox
