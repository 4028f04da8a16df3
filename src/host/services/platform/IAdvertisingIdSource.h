#pragma once

#include <string>

#include "runtime/base/Callback.h"

namespace Pelzo {

/// The platform's advertising identifier.
class IAdvertisingIdSource {
 public:
  virtual ~IAdvertisingIdSource() = default;

  /// A platform that has none does not answer.
  virtual void Request(Callback<const std::string&> done) = 0;
};

}  // namespace Pelzo
