#pragma once

#include <functional>

#include "runtime/content/ContentNode.h"

namespace Pelzo {

/// What a file says in place of a blob: `{ svg: Panel.svg, scale: 2 }`. Its readers throw a `ContentError`.
struct Recipe {
  /// The value behind the key that names the kind, as a text.
  const std::string& Text() const;
  /// An option, which must lie within the bounds.
  double Number(std::string_view key, double byDefault, double least, double most) const;

  const ContentNode& whole;
  const ContentNode& source;
};

/// How a recipe becomes bytes. Several run at once, on threads of their own.
struct Baking {
  /// All that goes into the bytes. Empty where keeping them would save nothing.
  std::string ingredients;
  std::function<std::string()> bake;
};

/// These two give a PNG.
Baking SvgBaking(const Recipe& recipe);
Baking EmojiBaking(const Recipe& recipe);
/// The file of an installed font.
Baking FontBaking(const Recipe& recipe);
/// A short sound is a WAV, and a long one is compressed, as the next two always are.
Baking SoxBaking(const Recipe& recipe);
/// A tune loops, and a jingle rings out.
Baking TuneBaking(const Recipe& recipe);
Baking JingleBaking(const Recipe& recipe);

}  // namespace Pelzo
