/*
 * Two conditions that listen to a data forwarder and decide anew with each set of data. One takes
 * over a flag, the other compares the number of pointers with a configured one. Between replies
 * the result stays as it was last set.
 */
#include "titles/pindlevast/points/PointerConditions.h"

#include "titles/pindlevast/points/PindleFreeGamesData.h"

namespace Pelzo::Games {

PELZO_REGISTER(MayhemTriggeredCondition);
PELZO_REGISTER(PointersCondition);

void MayhemTriggeredCondition::Describe(Description<MayhemTriggeredCondition>& d) {
  d.Field("genericDataForwarder", &MayhemTriggeredCondition::genericDataForwarder, Required);
}

void MayhemTriggeredCondition::WakeStep() {
  genericDataForwarder->onDataReceived += {this, &MayhemTriggeredCondition::OnDataReceived};
}

void MayhemTriggeredCondition::OnDataReceived(const ForwarderData& data) {
  // Data without the flag counts as not reached.
  SetPasses(data.ValueOr(PindleFreeGamesData::MAYHEM_TRIGGERED, false));
}

void PointersCondition::Describe(Description<PointersCondition>& d) {
  d.Field("pointerDataForwarder", &PointersCondition::pointerDataForwarder, Required)
      .Field("pointersForComparision", &PointersCondition::pointersForComparision)
      .Field("comparisionType", &PointersCondition::comparisionType);
}

void PointersCondition::WakeStep() {
  pointerDataForwarder->onDataReceived += {this, &PointersCondition::OnDataReceived};
}

void PointersCondition::OnDataReceived(const ForwarderData& data) {
  // The count must be fetched before Compare, which reads the member.
  data.FetchData(PindleFreeGamesData::WHEEL_POINTERS, pointerCount);
  SetPasses(Compare());
}

bool PointersCondition::Compare() const {
  // The configured number is the left operand, so 3 with GreaterThan passes for two pointers but
  // not for three.
  switch (comparisionType) {
    case ComparisionType::Equal:
      return pointersForComparision == pointerCount;
    case ComparisionType::LessThan:
      return pointersForComparision < pointerCount;
    case ComparisionType::LessThanEqual:
      return pointersForComparision <= pointerCount;
    case ComparisionType::GreaterThan:
      return pointersForComparision > pointerCount;
    case ComparisionType::GreaterThanEqual:
      return pointersForComparision >= pointerCount;
  }
  // A value outside the enum leaves the condition as it is.
  return passes;
}

}  // namespace Pelzo::Games
