#pragma once

#include "sandbox/house/House.h"

namespace Pelzo::Sandbox {

/// Puts each new player into the state that the scenario tells, and sends them its pushes when they are due.
class Director {
 public:
  explicit Director(House& house);

  /// Sends {"sample": its name, "with": a patch}. Either may be missing. What the message says of the player comes
  /// true.
  void Push(Call& call, const Json& push);

 private:
  void SetUp(Call& call);
  void PushWhatIsDue(Call& call);

  House& house;
};

}  // namespace Pelzo::Sandbox
