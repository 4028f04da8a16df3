#pragma once

#include <optional>

#include "engine/flow/contract/FlowStep.h"

namespace Pelzo::Games {

/// Performs one of several steps, picked by chance.
class RandomDelayElement : public FlowStep {
 public:
  static void Describe(Description<RandomDelayElement>& d);

 protected:
  void Perform() override;
  void PassInterruptOn(bool callDelayFinished) override;

 private:
  std::vector<std::size_t> Candidates() const;

  /// The same may come twice in a row. Without this it does so only after an interrupt, or when no other is left.
  bool allowRepeat = false;
  /// Each comes once before any comes again.
  bool exhaustAllDelays = false;
  std::vector<DelayObject> availableDelays;

  std::optional<std::size_t> playingDelay;
  std::vector<std::size_t> recentlyPlayedDelays;
};

}  // namespace Pelzo::Games
