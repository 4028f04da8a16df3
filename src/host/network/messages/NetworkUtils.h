#pragma once

#include "host/network/messages/INetworkData.h"

/// Turns message trees into JSON text and back. Both throw `NetworkDataError`, and may be called on any thread.
namespace Pelzo::NetworkUtils {

// Limits far beyond any real message, which keep a hostile one from taking the stack, the memory or the frame.
inline constexpr std::size_t MaxLength = 4 << 20;
inline constexpr std::size_t MaxDepth = 64;
inline constexpr std::size_t MaxValues = 250'000;

/// The children of the node as one compact JSON object, in their order.
std::string TransformRequestData(const INetworkData& requestData);

/// The tree of a text that is exactly one JSON object. Of two members with one key, the later value counts.
INetworkData TransformResponseData(std::string_view jsonString);

}  // namespace Pelzo::NetworkUtils
