#pragma once

#include "runtime/core/Object.h"

namespace Pelzo::Plays {

/// How a play names objects. "Dash/Spin" is each Spin at any depth below a Dash, a "*" stands for any letters, and
/// "Tile#2" is the second Tile.
class ObjectPath {
 public:
  explicit ObjectPath(std::string text) : text(std::move(text)) {}

  /// The active objects that it names, in the order of the tree.
  std::vector<const Object*> Find() const;
  /// Why there is none: what is switched off, or which name leads nowhere.
  std::string WhyNone() const;

 private:
  std::string text;
};

/// Whether a text is that of a pattern, in which "*" stands for any letters.
bool FitsPattern(std::string_view pattern, std::string_view text);
/// Whether an object is `top` or lies below it.
bool IsWithin(const Object& object, const Object& top);

}  // namespace Pelzo::Plays
