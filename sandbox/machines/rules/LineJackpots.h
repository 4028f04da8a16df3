#pragma once

#include "sandbox/machines/maths/Rule.h"
#include "sandbox/machines/rules/Trigger.h"

namespace Pelzo::Sandbox {

/// The longest run of a symbol wins a jackpot, whose win bears the symbol's name. The "levels" are for the trigger's
/// count, for one more, and so on.
///
///     {"rule": "LineJackpots", "trigger": {"symbol": "JP", "onLine": true}, "levels": ["Minor", "Major", "Grand"]}
class LineJackpots : public Rule {
 public:
  explicit LineJackpots(const Entry& entry);

  void Play(Spin& spin) const override;

 private:
  Trigger trigger;
  std::string symbol;
  int leastCount;
  std::vector<std::string> levels;
};

}  // namespace Pelzo::Sandbox
