#include "runtime/text/Markup.h"

#include <charconv>
#include <cmath>

#include "runtime/base/Text.h"

namespace Pelzo::Markup {
namespace {

/// No length that makes sense comes near this, and none beyond it may reach the layout.
constexpr float LongestLength = 10000;

/// Takes `prefix` off the front of `text`, if it is there.
bool Take(std::string_view& text, std::string_view prefix) {
  const bool found = text.starts_with(prefix);
  if (found) text.remove_prefix(prefix.size());
  return found;
}

std::string_view Unquoted(std::string_view value) {
  const bool quoted = value.size() >= 2 && value.starts_with('"') && value.ends_with('"');
  return quoted ? value.substr(1, value.size() - 2) : value;
}

/// Reads "24", "50%" or "0.8em".
std::optional<float> ReadLength(std::string_view text, float em) {
  float number = 0;
  const auto [end, error] = std::from_chars(text.begin(), text.end(), number);
  if (error != std::errc() || !(std::abs(number) <= LongestLength)) return std::nullopt;
  const std::string_view unit(end, text.end());
  if (unit.empty()) return number;
  if (unit == "em") return number * em;
  if (unit == "%") return number * em / 100;
  return std::nullopt;
}

/// The values that the open tags of one kind have set, innermost last.
template <class T>
class OpenTags {
 public:
  bool Open(const std::optional<T>& value) {
    if (value) values.push_back(*value);
    return value.has_value();
  }
  bool Close() {
    if (!values.empty()) values.pop_back();
    return true;
  }
  std::optional<T> Innermost() const { return values.empty() ? std::nullopt : std::optional(values.back()); }

 private:
  std::vector<T> values;
};

class Parser {
 public:
  explicit Parser(float labelSize) : labelSize(labelSize) {}

  std::vector<Span> Read(std::string_view text) && {
    while (!text.empty()) {
      const std::size_t end = std::min(text.find_first_of("<>", 1), text.size());
      const bool isTag = text.starts_with('<') && text.substr(end).starts_with('>') && Apply(text.substr(1, end - 1));
      if (!isTag) Add(text.substr(0, end));
      text.remove_prefix(end + isTag);
    }
    return std::move(spans);
  }

 private:
  /// Says whether this was a tag.
  bool Apply(std::string_view tag) {
    if (Take(tag, "color=")) return colors.Open(Color::Parse(Unquoted(tag)));
    if (Take(tag, "size=")) return !tag.starts_with('-') && sizes.Open(ReadLength(tag, labelSize));
    if (Take(tag, "voffset=")) return rises.Open(ReadLength(tag, Size()));
    if (Take(tag, "sprite name=")) return Add(Unquoted(tag), true);
    if (tag == "/color") return colors.Close();
    if (tag == "/size") return sizes.Close();
    if (tag == "/voffset") return rises.Close();
    return tag == "lt" && Add("<");
  }

  bool Add(std::string_view text, bool isSprite = false) {
    spans.push_back({text, {Size(), rises.Innermost().value_or(0), colors.Innermost()}, isSprite});
    return true;
  }

  float Size() const { return sizes.Innermost().value_or(labelSize); }

  float labelSize;
  OpenTags<Color> colors;
  OpenTags<float> sizes;
  OpenTags<float> rises;
  std::vector<Span> spans;
};

}  // namespace

std::vector<Span> Parse(std::string_view text, float size) { return Parser(size).Read(text); }

std::string Inert(std::string_view text) { return ReplaceAll(text, "<", "<lt>"); }

}  // namespace Pelzo::Markup
