/*
 * Formats a meter's value and writes it to a text sink, which is looked up on first use and then
 * kept.
 */
#include "engine/slot/meters/MeterBase.h"

#include "runtime/text/NumberFormat.h"
#include "runtime/text/TextPattern.h"

namespace Pelzo::Games {

PELZO_REGISTER(BasicMeter);

void MeterBase::Describe(Description<MeterBase>& d) {
  d.Field("textComponent", &MeterBase::textComponent).Field("useCommaSeparation", &MeterBase::useCommaSeparation);
}

std::string MeterBase::Format(std::int64_t value) const { return FormatNumber(value, useCommaSeparation ? "n0" : ""); }

void MeterBase::WriteLabel() {
  if (!textComponent) textComponent = Owner().Find<ITextSink>();
  SetText(textComponent, Format(currentDisplayValue));
}

void BasicMeter::SetValue(std::int64_t value) {
  currentDisplayValue = value;
  // A value noted while switched off reaches the label when EnableStep sets it again.
  if (IsSwitchedOn()) WriteLabel();
}

}  // namespace Pelzo::Games
