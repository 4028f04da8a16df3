#pragma once

#include <list>
#include <unordered_map>

#include "runtime/core/Layer.h"
#include "runtime/drawing/Figure.h"
#include "runtime/drawing/Placement.h"

namespace Pelzo {

class Camera;
class Canvas;

/// All that is on the screen at one moment, from bottom to top: the one stack that is drawn and that the pointer hits.
/// It points into the world, so gather it anew for each use.
class Composition {
 public:
  struct Entry {
    Figure* figure;
    Placement toWorld;
    /// The part of the world that its masks leave.
    Rect mask;
    float opacity;
    float depth;
    int order;
    Layer layer;
  };

  /// What one camera or canvas shows.
  struct View {
    const Camera* camera = nullptr;
    bool overCameras = false;
    int order = 0;
    Placement toScreen;
    /// Its part of the screen.
    Rect area;
    const std::vector<Entry>* entries = nullptr;

    bool Shows(const Entry& entry) const;
    /// The part of the screen in which an entry with this mask can be seen.
    Rect VisibleArea(const Rect& mask) const;
  };

  void Gather();

  const std::vector<View>& Views() const { return views; }
  /// The topmost figure that catches the pointer at a screen point, or null.
  Figure* HitAt(Vec2 point) const;

 private:
  enum class Role { None, Figure, Camera, Canvas, OpacityGroup, RectMask };

  /// What an object hands down to its children.
  struct Surroundings {
    Matrix toWorld;
    Rect mask;
    float opacity;
    Layer layer;
    /// Null below a disabled canvas.
    std::vector<Entry>* entries;
  };

  void Visit(const Object& object, const Surroundings& parent);
  void Apply(Role role, const Component& component, Surroundings& here);
  void AddView(const Camera& camera);
  std::vector<Entry>& AddView(const Canvas& canvas);
  Role RoleOf(const Component& component);

  std::vector<View> views;
  std::vector<Entry> worldEntries;
  std::list<std::vector<Entry>> canvasEntries;
  /// Asking each class once is many times cheaper than casting every component in every frame.
  std::unordered_map<const ClassInfo*, Role> roles;
};

}  // namespace Pelzo
