/*
 * Builds the nodes that describe the app and the device, each under a key that is fixed here.
 * Settings and device are asked at every call and nothing is kept, so a request carries the values
 * of the moment when it was built.
 */
#include "host/network/messages/ClientData.h"

#include "host/network/messages/NetworkData.h"
#include "host/settings/AppSettings.h"
#include "runtime/device/Device.h"

namespace Pelzo::ClientData {

INetworkData Platform() { return StringData("clientPlatform", AppSettings::Instance().Platform); }
INetworkData BuildVersion() { return StringData("clientBuildVersion", AppSettings::Instance().ClientBuildVersion); }
INetworkData BuildNumber() { return StringData("clientBuildNumber", AppSettings::Instance().ClientBuildNumber); }

// Sent as a whole number: two hours ahead of UTC is 7200000, and a zone behind UTC gives a
// negative value.
INetworkData TimeOffset() { return IntData("clientTimeOffset", Device::UtcOffsetMilliseconds()); }
INetworkData DeviceModel() { return StringData("deviceModel", Device::Model()); }
INetworkData OsVersion() { return StringData("osVersion", Device::OperatingSystem()); }
INetworkData UniqueDeviceId() { return StringData("uniqueDeviceId", Device::Id()); }

}  // namespace Pelzo::ClientData
