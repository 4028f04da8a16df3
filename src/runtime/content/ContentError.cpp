/*
 * Measures a wrong name against the valid ones by edit distance, without regard to case, and turns
 * the nearest into a hint for an error message.
 */
#include "runtime/content/ContentError.h"

#include <fmt/ranges.h>

#include <algorithm>
#include <numeric>

#include "runtime/base/Text.h"

namespace Pelzo {
namespace {

constexpr std::size_t MostNamesListed = 24;

/// How many letters must be added, dropped or changed to turn one text into the other.
std::size_t EditDistance(std::string_view from, std::string_view to) {
  // After each letter of `from`, `row[i]` is the distance from the letters read so far to the
  // first i of `to`; `diagonal` saves what `row[i - 1]` was before that letter. From "ab" to "b"
  // the row goes 0 1, then 1 1, then 2 1.
  std::vector<std::size_t> row(to.size() + 1);
  std::iota(row.begin(), row.end(), 0);
  for (const char letter : from) {
    std::size_t diagonal = row[0]++;
    for (std::size_t i = 1; i < row.size(); ++i) {
      const std::size_t changed = diagonal + (letter != to[i - 1]);
      diagonal = row[i];
      row[i] = std::min({changed, row[i] + 1, row[i - 1] + 1});
    }
  }
  return row.back();
}

}  // namespace

std::string DidYouMean(std::string_view written, const std::vector<std::string>& valid, bool listed) {
  if (valid.empty()) return "";
  const auto distance = [&](const std::string& name) { return EditDistance(ToLower(written), ToLower(name)); };
  const std::string& nearest = *std::ranges::min_element(valid, {}, distance);
  // Short names may be off by two, longer ones by a third of their length: "Titel" is 2 from
  // "Title" and passes.
  const bool isSlip = distance(nearest) <= std::max<std::size_t>(2, written.size() / 3);
  if (isSlip) return fmt::format(" Did you mean \"{}\"?", nearest);
  // A guess from far off would only mislead.
  if (listed) return "";
  if (valid.size() <= MostNamesListed) return fmt::format(" The choices are: {}.", fmt::join(valid, ", "));
  return fmt::format(" The nearest name is \"{}\".", nearest);
}

}  // namespace Pelzo
