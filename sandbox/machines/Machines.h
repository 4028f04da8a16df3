#pragma once

#include "sandbox/house/House.h"

namespace Pelzo::Sandbox {

/// The slot machines.
class Machines {
 public:
  explicit Machines(House& house);

 private:
  void Spin(Call& call);

  House& house;
};

}  // namespace Pelzo::Sandbox
