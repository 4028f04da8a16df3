#pragma once

#include "host/network/messages/INetworkData.h"
#include "runtime/Runtime.h"

namespace Pelzo::Games {

/// Turns a node of the server's replies into typed values and events. Whoever lists it decides which node it gets.
class IDataForwarder {
 public:
  virtual ~IDataForwarder() = default;

  /// The node may be absent, and its keys missing or of any kind.
  virtual void ForwardData(const INetworkData& networkData) = 0;
};

/// A field that lists forwarders.
using DataForwarders = std::vector<Ref<IDataForwarder>>;

/// Hands the node to each in turn. One that fails does not keep it from the rest.
inline void ForwardToAll(const DataForwarders& forwarders, const INetworkData& node) {
  for (const auto& forwarder : forwarders) {
    if (forwarder) Guarded([&] { forwarder->ForwardData(node); });
  }
}

/// Hears from a `DataForwardingManager` that every forwarder has had its part of a message.
class IAllDataForwardedListener {
 public:
  virtual ~IAllDataForwardedListener() = default;

  virtual void AllDataForwarded(const std::string& command) = 0;
};

/// A forwarder that raises what it has read, such as the parameters of a bonus.
template <class T>
class IDataReceived {
 public:
  virtual ~IDataReceived() = default;

  Event<const T&> DataReceived;
};

}  // namespace Pelzo::Games
