#pragma once

#include "engine/slot/reels/IReelContainer.h"

namespace Pelzo::Games {

/// Brings the symbols of a win to life.
class ISymbolAnimationController {
 public:
  virtual ~ISymbolAnimationController() = default;

  virtual void SetSymbolWindow(const SymbolGrid& symbolWindow) = 0;
  virtual void AnimateSymbols(const std::vector<SymbolLocation>& symbolsToAnimate, const std::string& winName) = 0;
  /// Puts every symbol back at rest, and with `clearAnimations` forgets what each played.
  virtual void StopAnimations(bool clearAnimations) = 0;
  virtual float GetSymbolAnimationDuration(const std::string& symbolName, int symbolCount,
                                           const std::string& winName) const = 0;
};

}  // namespace Pelzo::Games
