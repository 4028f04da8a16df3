#pragma once

#include <memory>

#include "runtime/base/Callback.h"

namespace Pelzo::Games {

/// Something that several may need at once, and that ends when the last of them has dropped its share.
class SharedHold {
 public:
  using Share = std::shared_ptr<const void>;

  Share Take(const Callback<>& end) {
    Share share = current.lock();
    if (!share) current = share = Share(this, [end](const void*) { end(); });
    return share;
  }

 private:
  std::weak_ptr<const void> current;
};

}  // namespace Pelzo::Games
