/*
 * Keeps one list of values shared by all instances, so that a reader needs no reference to the
 * component that updated it. Saving data leaves that list alone until UpdateSegmentValues is
 * called.
 */
#include "bonuses/wheels/WheelSegmentValuesData.h"

#include "runtime/core/Singleton.h"

namespace Pelzo::Games {
namespace {

struct LatestSegmentValues : Singleton<LatestSegmentValues> {
  std::vector<std::int64_t> values;
};

}  // namespace

PELZO_REGISTER(WheelSegmentValuesData);

const std::vector<std::int64_t>& WheelSegmentValuesData::WheelSegmentValues() {
  return LatestSegmentValues::Instance().values;
}

const std::vector<std::int64_t>& WheelSegmentValuesData::UpdateSegmentValues() const {
  // With nothing saved, an empty node is read, and its list still replaces the shared one.
  const INetworkData firstList = saved.Size() > 0 ? *saved.begin() : INetworkData();
  return LatestSegmentValues::Instance().values = firstList.List<std::int64_t>();
}

}  // namespace Pelzo::Games
