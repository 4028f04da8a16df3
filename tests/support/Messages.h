#pragma once

#include "host/network/messages/NetworkUtils.h"

namespace Pelzo {

/// The tree of a JSON object, as if the server had sent it.
inline INetworkData Received(std::string_view json) { return NetworkUtils::TransformResponseData(json); }

/// The text that would go to the server.
inline std::string Written(const INetworkData& tree) { return NetworkUtils::TransformRequestData(tree); }

}  // namespace Pelzo
