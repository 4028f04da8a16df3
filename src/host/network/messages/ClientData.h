#pragma once

#include "host/network/messages/INetworkData.h"

/// The parameters that tell the server about this build and this device. Each request lists them in its own order.
namespace Pelzo::ClientData {

INetworkData Platform();
INetworkData BuildVersion();
INetworkData BuildNumber();

/// Milliseconds ahead of UTC.
INetworkData TimeOffset();
INetworkData DeviceModel();
INetworkData OsVersion();
INetworkData UniqueDeviceId();

}  // namespace Pelzo::ClientData
