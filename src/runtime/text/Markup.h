#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "runtime/base/Maths.h"

/// The tags of a label's text. Whatever is not one of these shows as it stands.
///
///     <color=#RRGGBB[AA]>…</color>
///     <size=50%>…</size>              also <size=24> or <size=1.5em>
///     <voffset=0.8em>…</voffset>      raises the baseline
///     <sprite name="Coin">            a picture of the label's `InlineSprites`
///     <lt>                            a "<" that begins no tag
namespace Pelzo::Markup {

struct Style {
  float size = 0;
  float rise = 0;
  /// Without one, the label's own colour holds.
  std::optional<Color> color;
};

/// A stretch of text in one style, or one sprite. It points into the text that was parsed.
struct Span {
  std::string_view text;
  Style style;
  bool isSprite = false;  ///< `text` is then the sprite's name.
};

/// `size` is the label's own, which percentages count from.
std::vector<Span> Parse(std::string_view text, float size);

/// Makes a text from outside, such as a player's name, show letter for letter, alone or as part of a longer one.
std::string Inert(std::string_view text);

}  // namespace Pelzo::Markup
