#include "runtime/text/Markup.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include "runtime/text/TextPattern.h"

namespace Pelzo {
namespace {

/// What shows, with each style that differs from the label's spelled out in brackets.
std::string Shown(std::string_view text) {
  std::string shown;
  for (const auto& [letters, style, isSprite] : Markup::Parse(text, 20)) {
    if (style.size != 20) shown += fmt::format("[size {}]", style.size);
    if (style.rise != 0) shown += fmt::format("[rise {}]", style.rise);
    if (style.color) shown += fmt::format("[red {} alpha {:.1f}]", style.color->r, style.color->a);
    shown += isSprite ? fmt::format("({})", letters) : std::string(letters);
  }
  return shown;
}

TEST(Markup, TagsNestAndEnd) {
  const std::pair<const char*, const char*> cases[] = {
      {"<size=50%><voffset=0.8em>#</voffset></size>12", "[size 10][rise 8]#12"},
      {"<size=30>a<size=2em>b</size>c</size></size>d", "[size 30]a[size 40]b[size 30]cd"},
      {"<color=#ff0000>a<color=#00000080>b</color>c", "[red 1 alpha 1.0]a[red 0 alpha 0.5]b[red 1 alpha 1.0]c"},
      {"Sent you <sprite name=\"Coin\">500", "Sent you (Coin)500"},
      {"1 < 2 <sprite name=Coin> > 0", "1 < 2 (Coin) > 0"},
  };
  for (const auto& [text, shown] : cases) EXPECT_EQ(Shown(text), shown);
}

TEST(Markup, WhatIsNoTagShowsAsItStands) {
  for (const char* text : {"<b>bold</b>", "<color=red>", "<size=big>", "<size=-5>", "<size=nan>", "<size=1e30>", "<>",
                           "a<size=50%", "<<>>", "<"}) {
    EXPECT_EQ(Shown(text), text);
  }
}

TEST(Markup, OutsideTextIsInertInsideAPattern) {
  const std::string name = "</color><size=900><lt>$Score";
  const std::string line = FillPattern("$Name: <size=10>$Score", {{"$Name", Markup::Inert(name)}, {"$Score", "7"}});
  EXPECT_EQ(Shown(line), name + ": [size 10]7");
}

}  // namespace
}  // namespace Pelzo
