/*
 * Makes pictures, sounds and fonts out of short recipes. Bake picks the kind by the key it finds,
 * checks the other keys, and calls the matching method with the recipe's text and number. Except
 * for fonts, which are read as they are, the methods go through Cached with a text of ingredients
 * and a function that does the work. That function runs only if no result is stored under the
 * digest of the ingredients, so whatever changes the result must be part of that text. Emoji take
 * the path of drawings: their picture is wrapped in an SVG and rasterised.
 */
#include "runtime/authoring/Baker.h"

#include <hb-ot.h>

#include <charconv>
#include <iterator>
#include <regex>
#include <sstream>

#include "runtime/authoring/Files.h"
#include "runtime/authoring/Mistakes.h"
#include "runtime/authoring/Workbench.h"
#include "runtime/base/Owned.h"
#include "runtime/base/Text.h"
#include "runtime/content/ContentError.h"
#include "runtime/content/Digest.h"

namespace Pelzo {
namespace {

namespace fs = std::filesystem;

// The number must take up the whole text, so "2x" is refused. It starts at 0, so a text that
// yields no number fails the test too.
double PositiveNumber(const ContentNode& option) {
  double number = 0;
  const char* const end = option.text.data() + option.text.size();
  if (std::from_chars(option.text.data(), end, number).ptr == end && number > 0) return number;
  throw ContentError("Expected a number above 0 as \"{}\".", option.key);
}

fs::path InstalledFont(const std::string& name) {
  const char* const dataFolders = std::getenv("XDG_DATA_DIRS");
  std::vector<std::string> names;
  for (const fs::path folder :
       Split(fmt::format("{}:/usr/share", dataFolders ? dataFolders : "/usr/local/share"), ':')) {
    // With an error code, a data folder without fonts ends the loop at once instead of throwing.
    std::error_code noFolder;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder / "fonts", noFolder)) {
      const fs::path& file = entry.path();
      if (file.extension() != ".ttf" && file.extension() != ".otf") continue;
      if (names.emplace_back(file.stem()) == name) return file;
    }
  }
  throw ContentError("No font file \"{}\" is installed.{}", name, DidYouMean(name, names));
}

/// The colour font holds each emoji as a PNG. Shaping finds those that are written as several characters too.
std::string EmojiPicture(const std::string& emoji) {
  const auto file = Own<hb_blob_destroy>(hb_blob_create_from_file(InstalledFont("NotoColorEmoji").c_str()));
  const auto face = Own<hb_face_destroy>(hb_face_create(file.get(), 0));
  const auto font = Own<hb_font_destroy>(hb_font_create(face.get()));
  const auto text = Own<hb_buffer_destroy>(hb_buffer_create());
  hb_buffer_add_utf8(text.get(), emoji.c_str(), -1, 0, -1);
  hb_buffer_guess_segment_properties(text.get());
  // Otherwise an invisible character such as a variation selector could be left as a second glyph,
  // and one emoji would count as two.
  hb_buffer_set_flags(text.get(), HB_BUFFER_FLAG_REMOVE_DEFAULT_IGNORABLES);
  hb_shape(font.get(), text.get(), nullptr, 0);

  unsigned count = 0, length = 0;
  const hb_glyph_info_t* glyphs = hb_buffer_get_glyph_infos(text.get(), &count);
  // After shaping, codepoint holds the glyph's index, and 0 means that the font lacks the
  // character. The count is tested first, so an empty result is not read.
  if (count != 1 || glyphs->codepoint == 0) throw ContentError("Expected one emoji, but found \"{}\".", emoji);
  const auto picture = Own<hb_blob_destroy>(hb_ot_color_glyph_reference_png(font.get(), glyphs->codepoint));
  const char* bytes = hb_blob_get_data(picture.get(), &length);
  if (length == 0) throw ContentError("The emoji font has no picture for \"{}\".", emoji);
  // The bytes belong to the blob, so they are copied before it is released on return.
  return {bytes, length};
}

std::string Rasterise(const Workbench& bench, const fs::path& svg, double scale) {
  bench.Run({"rsvg-convert", fmt::format("--zoom={}", scale), "--output", bench.PathOf("out.png"), absolute(svg)});
  return MustRead(bench.PathOf("out.png"));
}

std::string RasteriseText(const Workbench& bench, const std::string& svg, double scale) {
  // The drawing lies in the bench's folder, so files put there first, like emoji.png, are found by
  // its relative links.
  MustWrite(bench.PathOf("in.svg"), svg);
  return Rasterise(bench, bench.PathOf("in.svg"), scale);
}

