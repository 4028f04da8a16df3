#pragma once

#include "host/network/messages/INetworkData.h"
#include "integration/CabinetTypes.h"

namespace Pelzo {

/// What a spin itself has won, and its tier, from its reply. A record that tells neither stands for a spin without a
/// win. One that the reply lacks leaves what `last` has.
SpinResult ReadSpinResult(const INetworkData& spin, SpinResult last = {});
/// The tier of all that its round has won so far. A server that doesn't tell it has only the spin's own.
int ReadRoundThreshold(const INetworkData& spin);

}  // namespace Pelzo
