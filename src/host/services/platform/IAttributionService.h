#pragma once

#include <string>

#include "runtime/base/Callback.h"

namespace Pelzo {

/// The SDK that tells which link led to the installation or the start. Its texts are passed on unread.
class IAttributionService {
 public:
  virtual ~IAttributionService() = default;

  Event<const std::string&> ConversionDataEvent;
  Event<const std::string&> AppOpenedEvent;

  virtual void Start(const std::string& developerKey, const std::string& appId) = 0;
  virtual std::string InstallId() const = 0;
};

}  // namespace Pelzo
