#pragma once

#include "runtime/base/Callback.h"

namespace Pelzo {

/// A handler that only raises one of its owner's events:
///
///     whileEnabled.Add(buyButton->ClickEvent, Relay(this, BuyEvent));
template <class Owner, class... Args>
Callback<Args...> Relay(Owner* owner, Event<Args...>& event) {
  return {owner, [&event](Args... arguments) { event(arguments...); }};
}

}  // namespace Pelzo
