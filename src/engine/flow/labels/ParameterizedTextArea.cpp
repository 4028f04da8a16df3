#include "engine/flow/labels/ParameterizedTextArea.h"

#include "runtime/describe/Description.h"
#include "runtime/text/NumberFormat.h"

namespace Pelzo::Games {
namespace {

/// A form counts only for a value that is a number.
std::string FillNumberedPlaces(const std::string& pattern, const std::vector<std::string>& values) {
  std::string text;
  std::size_t done = 0;
  for (std::size_t open; (open = pattern.find('{', done)) != std::string::npos;) {
    const std::size_t close = pattern.find('}', open), index = pattern[open + 1] - '0';
    if (close == std::string::npos || index >= values.size()) break;
    const std::string& value = values[index];
    const bool isNumber = !value.empty() && value.find_first_not_of("-.0123456789") == std::string::npos;
    const bool hasForm = pattern[open + 2] == ':' && isNumber;
    text += pattern.substr(done, open - done);
    text += hasForm ? FormatDecimal(value, pattern.substr(open + 3, close - open - 3)) : value;
    done = close + 1;
  }
  return text + pattern.substr(done);
}

}  // namespace

PELZO_REGISTER(ParameterizedTextArea);

void ParameterizedTextArea::SetText(const std::vector<std::string>& values) {
  if (!textArea) {
    textArea = Owner().Find<ITextSink>();
    if (!textArea) return;
    originalText = textArea->Text();
  }
  textArea->SetText(FillNumberedPlaces(originalText, values));
}

}  // namespace Pelzo::Games
