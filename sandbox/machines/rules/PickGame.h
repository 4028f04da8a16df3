#pragma once

#include "sandbox/machines/maths/Rule.h"
#include "sandbox/machines/rules/Trigger.h"

namespace Pelzo::Sandbox {

/// What the two kinds of pick bonus share. It pays with its last request, together with the spin that brought it.
///
///     "at": "PickBonus/Picks", "trigger": {"symbol": "BN"}, "items": 9, "prizes": [25, 25, 50, 100]
///
/// Each item hides one of the "prizes", in line bets. Without "items" there is one for each symbol of the trigger. In
/// place of a trigger, "after" names a mark that an earlier rule gives. The trigger's win and mark are "Pick", and a
/// mark such as "3Items" tells their number. All its replies have `SpinResult.PickBonus`, and carry the spin that
/// brought it as the "MachineState".
class PickGame : public Rule {
 public:
  explicit PickGame(const Entry& entry);

  void Play(Spin& spin) const final;

 protected:
  /// The notes of a bonus that begins.
  virtual Json Begin(Spin& spin, int items) const = 0;
  /// Plays the request. The bonus is over when it gives the coins.
  virtual std::optional<std::int64_t> Answer(Spin& spin, Json& notes) const = 0;
  /// The "PickBonus" of a reply.
  virtual Json Report(const Json& notes) const = 0;

  std::vector<std::int64_t> Hide(Spin& spin, int items) const;

  const Location home;

 private:
  int ItemsAwarded(Spin& spin) const;

  std::optional<Trigger> trigger;
  std::string after;
  int items;
  std::vector<int> prizes;
};

/// Every pick is a request: `{"rule": "Picks", "picks": 3, …}`. "Values" tells the coins of the items that were picked,
/// by their indices, and in the end those of all.
class Picks : public PickGame {
 public:
  explicit Picks(const Entry& entry) : PickGame(entry), picks(entry.at("picks")) {}

  void Choose(const Round& round, Chance& chance, Json& choice) const override;

 private:
  Json Begin(Spin& spin, int items) const override;
  std::optional<std::int64_t> Answer(Spin& spin, Json& notes) const override;
  Json Report(const Json& notes) const override;

  int picks;
};

/// The values come up front, in the order in which they will be found: `{"rule": "PickCycles", "cycles": [3, 2], …}`.
/// Those of the last cycle are kept back, so that the client asks once, and the reply can end the bonus.
class PickCycles : public PickGame {
 public:
  explicit PickCycles(const Entry& entry) : PickGame(entry), cycles(entry.at("cycles").get<std::vector<int>>()) {}

  void Choose(const Round& round, Chance& chance, Json& choice) const override;

 private:
  Json Begin(Spin& spin, int items) const override;
  std::optional<std::int64_t> Answer(Spin& spin, Json& notes) const override;
  Json Report(const Json& notes) const override;

  /// The picks of each.
  std::vector<int> cycles;
};

}  // namespace Pelzo::Sandbox
