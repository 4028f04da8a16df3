#pragma once

#include "bonuses/picks/cycles/PickCycleData.h"
#include "bonuses/shared/PendingChoice.h"

namespace Pelzo::Games {

/// Asks the server for values that did not come up front. The player has no item left to tap meanwhile, so it asks
/// again after each refusal.
class PickValuesQuestion : public Tracked {
 public:
  explicit PickValuesQuestion(Component& runner);

  /// The server has played the request. It will not tell the values once more.
  Event<> AnsweredEvent;

  void Ask(const std::vector<PickCycleData>& cycles);
  /// Whether an answer has ended the bonus, so that there is nothing more to ask.
  bool IsSettled() const { return isSettled; }
  void Forget();

 private:
  void Send();

  Component& runner;
  INetworkData picks;
  PendingChoice question;
  RoutineHandle retry;
  bool isSettled = false;
};

}  // namespace Pelzo::Games
