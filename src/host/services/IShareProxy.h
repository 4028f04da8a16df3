#pragma once

#include <string>

#include "runtime/base/Callback.h"

namespace Pelzo {

/// Shares links with the player's friends.
class IShareProxy {
 public:
  virtual ~IShareProxy() = default;

  /// Follows every `ShareContent`, whatever became of it, so it is safe to wait for. Subscribe before the call.
  Event<> ContentSharedEvent;

  virtual bool ShareEnabled() const = 0;
  virtual void ShareContent(const std::string& url) = 0;
};

}  // namespace Pelzo
