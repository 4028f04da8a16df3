#pragma once

#include "bonuses/picks/buttons/PickButtonContainer.h"

namespace Pelzo::Games {

/// The course of a pick bonus, as the scene or the feature that owns it drives it. There are two forms: in
/// `requested/` every pick is a request of its own, and in `cycles/` the values come up front.
class IPickBonusPresentation {
 public:
  virtual ~IPickBonusPresentation() = default;

  /// The bonus has been shown to its end.
  Event<> AllPicksComplete;

  virtual PickButtonContainer& Buttons() const = 0;

  // In this order, with `Powerhit` in place of the start for a player who comes back to the bonus.
  virtual void Initialize() = 0;
  virtual void StartPresentation() = 0;
  virtual void Powerhit() = 0;
  virtual void StopPresentation() = 0;
  virtual void Cleanup() = 0;
};

}  // namespace Pelzo::Games
