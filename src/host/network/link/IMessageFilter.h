#pragma once

namespace Pelzo {

class INetworkData;

/// Hears each message of the game server before the listeners do. What implements it must be `Tracked`.
class IMessageFilter {
 public:
  virtual ~IMessageFilter() = default;

  /// Whether the listeners are not to hear it, or not yet.
  virtual bool Withholds(const INetworkData& message) = 0;
};

}  // namespace Pelzo
