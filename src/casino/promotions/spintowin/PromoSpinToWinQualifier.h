#pragma once

#include <optional>

#include "runtime/core/Component.h"
#include "toolkit/text/PatternText.h"

namespace Pelzo::Casino {

/// What a popup of spin-to-win knows. Texts for the rest stay as they are.
struct SpinToWinStanding {
  int winCount = 0;
  std::optional<int> spinsRequired, spinsRemaining;
  std::optional<std::int64_t> wonAmount;
};

/// One of a popup's several faces, among which the number of prizes chooses.
class PromoSpinToWinQualifier : public Component {
 public:
  static void Describe(Description<PromoSpinToWinQualifier>& d);

  void SetStanding(const SpinToWinStanding& standing);

 private:
  std::vector<PatternText> prizesWon, remainingSpinsToQualify, totalSpinsToQualify, wonAmount;
};

/// How a variant of a popup uses its qualifiers.
struct QualifierRule {
  /// Whether the one at this position shows. Without an answer it stays as it is.
  std::optional<bool> (*visible)(int position, int winCount) = nullptr;
  bool fillsOnlyFirst = false;

  void Apply(const std::vector<Ref<PromoSpinToWinQualifier>>& qualifiers, const SpinToWinStanding& standing) const;
};

}  // namespace Pelzo::Casino
