#pragma once

namespace Pelzo {

/// The keeper of the progressive jackpots' values, as the host sees it: `Instance<IProgressiveManager>()`.
class IProgressiveManager {
 public:
  virtual ~IProgressiveManager() = default;

  /// Begins to follow the server and the cabinet. Later calls do nothing.
  virtual void Init() = 0;
};

}  // namespace Pelzo
