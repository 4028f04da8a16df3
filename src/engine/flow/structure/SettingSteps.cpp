#include "engine/flow/structure/SettingSteps.h"

#include "runtime/text/Label.h"

namespace Pelzo::Games {
namespace {

/// What the server sent is shown as it stands, and never read as tags.
void ShowPlainly(ITextSink& sink, const std::string& text) {
  if (auto* label = dynamic_cast<Label*>(&sink)) return label->SetPlainText(text);
  sink.SetText(text);
}

}  // namespace

PELZO_REGISTER(DelayedSetCondition);
PELZO_REGISTER(DelayedSetValues);

void DelayedSetCondition::Describe(Description<DelayedSetCondition>& d) {
  d.Field("condition", &DelayedSetCondition::condition, Required).Field("newValue", &DelayedSetCondition::newValue);
}

void DelayedSetValues::TextAndValue::Describe(Description<TextAndValue>& d) {
  d.Field("textComponent", &TextAndValue::textComponent, Required)
      .Field("dataForwarder", &TextAndValue::dataForwarder, Required)
      .Field("genericDataName", &TextAndValue::genericDataName, Required);
}

void DelayedSetValues::TextAndValue::SetText() const {
  const auto show = [this]<class T>(const T& value) {
    if constexpr (std::is_arithmetic_v<T> || std::is_same_v<T, std::string>) {
      ShowPlainly(*textComponent, fmt::to_string(value));
    }
  };
  std::visit(show, dataForwarder->Data()[genericDataName]);
}

void DelayedSetValues::Describe(Description<DelayedSetValues>& d) {
  d.Field("textAndValues", &DelayedSetValues::textAndValues);
}

void DelayedSetValues::Act() {
  for (const TextAndValue& entry : textAndValues) entry.SetText();
}

}  // namespace Pelzo::Games
