#pragma once

#include "runtime/base/Callback.h"

namespace Pelzo::Games {

/// What flows and forwarders branch on.
class IConditional {
 public:
  virtual ~IConditional() = default;

  /// With the new result, and only when it has changed.
  Event<bool> ConditionChangedEvent;

  virtual bool Passes() const = 0;
};

}  // namespace Pelzo::Games
