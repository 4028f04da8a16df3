#include "runtime/text/TextPattern.h"

namespace Pelzo {

std::string FillPattern(std::string_view pattern, std::initializer_list<Filling> fillings) {
  std::string filled;
  while (!pattern.empty()) {
    const auto* found = std::ranges::find_if(fillings, [pattern](const Filling& filling) {
      return !filling.placeholder.empty() && pattern.starts_with(filling.placeholder);
    });
    const bool replaced = found != fillings.end();
    filled += replaced ? found->value : pattern.substr(0, 1);
    pattern.remove_prefix(replaced ? found->placeholder.size() : 1);
  }
  return filled;
}

std::string FillPattern(std::string_view pattern, std::string_view value) {
  return FillPattern(pattern, {Filling{Placeholder, value}});
}

void SetText(const Ref<ITextSink>& sink, std::string_view text) {
  if (sink) sink->SetText(text);
}

void SetText(const Ref<ITextSink>& sink, std::string_view pattern, std::string_view value) {
  SetText(sink, FillPattern(pattern, value));
}

}  // namespace Pelzo
