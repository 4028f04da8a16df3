#pragma once

#include "model/events/IEventData.h"

namespace Pelzo::Casino {

struct Lobby;

/// Does what an event that has left the queue calls for, which for most is to show one view.
void PresentEvent(Lobby& lobby, const IEventData& event);

}  // namespace Pelzo::Casino
