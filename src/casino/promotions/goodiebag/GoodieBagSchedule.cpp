#include "casino/promotions/goodiebag/GoodieBagSchedule.h"

#include <algorithm>

namespace Pelzo::Casino {

void GoodieBagSchedule::Replace(const INetworkData& purchases, std::int64_t now) {
  steps.clear();
  for (const INetworkData& purchase : purchases) {
    const Step step{purchase.Long("expiryTime"), purchase.Float("bonusPercent")};
    if (step.expiryTime > now) steps.push_back(step);
  }
  if (!steps.empty()) end = steps.back().expiryTime;
}

std::optional<float> GoodieBagSchedule::PercentAt(std::int64_t now) const {
  const auto step = std::ranges::find_if(steps, [now](const Step& each) { return each.expiryTime >= now; });
  return step == steps.end() ? std::nullopt : std::optional(step->bonusPercent);
}

}  // namespace Pelzo::Casino
