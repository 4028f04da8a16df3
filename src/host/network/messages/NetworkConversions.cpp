// How the value of an `INetworkData` turns into the type that its reader asks for. No locale plays a part.

#include <fmt/format.h>

#include <cmath>
#include <utility>

#include "host/network/messages/NetworkNode.h"
#include "runtime/base/Text.h"

namespace Pelzo {
namespace {

// Returns a view into the caller's text, so that text must outlive the result. For blanks alone
// both searches find nothing: the prefix takes everything, and npos + 1 wraps to 0, which gives an
// empty view.
std::string_view Trimmed(std::string_view text) {
  constexpr std::string_view Blanks = " \t\n\v\f\r";
  // The clamp to the size matters for blank text, as removing npos characters would be undefined.
  text.remove_prefix(std::min(text.find_first_not_of(Blanks), text.size()));
  return text.substr(0, text.find_last_not_of(Blanks) + 1);
}

/// At most 15 significant digits, with an exponent only below 1E-05 and from 1E+15 on.
std::string GeneralText(double number) {
  // This format turns to an exponent below 1E-04, one decade too early for the rule above, so E-05
  // is written again in fixed form. 0.00001234 first gives "1.234E-05", then 19 decimals, and
  // without the trailing zeros "0.00001234". Nineteen decimals hold 15 significant digits in that
  // decade.
  std::string text = fmt::format("{:.15G}", number);
  if (!text.ends_with("E-05")) return text;
  text = fmt::format("{:.19f}", number);
  return text.substr(0, text.find_last_not_of('0') + 1);
}

// Each visitor below takes the alternatives that it can convert, and leaves the others to its template.

struct ToBool {
  std::optional<bool> operator()(const std::string& text) const {
    const std::string word = ToLower(Trimmed(text));
    // Only these two words count: the text "1" gives no value, though the number 1 converts to
    // true.
    return word == "true" || word == "false" ? std::optional(word == "true") : std::nullopt;
  }
  template <class T>
  std::optional<bool> operator()(const T& value) const {
    // A NaN differs from 0 and so becomes true.
    if constexpr (std::is_arithmetic_v<T>) return value != 0;
    return std::nullopt;
  }
};

// An unsigned value matches the catch-all exactly, so a number beyond the signed range gives no
// value instead of wrapping.
struct ToLong {
  using Result = std::optional<std::int64_t>;
  Result operator()(bool value) const { return value; }
  Result operator()(std::int64_t value) const { return value; }
  Result operator()(double value) const {
    const double rounded = std::nearbyint(value);  // Halves go to the even neighbour.
    // The upper bound is strict because 2^63 is one more than the largest result. A NaN fails both
    // comparisons and gives no value.
    return rounded >= -0x1p63 && rounded < 0x1p63 ? Result(static_cast<std::int64_t>(rounded)) : std::nullopt;
  }
  Result operator()(const std::string& text) const { return ParseNumber<std::int64_t>(Trimmed(text)); }
  Result operator()(const auto&) const { return std::nullopt; }
};

struct ToDouble {
  std::optional<double> operator()(const std::string& text) const {
    // Commas count as grouping wherever they stand: "1,234.5" gives 1234.5, and "1,5" gives 15.
    // ToLong does not strip them.
    return ParseNumber<double>(Trimmed(ReplaceAll(text, ",", "")));
  }
  template <class T>
  std::optional<double> operator()(const T& value) const {
    if constexpr (std::is_arithmetic_v<T>) return static_cast<double>(value);
    return std::nullopt;
  }
};

struct ToText {
  using Result = std::optional<std::string>;
  Result operator()(bool value) const { return value ? "True" : "False"; }
  Result operator()(std::int64_t value) const { return std::to_string(value); }
  Result operator()(std::uint64_t value) const { return std::to_string(value); }
  Result operator()(double value) const { return GeneralText(value); }
  Result operator()(const std::string& text) const { return text; }
  Result operator()(const auto&) const { return std::nullopt; }
};

// Writes the field only after a successful conversion, so a default that the caller put there
// survives a false.
template <class Visitor, class Field>
bool Store(const NetworkNode* node, Field& field) {
  if (!node) return false;
  auto value = std::visit(Visitor(), node->value);
  if (value) field = static_cast<Field>(std::move(*value));
  return value.has_value();
}

}  // namespace

bool INetworkData::ConvertTo(bool& field) const { return Store<ToBool>(Node(), field); }
bool INetworkData::ConvertTo(std::int64_t& field) const { return Store<ToLong>(Node(), field); }
bool INetworkData::ConvertTo(float& field) const { return Store<ToDouble>(Node(), field); }
bool INetworkData::ConvertTo(double& field) const { return Store<ToDouble>(Node(), field); }
bool INetworkData::ConvertTo(std::string& field) const { return Store<ToText>(Node(), field); }
bool INetworkData::ConvertTo(AssetId& field) const { return Store<ToText>(Node(), field); }

// Goes through 64 bits to check the range: 3000000000 returns false and leaves the field alone.
bool INetworkData::ConvertTo(int& field) const {
  std::int64_t wide = 0;
  if (!ConvertTo(wide) || !std::in_range<int>(wide)) return false;
  field = static_cast<int>(wide);
  return true;
}

bool INetworkData::ConvertTo(INetworkData& field) const {
  if (IsNull()) return false;
  field = *this;
  return true;
}

// An object gives its members just as an array gives its elements. An empty one still succeeds,
// and clears what the field held.
bool INetworkData::ConvertTo(std::vector<INetworkData>& field) const {
  if (!IsArray() && !IsObject()) return false;
  field.assign(begin(), end());
  return true;
}

}  // namespace Pelzo
