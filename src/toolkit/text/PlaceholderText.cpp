/*
 * Fills a value into a sentence and shows it; the sentence stays unchanged for the next call.
 */
#include "toolkit/text/PlaceholderText.h"

#include "runtime/base/Text.h"
#include "runtime/text/TextPattern.h"

namespace Pelzo {

PELZO_REGISTER(PlaceholderText);

void PlaceholderText::Describe(Description<PlaceholderText>& d) {
  d.Field("textfield", &PlaceholderText::textfield).Field("initialText", &PlaceholderText::initialText);
}

void PlaceholderText::SetText(std::string_view value) {
  // Breaks are replaced after filling, so they work within the value too.
  if (textfield && !initialText.empty()) textfield->SetText(ReplaceAll(FillPattern(initialText, value), "\\n", "\n"));
}

}  // namespace Pelzo
