/*
 * Writes each value as formatted text at once; growth and final amount play no part.
 */
#include "progressives/meters/SimpleProgressiveMeter.h"

#include "runtime/core/Object.h"
#include "runtime/text/ITextSink.h"
#include "runtime/text/NumberFormat.h"

namespace Pelzo {

PELZO_REGISTER(SimpleProgressiveMeter);
PELZO_REGISTER(GameSimpleProgressiveMeter);

void SimpleProgressiveMeter::Describe(Description<SimpleProgressiveMeter>& d) {
  d.Base<ProgressiveMeterBase>().Field("formatString", &SimpleProgressiveMeter::formatString);
}

void SimpleProgressiveMeter::SetMeter(std::int64_t resetAmount) {
  // Without an `ITextSink` on the object, the value is simply not shown.
  if (auto* target = Owner().Find<ITextSink>()) target->SetText(FormatNumber(resetAmount, formatString));
}

}  // namespace Pelzo
