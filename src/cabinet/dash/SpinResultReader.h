#pragma once

#include "host/network/messages/INetworkData.h"
#include "integration/CabinetTypes.h"

namespace Pelzo {

/// What a spin itself has won, and its tier, from its reply. What that lacks stays as `last` has it.
SpinResult ReadSpinResult(const INetworkData& spin, SpinResult last = {});

}  // namespace Pelzo
