#pragma once

#include "sandbox/house/House.h"

namespace Pelzo::Sandbox {

/// Gifts and invitations. The sandbox accepts them, and has no friends who would answer.
class Social {
 public:
  explicit Social(House& house);
};

}  // namespace Pelzo::Sandbox
