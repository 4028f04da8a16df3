#pragma once

#include "runtime/core/Component.h"

namespace Pelzo::Casino {

/// Marks an hourly bonus button for as long as a bonus rush runs.
class BonusRushIcon : public Component {
 public:
  void SetExpiration(std::int64_t expiryTime);

 protected:
  void EnableStep() override { Run(promotionExpiredRoutine, RemoveAtEnd()); }

 private:
  Routine RemoveAtEnd();

  std::int64_t expirationTime = 0;
  RoutineHandle promotionExpiredRoutine;
};

}  // namespace Pelzo::Casino
