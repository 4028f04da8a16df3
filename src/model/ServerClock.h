#pragma once

#include <cstdint>

#include "runtime/core/Singleton.h"

namespace Pelzo::Casino {

/// The server's time in milliseconds: the last value it sent, advanced in whole seconds of real time.
class ServerClock : public Singleton<ServerClock> {
 public:
  /// Right after a capture it can be up to a second behind the captured value.
  std::int64_t Now() const;
  /// The value of the last capture is ignored, so that a message seen twice does not set the clock back. So is a
  /// negative one, from which the way to a later moment could be longer than any number.
  void Capture(std::int64_t serverTime);

  /// What `Now` goes by. Whoever passes old messages on puts it back as it was.
  struct Setting {
    std::int64_t time = 0;
    std::int64_t offset = 0;
  };
  Setting setting;
};

}  // namespace Pelzo::Casino
