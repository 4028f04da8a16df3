#pragma once

#include "runtime/core/Component.h"
#include "runtime/drawing/IGeometrySink.h"

namespace Pelzo {

/// Whatever has a place in the stack of things on the screen, to be drawn or to be hit by the pointer.
///
/// Under a `Canvas`, figures lie over each other in the order of the tree. Elsewhere the cameras show them: by `Order`,
/// then from far to near, then in the order of the tree.
class Figure : public Component {
 public:
  virtual int Order() const { return 0; }
  virtual bool IsAdditive() const { return false; }
  /// Called only while there is a window. It must not create, destroy or switch objects.
  virtual void Draw(IGeometrySink&) {}
  /// Whether the pointer stops here, at a point of the object's own space.
  virtual bool Catches(Vec2) const { return false; }
};

}  // namespace Pelzo
