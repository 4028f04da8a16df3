#pragma once

#include "engine/flow/data/GenericDataForwarder.h"
#include "engine/flow/data/SpinReply.h"

namespace Pelzo::Games {

/// Reads what the free games have gathered for the wheel.
class PindleFreeGamesData : public GenericDataForwarderBase {
 public:
  static constexpr auto WHEEL_POINTERS = "WheelPointers";
  static constexpr auto WHEEL_POINTERS_AWARDED_FOR_SPIN = "WheelPointersAwardedForSpin";
  static constexpr auto WHEEL_POINTS = "WheelPoints";
  static constexpr auto WHEEL_POINTS_AWARDED_FOR_SPIN = "WheelPointsAwardedForSpin";
  static constexpr auto TRIGGERED_SYMBOLS = "TriggeredSymbols";
  static constexpr auto MAYHEM_TRIGGERED = "MayhemTriggered";

  PindleFreeGamesData();
  void ForwardData(const INetworkData& spin) override;

 private:
  bool BeginsRound(const SpinReply& reply);

  /// The scene that the last reply has led to.
  std::string nextScene;
};

/// Those counts, as they stand after the last spin.
struct WheelCounts {
  static constexpr int POINTS_PER_POINTER = 4;
  static constexpr int TRIGGER_TO_POINTER_DIFFERENCE = 2;
  static constexpr int MOST_POINTERS = 5;

  /// Only a spin that does not tell its trigger leaves a count that the data lacks as it is. The spin's pointers follow
  /// from its points if they are missing.
  void Read(const ForwarderData& data);

  int PointsBeforeSpin() const { return points - pointsOfSpin; }
  int PointersBeforeSpin() const { return pointers - pointersOfSpin; }
  int PointersFromTrigger() const { return triggeringSymbols - TRIGGER_TO_POINTER_DIFFERENCE; }
  int PointersFrom(int somePoints) const;
  /// It takes 48, 44 or 40 points, after three, four or five symbols.
  bool IsMayhemAt(int somePoints) const;

  int triggeringSymbols = 0;
  int points = 0;
  int pointsOfSpin = 0;
  int pointers = 0;
  int pointersOfSpin = 0;

 private:
  bool HasKnownTrigger() const { return triggeringSymbols >= 3 && triggeringSymbols <= 5; }
};

}  // namespace Pelzo::Games
