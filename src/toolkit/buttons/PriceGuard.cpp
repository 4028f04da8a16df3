#include "toolkit/buttons/PriceGuard.h"

#include "runtime/Runtime.h"

namespace Pelzo {

constexpr double GlanceSeconds = 0.8;

PriceGuard& PriceGuard::Of(Object& object) {
  auto* guard = object.Find<PriceGuard>();
  return guard ? *guard : object.Add<PriceGuard>();
}

bool PriceGuard::Allows(const PointerState& press) {
  const auto* guard = press.hitAtPress ? press.hitAtPress->FindInParents<PriceGuard>() : nullptr;
  return !guard || !guard->IsEnabled() || guard->Takes(press);
}

void PriceGuard::PriceAppeared() { since = Time().Scaled(); }

bool PriceGuard::Takes(const PointerState& press) const { return press.pressTime - since >= GlanceSeconds; }

}  // namespace Pelzo
