#pragma once

namespace Pelzo::Games {

/// Shows the multiplier of the free games.
class IMultiplierDisplayElement {
 public:
  virtual ~IMultiplierDisplayElement() = default;

  virtual void SetMultiplier(int multiplier) = 0;
};

}  // namespace Pelzo::Games
