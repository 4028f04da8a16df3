#pragma once

#include "runtime/Runtime.h"
#include "runtime/pointer/Collider.h"
#include "runtime/pointer/PointerTargets.h"

namespace Pelzo::Games {

/// An item that the player can pick once.
class PickButton : public Component, public IClickTarget {
 public:
  static void Describe(Description<PickButton>& d);

  /// With its pick index. It counts as picked by then.
  Event<int> onPickButtonPressed;
  bool Picked = false;

  int PickIndex() const { return pickIndex; }
  bool Enabled() const;
  /// A picked item stays disabled.
  void Enable(bool enable);

  void PointerClicked(const PointerState&) override;

 private:
  Collider* TapArea() const { return collider ? collider.Get() : Owner().Find<Collider>(); }

  int pickIndex = 0;
  /// Without one it takes that of its object.
  Ref<Collider> collider;
};

}  // namespace Pelzo::Games