/// A drawing with the files that it links to, so that a change to any of them is noticed.
std::string WithLinkedFiles(const fs::path& svg) {
  // The link ends at "#", so "parts.svg#wheel" gives parts.svg. Excluding the colon keeps out web
  // addresses and embedded data, and "#wheel" alone has nothing to match.
  static const std::regex link(R"(href=["']([^"'#:]{1,200})["'#])");
  const std::string drawing = MustRead(svg);
  // The matches point into drawing, which must not change during the loop, so the text grows in a
  // copy.
  std::string all = drawing;
  if (!Contains(drawing, "href")) return all;
  for (std::sregex_iterator found(drawing.begin(), drawing.end(), link), end; found != end; ++found) {
    all += MustRead(svg.parent_path() / found->str(1));
  }
  return all;
}

}  // namespace

std::string Baker::Bake(ContentNode& recipe) const {
  static constexpr struct {
    std::string_view key;
    std::string_view option;
    double byDefault;
    std::string (Baker::*bake)(const ContentNode&, double) const;
  } Kinds[] = {
      {"svg", "scale", 1, &Baker::BakeSvg},
      {"emoji", "size", 128, &Baker::BakeEmoji},
      {"sox", "", 0, &Baker::BakeSound},
      {"font", "", 0, &Baker::BakeFont},
  };
  for (const auto& kind : Kinds) {
    const ContentNode *source = recipe.Find(kind.key), *option = recipe.Find(kind.option);
    if (!source) continue;
    if (source->text.empty()) throw ContentError("Expected a text behind \"{}\".", kind.key);
    for (const ContentNode& entry : recipe.children) {
      // A second kind counts as an unknown key here: a recipe with svg and emoji is taken as svg,
      // and emoji is refused.
      if (&entry == source || &entry == option) continue;
      throw ContentError("A recipe with \"{}\" has no key \"{}\".{}", kind.key, entry.key,
                         kind.option.empty() ? "" : DidYouMean(entry.key, {std::string(kind.option)}));
    }
    return (this->*kind.bake)(*source, option ? PositiveNumber(*option) : kind.byDefault);
  }
  throw ContentError(
      "Expected a recipe: {{ svg: file }}, {{ emoji: character }}, {{ sox: effects }} or {{ font: name }}.");
}

std::string Baker::BakeSvg(const ContentNode& source, double scale) const {
  // Text that begins with "<" is the drawing itself; other text is a path from the folder of the
  // recipe's file.
  const bool inPlace = source.text.starts_with('<');
  const fs::path file = source.origin->file.parent_path() / source.text;
  return Cached(fmt::format("svg {} {}", scale, inPlace ? source.text : WithLinkedFiles(file)), [&] {
    return inPlace ? RasteriseText(Workbench(), source.text, scale) : Rasterise(Workbench(), file, scale);
  });
}

std::string Baker::BakeEmoji(const ContentNode& source, double size) const {
  constexpr auto Frame = R"(<svg xmlns="http://www.w3.org/2000/svg" width="{0}" height="{0}">)"
                         R"(<image href="emoji.png" width="{0}" height="{0}"/></svg>)";
  return Cached(fmt::format("emoji {} {}", size, source.text), [&] {
    const Workbench bench;
    MustWrite(bench.PathOf("emoji.png"), EmojiPicture(source.text));
    // The frame already has the wanted size, so the zoom is 1.
    return RasteriseText(bench, fmt::format(Frame, size), 1);
  });
}

std::string Baker::BakeSound(const ContentNode& source, double) const {
  std::istringstream text(source.text);
  const std::vector<std::string> effects(std::istream_iterator<std::string>(text), {});
  // Anything else would be taken for a file or an option, or read the endless silence that serves as input.
  if (effects.empty() || (effects[0] != "synth" && effects[0] != "trim")) {
    throw ContentError("Expected effects that begin with \"synth\", or with \"trim\" for silence.");
  }
  return Cached("sox " + source.text, [&] {
    const Workbench bench;
    // -R makes noise and dither the same in every build.
    std::vector<std::string> command{"sox", "-R", "-r", "44100", "-n", "-c", "1", "-b", "16", bench.PathOf("out.wav")};
    // The effects must follow the output file, where sox looks for them.
    command.insert(command.end(), effects.begin(), effects.end());
    bench.Run(command);
    return MustRead(bench.PathOf("out.wav"));
  });
}

std::string Baker::BakeFont(const ContentNode& source, double) const { return MustRead(InstalledFont(source.text)); }

std::string Baker::Cached(const std::string& ingredients, const std::function<std::string()>& bake) const {
  const fs::path file = cacheFolder / Digest::Of(ingredients).Text();
  // If bake throws, nothing has been written, and the next call tries again.
  if (!exists(file)) MustWrite(file, bake());
  return MustRead(file);
}

}  // namespace Pelzo
