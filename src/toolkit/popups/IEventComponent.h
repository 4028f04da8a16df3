#pragma once

#include "model/events/IEventData.h"
#include "toolkit/panels/IVisualComponent.h"

namespace Pelzo {

/// The view of a queued event. The lobby hands it the event, shows it, and takes the next when it has hidden.
class IEventComponent : public virtual IVisualComponent {
 public:
  /// The event is only lent: copy what is needed later.
  virtual void SetData(const Casino::IEventData& data) = 0;
};

}  // namespace Pelzo
