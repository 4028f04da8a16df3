#pragma once

#include <optional>

#include "runtime/describe/FieldCodec.h"
#include "runtime/text/ITextSink.h"
#include "runtime/text/TextPattern.h"

namespace Pelzo {

/// A field for a label or glyph field that shows a value. The text that the content gave it is the pattern:
///
///     Coins: { components: [Label: { text: "You won %DT% coins!" }] }
///     coinsText.SetCoins(1500);
///
/// It is written like a reference, and may be left out; then every operation does nothing. In a pattern, a backslash
/// and an "n" stand for a line break.
class PatternText {
 public:
  explicit operator bool() const { return static_cast<bool>(sink); }

  /// A pattern without "%DT%" gives way to the value alone.
  void Set(std::string_view value);
  void Set(std::initializer_list<Filling> fillings);
  /// With separators between the thousands.
  void SetCoins(std::int64_t coins);
  /// Shows nothing, not even the pattern.
  void Clear();

 private:
  friend struct FieldCodec<PatternText>;

  const std::string& Pattern();

  Ref<ITextSink> sink;
  std::optional<std::string> pattern;
};

template <>
struct FieldCodec<PatternText> {
  static void Read(PatternText& field, ValueReader& reader);
  static void Copy(PatternText& to, const PatternText& from, const CopyMap& map);
};

}  // namespace Pelzo
