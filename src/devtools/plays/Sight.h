#pragma once

#include "devtools/plays/Obstacle.h"
#include "runtime/drawing/Composition.h"

namespace Pelzo::Plays {

/// What the screen shows at one moment, under any camera or canvas. An object is shown when something on it or below it
/// is drawn within the screen, even if something else lies over that. A sight holds until the next frame.
class Sight {
 public:
  /// Where one figure is on the screen.
  struct Patch {
    const Object* object;
    /// The part of its box that its masks and its view leave.
    Rect area;
    /// 0 for what only catches the pointer.
    float opacity;
  };

  Sight() { composition.Gather(); }

  Obstacle WhyNotShown(const std::string& path) const;
  Obstacle WhyNotGone(const std::string& path) const;
  /// None when texts that are shown on or below one such object fit the patterns, in the order in which the objects
  /// stand in their parents. Others may stand in between.
  Obstacle WhyNotSaying(const std::string& path, const std::vector<std::string>& patterns) const;
  /// Tells of a text that is shown with "%DT%", "{0}" or "$Name" still in it.
  Obstacle RawPlaceholder() const;

  /// Those of an object and of all below it.
  std::vector<Patch> PatchesOf(const Object& object) const;
  /// What catches the pointer at a screen point, or null.
  const Object* HitAt(Vec2 point) const;

 private:
  struct Writing {
    const Object* object;
    /// Without tags, and with one blank between words.
    std::string text;
  };

  const Object* FirstShown(const std::string& path) const;
  bool Shows(const Object& object) const;
  std::vector<Writing> WritingsOf(const Object& object) const;

  Composition composition;
};

}  // namespace Pelzo::Plays
