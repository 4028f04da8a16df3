/*
 * Instant steps that write into other objects: one gives a condition a fixed value, the other
 * copies named values from forwarders into labels. The values are read once, when the step acts,
 * and later changes are not followed.
 */
#include "engine/flow/structure/SettingSteps.h"

namespace Pelzo::Games {

PELZO_REGISTER(DelayedSetCondition);
PELZO_REGISTER(DelayedSetValues);

void DelayedSetCondition::Describe(Description<DelayedSetCondition>& d) {
  // Required because `Act` uses the condition without asking whether it is set.
  d.Field("condition", &DelayedSetCondition::condition, Required).Field("newValue", &DelayedSetCondition::newValue);
}

void DelayedSetValues::TextAndValue::Describe(Description<TextAndValue>& d) {
  d.Field("textComponent", &TextAndValue::textComponent, Required)
      .Field("dataForwarder", &TextAndValue::dataForwarder, Required)
      .Field("genericDataName", &TextAndValue::genericDataName, Required);
}

void DelayedSetValues::TextAndValue::SetText() const {
  if (const auto text = TextOf(dataForwarder->Data()[genericDataName])) textComponent->SetText(*text);
}

void DelayedSetValues::Describe(Description<DelayedSetValues>& d) {
  d.Field("textAndValues", &DelayedSetValues::textAndValues);
}

void DelayedSetValues::Act() {
  // Entries are applied in their listed order, so if two name the same label, the later one that
  // has a text wins.
  for (const TextAndValue& entry : textAndValues) entry.SetText();
}

}  // namespace Pelzo::Games
