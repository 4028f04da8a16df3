#pragma once

#include <map>

#include "progressives/control/ProgressiveDataBase.h"

namespace Pelzo {

/// A pool of all players, which grows at the server's rate between its updates.
class LinkedProgressiveData : public ProgressiveDataBase {
 protected:
  void RecalculateCurrentAmount(double now) override;
  void ChangeMeter(IProgressiveMeter& meter) const override;
};

/// This player's own pool. It counts up to a higher value in three seconds, and jumps to any other.
class PersonalProgressiveData : public ProgressiveDataBase {
 public:
  void UpdateRecieved(ProgressiveAmount amount) override;
  void ResetRecieved(ProgressiveAmount amount, double resetTime) override;
  /// Ends a count at its final value.
  void SignalBetChanged() override;

 protected:
  void RecalculateCurrentAmount(double now) override;
  void SetMeter(IProgressiveMeter& meter) const override;
  void ChangeMeter(IProgressiveMeter& meter) const override;

 private:
  double rollupEndTime = 0;
};

/// By game: the lowest bet stop at which its overlay levels can be won.
using MinBetIndices = std::map<std::string, int>;

/// A value of either kind that can be won only from its game's minimum bet stop up.
template <class Model>
class OverlayProgressiveData : public Model {
 public:
  /// The table must outlive it.
  OverlayProgressiveData(const MinBetIndices& minBetIndices, std::string gameName, int betStopIndex)
      : minBetIndices(minBetIndices), gameName(std::move(gameName)), betStopIndex(betStopIndex) {}

  void SignalBetChanged() override {}

 protected:
  bool IsAvailable() const override {
    const auto minimum = minBetIndices.find(gameName);
    return minimum != minBetIndices.end() && betStopIndex >= minimum->second;
  }

 private:
  const MinBetIndices& minBetIndices;
  std::string gameName;
  int betStopIndex;
};

}  // namespace Pelzo
