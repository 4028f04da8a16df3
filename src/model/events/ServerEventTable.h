#pragma once

#include "model/events/IEventData.h"

namespace Pelzo::Casino {

class PlayerModel;

/// The event of a push, read from its "data"; null for a command that makes none. It throws `NetworkDataError` for
/// a number that is there but cannot be read. It also serves those who need such an event outside the queue:
///
///     updatePopup->SetData(*CreateEventData(ServerEvents::NewClientVersionRequired, message["data"]));
std::shared_ptr<IEventData> CreateEventData(std::string_view command, const INetworkData& data);

/// Whether the command makes an event, and one that means something to this player and this build's games.
bool IsWorthShowing(std::string_view command, const INetworkData& data, const PlayerModel* player);

}  // namespace Pelzo::Casino
