#pragma once

#include <memory>

#include "sandbox/machines/maths/Entry.h"
#include "sandbox/machines/maths/Spin.h"

namespace Pelzo::Sandbox {

/// What a title does beyond paying its lines. It is made from its entry in the machine's file, and keeps no state of
/// its own: what lasts belongs in the round's notes. Every rule sees every request, in the file's order.
class Rule {
 public:
  virtual ~Rule() = default;

  /// Makes the rule that an entry names under "rule". Each has a row in rules/Rules.cpp. A key that it does not know is
  /// refused.
  static std::unique_ptr<Rule> From(const Json& source);

  /// Adds to the "machineInfo" that the client gets on entering.
  virtual void Describe(Json& /*machineInfo*/) const {}
  /// After the stops were drawn and before the lines pay: holds or nudges reels, or sets the multiplier.
  virtual void Arrange(Spin&) const {}
  /// After the lines have paid, or in their place where there are no reels. It throws `Refused` for a wrong choice.
  virtual void Play(Spin& spin) const = 0;
  /// Fills in the "params" that a player might send next, for the simulation.
  virtual void Choose(const Round&, Chance&, Json& /*choice*/) const {}
};

}  // namespace Pelzo::Sandbox
