#pragma once

#include <map>
#include <memory>

#include "progressives/control/JackpotMessages.h"
#include "progressives/control/ProgressiveModels.h"
#include "progressives/control/ProgressiveReferenceData.h"
#include "runtime/core/Component.h"
#include "runtime/core/Singleton.h"

namespace Pelzo {

/// Holds every jackpot value that the client knows, and moves their meters each frame. Only the manager talks to it.
class ProgressiveDaemon : public Component, public Singleton<ProgressiveDaemon> {
 public:
  static constexpr auto ObjectName = "ProgressiveDaemon";

  /// Those who follow an identifier, whether or not it has a value yet.
  ProgressiveReferenceData& Entry(int identifier) { return entries[identifier]; }
  /// Has the followers of one identifier show the value of another. Where that has none, they stay as they are.
  void UpdateProgressiveReference(int identifier, int referenceIdentifier);

  /// The first value of a level settles its kind. One of an unknown kind is dropped.
  void UpdateProgressive(const JackpotLevel& level, int betStop, std::int64_t value, std::int64_t growthPerHour);
  void ApplyMinBetIndices(MinBetIndices table) { minBetIndices = std::move(table); }
  void SignalBetChange() { betChanged = true; }

  // Both pass over a reset to less than 1.
  void ResetProgressive(int identifier, std::int64_t value);
  /// Holds the meters at the amount that was won, until `ProcessResets`.
  void ResetProgressive(int identifier, std::int64_t valueBeforeReset, std::int64_t valueAfterReset);
  void ProcessResets();

 protected:
  void FrameStep() override;

 private:
  struct ProgressiveReset {
    ProgressiveAmount amount;
    double since = 0;
  };

  ProgressiveDataBase* ValueOf(int identifier) const;
  template <class Model>
  std::unique_ptr<ProgressiveDataBase> MakeValue(const JackpotLevel& level, int betStop) const;

  MinBetIndices minBetIndices;
  std::map<int, std::unique_ptr<ProgressiveDataBase>> allProgressives;
  std::map<int, ProgressiveReferenceData> entries;
  std::map<int, ProgressiveReset> progressiveAwaitingReset;
  bool betChanged = false;
};

}  // namespace Pelzo
