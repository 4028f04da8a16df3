#pragma once

#include "runtime/core/UiRect.h"
#include "runtime/pointer/PointerTargets.h"

namespace Pelzo {

/// Slides a child through its own rectangle on a canvas. The child follows finger and wheel, glides on after a fling,
/// and springs back from beyond its ends.
class ScrollView : public Component, public IPressTarget, public IDragTarget, public IWheelTarget {
 public:
  static void Describe(Description<ScrollView>& d);

  Ref<UiRect> content;
  bool horizontal = false;
  /// Slides along its parent to show the place, and is hidden with it while all the content fits.
  Ref<UiRect> thumb;

  /// Raised whenever the offset has changed.
  Event<> ScrolledEvent;

  /// How far the content's top or left edge has left the view. It passes 0 and `MostOffset` only while it springs.
  float Offset() const { return offset; }
  float MostOffset() const { return std::max(content->Size()[Axis()] - ViewLength(), 0.f); }
  float ViewLength() const;
  /// Jumps there, as far as the content reaches.
  void ScrollTo(float newOffset);

 protected:
  void PointerPressed(const PointerState&) override { Halt(); }
  void DragBegan(const PointerState& pointer) override;
  void Dragged(const PointerState& pointer) override;
  void DragEnded(const PointerState& pointer) override;
  void WheelTurned(const PointerState& pointer) override;

  void LateStep() override;
  void DisableStep() override;

 private:
  int Axis() const { return horizontal ? 0 : 1; }
  float WithinEnds(float value) const { return std::clamp(value, 0.f, MostOffset()); }
  void Halt();
  void Glide(float seconds);
  void SetOffset(float newOffset);
  void PlaceContent();
  void PlaceThumb();

  float offset = 0;
  float speed = 0;
  /// Where the wheel has sent it.
  std::optional<float> goal;
  /// The pointer that drags it, where that would have it without the ends, and how far it moved in this frame.
  std::optional<int> draggedBy;
  float pulledTo = 0;
  float pulledInFrame = 0;
};

}  // namespace Pelzo
