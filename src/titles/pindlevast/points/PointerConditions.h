#pragma once

#include "engine/flow/conditions/ConditionalBase.h"
#include "engine/flow/data/GenericDataForwarder.h"

namespace Pelzo::Games {

/// Passes when the last data says that mayhem was reached.
class MayhemTriggeredCondition : public ConditionalBase {
 public:
  static void Describe(Description<MayhemTriggeredCondition>& d);

 protected:
  void WakeStep() override;

 private:
  void OnDataReceived(const ForwarderData& data);

  Ref<GenericDataForwarderBase> genericDataForwarder;
};

BOOST_DEFINE_ENUM_CLASS(ComparisionType, Equal, LessThan, LessThanEqual, GreaterThan, GreaterThanEqual)

/// Compares a number with the pointers earned. The number stands on the left: 3 and `LessThanEqual` pass from three
/// pointers on.
class PointersCondition : public ConditionalBase {
 public:
  static void Describe(Description<PointersCondition>& d);

 protected:
  void WakeStep() override;

 private:
  void OnDataReceived(const ForwarderData& data);
  bool Compare() const;

  Ref<GenericDataForwarderBase> pointerDataForwarder;
  int pointersForComparision = 0;
  ComparisionType comparisionType = ComparisionType::Equal;

  int pointerCount = -1;
};

}  // namespace Pelzo::Games
