/*
 * Reads what leads from state to state into lists of conditions. An "or" starts another Transition
 * to the same target, while terms joined by "and" gather in one, so "and" binds tighter. "Idle:
 * Reset or not Busy" thus gives two transitions to Idle. Conditions hold their parameters by name
 * here, and the indexes are still 0.
 */
#include "runtime/animation/Transition.h"

#include <fmt/format.h>

#include "runtime/animation/Notation.h"
#include "runtime/base/Text.h"

namespace Pelzo {
namespace {

template <class Comparison>
bool Compare(double value, double operand) {
  return Comparison()(value, operand);
}

constexpr std::pair<std::string_view, bool (*)(double, double)> Comparisons[] = {
    {"==", Compare<std::equal_to<>>}, {"!=", Compare<std::not_equal_to<>>}, {"<", Compare<std::less<>>},
    {">", Compare<std::greater<>>},   {"<=", Compare<std::less_equal<>>},   {">=", Compare<std::greater_equal<>>},
};

/// Adds what stands between two joining words, and says whether it made sense.
bool AddTerm(Transition& transition, const std::vector<std::string>& words) {
  if (words.size() == 1 && words[0] == "end") return transition.atEnd = true;
  // The comparison stays null until a form fits, which is how a term that makes no sense is told.
  Transition::Condition condition{};
  // A bare name asks for a value other than 0, and "not" asks for 0, which is the operand's
  // default.
  if (words.size() == 1) condition = {words[0], Compare<std::not_equal_to<>>};
  if (words.size() == 2 && words[0] == "not") condition = {words[1], Compare<std::equal_to<>>};
  if (const auto operand = words.size() == 3 ? Notation::Number(words[2]) : std::nullopt) {
    for (const auto& [sign, compare] : Comparisons) {
      if (sign == words[1]) condition = {words[0], compare, *operand};
    }
  }
  if (condition.compare) transition.conditions.push_back(condition);
  return condition.compare != nullptr;
}

void ReadWays(std::vector<Transition>& transitions, const std::string& target, ValueReader& reader) {
  const std::string text = reader.ReadText().value_or("");
  Transition way{target};
  std::vector<std::string> term;
  // The added "or" closes the last way. It also turns an empty text into an empty term, which is
  // refused.
  for (const std::string& word : Words(text + " or")) {
    if (word != "and" && word != "or") {
      term.push_back(word);
    } else if (!AddTerm(way, std::exchange(term, {}))) {
      return reader.Fail(fmt::format(
          R"(Expected terms such as "end", "Flag", "not Flag" or "count == 3", joined by "and" or "or", not "{}".)",
          text));
    }
    if (word == "or") transitions.push_back(std::exchange(way, {target}));
  }
}

}  // namespace

void FieldCodec<std::vector<Transition>>::Read(std::vector<Transition>& field, ValueReader& reader) {
  field.clear();
  if (reader.GetForm() == ValueReader::Form::Scalar) return field.push_back({reader.ReadText().value_or(""), true});
  reader.ReadMap([&](const std::string& target, ValueReader& condition) { ReadWays(field, target, condition); });
}

}  // namespace Pelzo
