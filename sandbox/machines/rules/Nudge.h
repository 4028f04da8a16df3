#pragma once

#include "sandbox/machines/maths/Rule.h"

namespace Pelzo::Sandbox {

/// In a paid spin, a reel that lands with a symbol just above the window slides down a row, before the lines pay.
///
///     {"rule": "Nudge", "symbol": "WD"}
///
/// Its mark is "Nudge".
class Nudge : public Rule {
 public:
  explicit Nudge(const Entry& entry) : symbol(entry.at("symbol")) {}

  static bool HasMoved(const Spin& spin, int reel);

  void Arrange(Spin& spin) const override;
  void Play(Spin&) const override {}

 private:
  std::string symbol;
};

}  // namespace Pelzo::Sandbox
