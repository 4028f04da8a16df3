#pragma once

#include "integration/ProgressiveTypes.h"
#include "runtime/base/Callback.h"

namespace Pelzo {

/// The keeper of the progressive jackpots' values: `Instance<IProgressiveManager>()`. Its keys come from
/// `GetProgressiveIdentifier`. What registers under a key that has no value yet is served as soon as one comes.
class IProgressiveManager {
 public:
  virtual ~IProgressiveManager() = default;

  /// Raised while the reels still spin, once for each level.
  Event<const IProgressiveHit&> ProgressiveHit;

  /// Begins to follow the server and the cabinet. Later calls do nothing.
  virtual void Init() = 0;

  /// A meter is shown a known value inside the call.
  virtual void RegisterProgressiveMeter(int identifier, IProgressiveMeter& meter) = 0;
  virtual void UnregisterProgressiveMeter(int identifier, IProgressiveMeter& meter) = 0;
  virtual void RegisterProgressiveAvailabilityListener(int identifier, IProgressiveAvailability& listener) = 0;
  virtual void UnregisterProgressiveAvailabilityListener(int identifier, IProgressiveAvailability& listener) = 0;

  /// 0 while it is not known.
  virtual std::int64_t GetCurrentProgressiveValue(int identifier) = 0;

  /// Lets the levels that this player has won fall back. That happens by itself when Spin is next enabled.
  virtual void ProcessResets() = 0;
};

}  // namespace Pelzo
