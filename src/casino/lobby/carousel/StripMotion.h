#pragma once

namespace Pelzo::Casino {

/// How a strip feels under the finger. The times are those of `SmoothDamp`, in seconds.
struct StripFeel {
  float DragAnimSmoothTime = 0.02f;
  float EndDragAnimSmoothTime = 0.15f;
  /// A fling goes so many times as far as the finger was ahead of the row.
  float EndDragAnimStepSize = 8.5f;
  /// The share of the finger's way that the row follows when it is pulled out past an end.
  float OverthrowFriction = 0.25f;
  float PageFlipSmoothTime = 0.2f;
};

/// The mathematics of a row that follows a finger, is flung, overthrows its ends and comes to rest.
/// The row is one number, which falls as the row moves left. It steps as a value does that is smoothed towards a
/// target.
class StripMotion {
 public:
  explicit StripMotion(const StripFeel& feel) : feel(feel) {}

  float Position() const { return position; }
  /// How far it has gone from its left end.
  float Travelled() const { return leftEnd - position; }
  bool IsMoving() const { return moving; }
  bool IsDragged() const { return dragged; }

  /// The positions at which the row shows its left and its right end. One too short to have both keeps to the left.
  void SetEnds(float left, float right);
  /// Puts it at rest so far from its left end, or at the nearest end.
  void JumpTo(float travelled);
  /// After the row has changed its length: ends a glide, and closes a gap that has opened at the right end.
  void Settle();

  /// A finger came down. A glide runs out, and one too slow to be seen ends at once.
  void Brake();
  void BeginDrag(float pressX, float fingerX);
  void DragTo(float fingerX) { target = fingerX; }
  void EndDrag(float fingerX);
  /// Ends a drag without a fling.
  void Drop() { EndDrag(value); }

  // A row that is dragged ignores these two.

  void GlideBy(float distance);
  /// Adds to the glide that is under way.
  void GlideFurther(float distance);

  /// Moves on by one frame, and gives the step.
  float Advance(float deltaTime);

 private:
  /// How far it is past the left end, or negative past the right one.
  float Overthrow() const;
  void AimAt(float distance);

  const StripFeel& feel;
  float position = 0;
  float leftEnd = 0;
  float rightEnd = 0;

  float value = 0;
  float target = 0;
  float velocity = 0;
  float smoothTime = 0;
  float lastStep = 0;
  bool moving = false;
  bool dragged = false;
};

}  // namespace Pelzo::Casino
