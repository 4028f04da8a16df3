#pragma once

#include "runtime/core/Component.h"

namespace Pelzo {

/// Two corners within the parent's rectangle, as fractions of it. Where they differ the rectangle stretches.
/// A file gives [minX, minY, maxX, maxY] or a name such as `top`, `bottomLeft`, `stretch` or `stretchTop`.
struct Anchors {
  Vec2 min{0.5f};
  Vec2 max{0.5f};
};

template <>
struct FieldCodec<Anchors> : NumbersCodec<Anchors, 4> {
  static void Read(Anchors& field, ValueReader& reader);
};

/// Gives its object a rectangle that is anchored to its parent's. The object's position then counts from the anchor.
class UiRect : public Component {
 public:
  static void Describe(Description<UiRect>& d);

  Anchors anchor;
  /// The point of the rectangle that stands at the object's position, as fractions of it.
  Vec2 pivot{0.5f};
  /// Added to the span between the anchors: the whole size where they meet, a margin where they stretch.
  Vec2 size{0};

  /// Raised inside `SetSize`, and at the late step when the parent or a clip changed the size.
  Event<> SizeChangedEvent;

  Vec2 Size() const { return AnchorSpan().Size() + size; }
  void SetSize(Vec2 newSize);
  /// The rectangle in the object's own space.
  Rect LocalRect() const;
  /// The upright box around the rectangle in world space.
  Rect WorldRect() const;
  /// Where position 0 lies in the parent's space.
  Vec2 AnchorPoint() const { return AnchorSpan().At(pivot); }

 protected:
  void EnableStep() override { reportedSize = Size(); }
  void LateStep() override { ReportSize(); }

 private:
  Rect AnchorSpan() const;
  void ReportSize();

  Vec2 reportedSize{0};
};

}  // namespace Pelzo
