/*
 * Writes a spin-to-win standing into a popup's qualifiers and switches them on or off. The rule
 * goes through them by position, so their order in the list decides which number of prizes each
 * stands for. Filling and showing are separate choices, and a qualifier may get new texts while it
 * is hidden.
 */
#include "casino/promotions/spintowin/PromoSpinToWinQualifier.h"

#include "runtime/core/Object.h"
#include "runtime/text/NumberFormat.h"

namespace Pelzo::Casino {
namespace {

void Write(std::vector<PatternText>& texts, std::optional<std::int64_t> value, std::string_view form = "") {
  // A value that the popup does not know leaves its texts alone instead of writing a 0.
  if (!value) return;
  for (PatternText& text : texts) text.Set(FormatNumber(*value, form));
}

}  // namespace

PELZO_REGISTER(PromoSpinToWinQualifier);

void PromoSpinToWinQualifier::Describe(Description<PromoSpinToWinQualifier>& d) {
  using Self = PromoSpinToWinQualifier;
  d.Field("prizesWon", &Self::prizesWon)
      .Field("remainingSpinsToQualify", &Self::remainingSpinsToQualify)
      .Field("totalSpinsToQualify", &Self::totalSpinsToQualify)
      .Field("wonAmount", &Self::wonAmount);
}

void PromoSpinToWinQualifier::SetStanding(const SpinToWinStanding& standing) {
  Write(prizesWon, standing.winCount);
  Write(remainingSpinsToQualify, standing.spinsRemaining);
  Write(totalSpinsToQualify, standing.spinsRequired);
  Write(wonAmount, standing.wonAmount, "n0");
}

void QualifierRule::Apply(const std::vector<Ref<PromoSpinToWinQualifier>>& qualifiers,
                          const SpinToWinStanding& standing) const {
  for (int i = 0; i < std::ssize(qualifiers); ++i) {
    // With fillsOnlyFirst the others keep their own texts, but their visibility is still asked for
    // below.
    if (i == 0 || !fillsOnlyFirst) qualifiers[i]->SetStanding(standing);
    // Both a rule without a function and a function without an answer leave the qualifier as
    // active as it was.
    if (const auto shown = visible ? visible(i, standing.winCount) : std::nullopt)
      qualifiers[i]->Owner().SetActive(*shown);
  }
}

}  // namespace Pelzo::Casino
