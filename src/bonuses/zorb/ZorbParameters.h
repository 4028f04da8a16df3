#pragma once

#include <string>
#include <vector>

#include "bonuses/zorb/ZorbRing.h"
#include "engine/slot/dash/IBonusParameters.h"

namespace Pelzo::Games {

BOOST_DEFINE_ENUM_CLASS(WheelType, Add, AddAndMultiply, Build)

/// A value is added to the win, is one of its digits, or multiplies the sum of the other two rings.
enum class SegmentEvaluationType { Add, Build, Multiply };

struct ZorbSegmentValue {
  bool Multiplies() const { return evaluation == SegmentEvaluationType::Multiply; }
  std::string Text() const { return std::to_string(value) + (Multiplies() ? "x" : ""); }

  std::int64_t value = 0;
  SegmentEvaluationType evaluation = SegmentEvaluationType::Add;
};

using ZorbRingValues = std::vector<ZorbSegmentValue>;

struct IZorbParameters : IBonusParameters {
  bool HasStops() const { return StopIndex.outer >= 0; }
  /// What stands at the ring's stop; 0 while either is unknown.
  ZorbSegmentValue Winning(ZorbRing ring) const {
    const int stop = StopIndex[ring];
    return stop >= 0 && stop < std::ssize(Values[ring]) ? Values[ring][stop] : ZorbSegmentValue();
  }
  /// 0 while the bet is unknown.
  std::int64_t WinInLineBets(std::int64_t creditsPerLine) const {
    return creditsPerLine > 0 ? TotalBonusWin / creditsPerLine : 0;
  }

  Games::WheelType WheelType = Games::WheelType::Add;
  /// All are -1 until the server has sent three that exist.
  PerRing<int> StopIndex{-1, -1, -1};
  /// Empty unless the reply has named the type, and the machine's info its values.
  PerRing<ZorbRingValues> Values;
};

}  // namespace Pelzo::Games
