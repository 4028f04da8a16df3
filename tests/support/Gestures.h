#pragma once

#include "runtime/Runtime.h"

// The player's hand, for any test on a `Stage`. Input takes the way of real input, so whatever covers a button also
// stops the tap. Each move of the hand takes one frame.

namespace Pelzo {

/// A screen point, given as such or as the middle of an object where its canvas or camera shows it.
struct Spot {
  Spot(float x, float y) : point(x, y) {}
  Spot(Vec2 point) : point(point) {}
  Spot(const Object& object);
  Spot(const Component& component) : Spot(component.Owner()) {}

  Vec2 point;
};

/// The mouse, or a finger by its number.
enum class With { Mouse = -1, Finger, SecondFinger };

void Press(Spot spot, With with = With::Finger);
void MoveTo(Spot spot, With with = With::Finger);
/// Without a spot, where the primary pointer is.
void Release(With with = With::Finger);
void Release(Spot spot, With with = With::Finger);

void Tap(Spot spot, With with = With::Finger);
/// Presses, moves evenly for so many frames, and releases.
void Drag(Spot from, Spot to, int frames = 10, With with = With::Finger);
/// The mouse wheel, by so many notches up.
void TurnWheel(Spot spot, float notches);

}  // namespace Pelzo
