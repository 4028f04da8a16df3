#pragma once

#include "sandbox/machines/maths/Rule.h"
#include "sandbox/machines/rules/Trigger.h"

namespace Pelzo::Sandbox {

/// The choice of a wheel in the scene "ZorbPick", and one spin of its three rings in the scene "Zorb". The win of the
/// spin that brought them is paid at the end.
///
///     {"rule": "Zorb", "trigger": {"symbol": "BN"}, "low": 150, "high": 500,
///      "wheels": {"Add": ["outer values", "middle values", "inner values"], "Build": […], "Add&Multiply": […]}}
///
/// Each ring has twelve values in line bets, clockwise from the pointer, and each is as likely as any other. The
/// trigger's win is named "Zorb". The spin is marked "Low" or "High" by its line bets, and "Multiplier" for an outer
/// value such as "3x". A wheel without multipliers has that mark in every spin, so that a cheat holds whatever is
/// picked.
class Zorb : public Rule {
 public:
  explicit Zorb(const Entry& entry);

  void Describe(Json& machineInfo) const override;
  void Play(Spin& spin) const override;
  void Choose(const Round& round, Chance& chance, Json& choice) const override;

 private:
  using Rings = std::array<std::vector<std::string>, 3>;

  static inline const Location PickScreen{"ZorbPick", "Pick"};
  static inline const Location Home{"Zorb", "Zorb"};
  /// In the order of the client's buttons.
  static inline const std::vector<std::string> Types{"Add", "Build", "Add&Multiply"};

  void Pick(Spin& spin) const;
  void Turn(Spin& spin) const;

  Trigger trigger;
  std::map<std::string, Rings> wheels;
  int low;
  int high;
};

}  // namespace Pelzo::Sandbox
