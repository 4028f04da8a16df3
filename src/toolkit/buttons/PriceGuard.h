#pragma once

#include "runtime/core/Component.h"
#include "runtime/pointer/PointerTargets.h"

namespace Pelzo {

/// Stands on whatever a single tap buys or settles for good, so that no hurried thumb does. It lets through only a
/// press that began when the price had been in sight for a moment.
class PriceGuard : public Component {
 public:
  /// Puts one on the object, unless it has one.
  static PriceGuard& Of(Object& object);
  /// False when what was pressed lies on or below a guard that lets nothing through yet. Every target that may be for
  /// sale asks this, at the press and at the click.
  static bool Allows(const PointerState& press);

  /// The price is another now. Switching the object or the guard on says the same.
  void PriceAppeared();
  bool Takes(const PointerState& press) const;

 protected:
  void EnableStep() override { PriceAppeared(); }

 private:
  double since = 0;
};

}  // namespace Pelzo
