/*
 * Fills values into the text that a sink held at first use and writes the result back to it. That
 * text is read once and kept as the pattern, since each write replaces it.
 */
#include "toolkit/text/PatternText.h"

#include "model/CoinUtils.h"
#include "runtime/base/Text.h"
#include "runtime/core/Component.h"

namespace Pelzo {

void PatternText::Set(std::string_view value) {
  if (sink) sink->SetText(Contains(Pattern(), Placeholder) ? FillPattern(Pattern(), value) : value);
}

void PatternText::Set(std::initializer_list<Filling> fillings) {
  if (sink) sink->SetText(FillPattern(Pattern(), fillings));
}

void PatternText::SetCoins(std::int64_t coins) { Set(Casino::CoinUtils::ConvertNumberToCoinString(coins)); }

void PatternText::Clear() {
  if (!sink) return;
  // Reads the pattern before the text is blanked; a later Set would otherwise take the empty text
  // for it.
  Pattern();
  sink->SetText("");
}

const std::string& PatternText::Pattern() {
  if (!pattern) pattern = ReplaceAll(sink->Text(), "\\n", "\n");
  return *pattern;
}

void FieldCodec<PatternText>::Read(PatternText& field, ValueReader& reader) { ReadField(field.sink, reader); }

void FieldCodec<PatternText>::Copy(PatternText& to, const PatternText& from, const CopyMap& map) {
  CopyField(to.sink, from.sink, map);
  // The copied sink may already show a filled value, so the pattern comes along.
  to.pattern = from.pattern;
}

}  // namespace Pelzo
