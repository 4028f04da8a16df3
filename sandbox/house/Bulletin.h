#pragma once

#include "sandbox/house/House.h"

namespace Pelzo::Sandbox {

/// Keeps the client's copy of one update true. The update is pushed at each authentication, and within a second of any
/// change in what it says, whatever the cause: a purchase, a new tier, midnight.
class Bulletin {
 public:
  /// `compose` writes the update's "data". While it leaves that null, nothing is pushed.
  Bulletin(House& house, std::string command, Handler<Json&> compose);
  Bulletin(const Bulletin&) = delete;

  /// For a change that must not wait for the tick.
  void PushIfChanged(Call& call);

 private:
  void PushAnyway(Call& call);

  House& house;
  const std::string command;
  const std::string topic = "told/" + command;
  Handler<Json&> compose;
};

}  // namespace Pelzo::Sandbox
