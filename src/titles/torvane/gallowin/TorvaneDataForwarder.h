#pragma once

#include "bonuses/shared/ParametersForwarder.h"
#include "engine/flow/conditions/ConditionalBase.h"
#include "engine/slot/dash/IBonusParameters.h"

namespace Pelzo::Games {

struct GallowinParameters : IBonusParameters {
  static constexpr int PROGRESSIVE_WIN_INDEX = 3;

  /// The light on which the chase stops, as the server sent it.
  int PrizeIndex = 0;
  /// Line bets, or the jackpot's coins.
  std::int64_t PrizeValue = 0;
  /// The line bet.
  std::int64_t BetMultiplier = 0;

  bool ProgressiveWon() const { return PrizeIndex == PROGRESSIVE_WIN_INDEX; }

  /// The prize's entry in a list that has one for each light; an empty one if there is none.
  template <class T>
  T PrizeOf(const std::vector<T>& list) const {
    return PrizeIndex >= 0 && PrizeIndex < std::ssize(list) ? list[PrizeIndex] : T();
  }
};

/// Takes a spin, or the "data" of the machine's info. A key that is missing or no integer leaves its value as it was,
/// but a chase that names no light stops on the first, unless its prize is another's.
class TorvaneDataForwarder : public ParametersForwarder<GallowinParameters> {
 public:
  /// The number of lights, and their values.
  int NumPicks = 0;
  std::vector<int> PickList;

  void ForwardData(const INetworkData& node) override;

 protected:
  std::optional<GallowinParameters> ExtractData(const INetworkData& node) override;
};

/// Passes from a reply that stops on the jackpot until it is switched off. It raises no event.
class TorvaneBonusProgressiveHitCondition : public ConditionalBase {
 public:
  static void Describe(Description<TorvaneBonusProgressiveHitCondition>& d);

 protected:
  void EnableStep() override;
  void DisableStep() override { passes = false; }

 private:
  Ref<TorvaneDataForwarder> dataForwarder;
};

}  // namespace Pelzo::Games
