#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "host/network/messages/IDataUpdate.h"

namespace Pelzo::Casino {

/// How long a goodie bag collects, and which share of the wins at which time. Each purchase adds a step.
class GoodieBagSchedule {
 public:
  /// Takes an update's "purchases", but for those that have run out. If that is all of them, the end stays as it was.
  void Replace(const INetworkData& purchases, std::int64_t now);

  std::optional<std::int64_t> End() const { return end; }
  bool IsRunning(std::int64_t now) const { return end && now < *end; }
  /// None when no step is left.
  std::optional<float> PercentAt(std::int64_t now) const;

 private:
  struct Step {
    std::int64_t expiryTime;
    float bonusPercent;
  };

  std::vector<Step> steps;
  std::optional<std::int64_t> end;
};

}  // namespace Pelzo::Casino
