#pragma once

#include "sandbox/machines/maths/Rule.h"

namespace Pelzo::Sandbox {

/// When a symbol fills some rows of one reel, that reel holds while the others spin once more, for free.
///
///     {"rule": "Respin", "symbol": "WD", "reel": 0, "rows": [0, 1, 2], "draws": 9}
///
/// In the respin a reel that shows none of the symbol is drawn again, up to that many "draws", which are 1 unless
/// given. The trigger's win and mark are "Respin". Every reply has the three keys of a respin.
class Respin : public Rule {
 public:
  explicit Respin(const Entry& entry);

  void Arrange(Spin& spin) const override;
  void Play(Spin& spin) const override;

 private:
  bool Fire(Spin& spin) const;

  std::string symbol;
  int reel;
  std::vector<int> rows;
  int draws;
};

}  // namespace Pelzo::Sandbox
