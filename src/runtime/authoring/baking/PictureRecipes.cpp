/*
 * Reads the recipes for drawings, emoji and fonts into Bakings, each a text of ingredients and a
 * function that makes the bytes. An emoji is cut out of the colour font, framed in a small SVG and
 * then takes the same way through rsvg-convert as a drawing. Ingredients are gathered when the
 * recipe is read, while the tool runs only when the function is called. The functions capture by
 * value, because they outlive the recipe readers.
 */
#include <hb-ot.h>

#include <set>

#include "runtime/authoring/Files.h"
#include "runtime/authoring/Mistakes.h"
#include "runtime/authoring/baking/Recipe.h"
#include "runtime/authoring/baking/Workbench.h"
#include "runtime/base/Owned.h"
#include "runtime/base/Text.h"

namespace Pelzo {
namespace {

namespace fs = std::filesystem;

/// Most are in the folder "fonts". A package whose font is not for the desktop has a folder "fonts-NAME" beside it.
std::vector<fs::path> FontFolders() {
  const char* const dataFolders = std::getenv("XDG_DATA_DIRS");
  std::vector<fs::path> folders;
  // If the variable is unset, this gives /usr/local/share and then /usr/share. If it is
  // "/opt/share", that comes first and /usr/share still follows.
  for (const fs::path parent :
       Split(fmt::format("{}:/usr/share", dataFolders ? dataFolders : "/usr/local/share"), ':')) {
    // With an error code, a folder that does not exist gives no entries instead of an exception.
    std::error_code noFolder;
    for (const fs::directory_entry& entry : fs::directory_iterator(parent, noFolder)) {
      const std::string name = entry.path().filename();
      if (entry.is_directory() && (name == "fonts" || name.starts_with("fonts-"))) folders.push_back(entry);
    }
  }
  return folders;
}

fs::path InstalledFont(const std::string& name) {
  std::vector<std::string> names;
  for (const fs::path& folder : FontFolders()) {
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder)) {
      const fs::path& file = entry.path();
      if (file.extension() != ".ttf" && file.extension() != ".otf") continue;
      // The name is compared without folder and extension, and the first match in the order of the
      // folders wins. The names passed by are kept for the suggestion in the error.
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
  // The lengths of -1 mean that the text runs to its terminating null and is added whole.
  hb_buffer_add_utf8(text.get(), emoji.c_str(), -1, 0, -1);
  hb_buffer_guess_segment_properties(text.get());
  // Invisible characters, such as a variation selector behind a heart, could otherwise remain as
  // glyphs of their own and spoil the count below. The flag works only if it is set before
  // shaping.
  hb_buffer_set_flags(text.get(), HB_BUFFER_FLAG_REMOVE_DEFAULT_IGNORABLES);
  hb_shape(font.get(), text.get(), nullptr, 0);

  unsigned count = 0, length = 0;
  const hb_glyph_info_t* glyphs = hb_buffer_get_glyph_infos(text.get(), &count);
  // After shaping, the codepoint is the index of a glyph in the font, and 0 is the glyph for a
  // missing character. The count is checked first, since an empty text has no glyph to look at.
  if (count != 1 || glyphs->codepoint == 0) throw ContentError("Expected one emoji, but found \"{}\".", emoji);
  const auto picture = Own<hb_blob_destroy>(hb_ot_color_glyph_reference_png(font.get(), glyphs->codepoint));
  const char* bytes = hb_blob_get_data(picture.get(), &length);
  if (length == 0) throw ContentError("The emoji font has no picture for \"{}\".", emoji);
  // The bytes are copied into the string before the blob that owns them is released.
  return {bytes, length};
}

/// What rsvg-convert cannot find or read it leaves out, and tells of that only in its log, by one of these.
constexpr std::string_view LossWords[] = {"could not load", "could not resolve", "could not acquire",
                                          "nonexistent",    "not found",         "is not a"};

bool TellsOfLoss(std::string_view line) {
  return std::ranges::any_of(LossWords, [=](std::string_view words) { return Contains(line, words); });
}

std::string Rasterise(const Workbench& bench, const fs::path& svg, double scale) {
  const std::vector<std::string> log = Split(
      bench.Run({"rsvg-convert", fmt::format("--zoom={}", scale), "--output", bench.PathOf("out.png"), absolute(svg)},
                {"RSVG_LOG=1"}),
      '\n');
  // Throwing here keeps an incomplete picture out of the cache, which is written only after baking
  // succeeds.
  if (const auto loss = std::ranges::find_if(log, TellsOfLoss); loss != log.end()) {
    throw ContentError("{} would lack a part: {}. Is the name right, and the package librsvg2-common installed?",
                       svg.filename().string(), *loss);
  }
  return MustRead(bench.PathOf("out.png"));
}

std::string RasteriseText(const Workbench& bench, const std::string& svg, double scale) {
  // The file lies in the bench so that a relative link such as "emoji.png" in the emoji frame is
  // found beside it.
  MustWrite(bench.PathOf("inline.svg"), svg);
  return Rasterise(bench, bench.PathOf("inline.svg"), scale);
}

/// The files that a drawing links to, each once.
std::set<std::string> LinksOf(std::string_view drawing) {
  std::set<std::string> links;
  for (const std::string_view opening : {"href=\"", "href='", "url("}) {
    for (std::size_t at = drawing.find(opening); at != drawing.npos; at = drawing.find(opening, at + 1)) {
      const std::string_view rest = drawing.substr(at + opening.size());
      // The link ends at a quote, a bracket or "#": "parts.svg#leaf" gives "parts.svg", and
      // "#leaf" gives an empty text, as it points into the drawing itself. A colon marks embedded
      // data or a web address, which is no file to read.
      const std::string_view link = rest.substr(0, rest.find_first_of("\"'#)"));
      if (!link.empty() && !Contains(link, ":")) links.emplace(link);
    }
  }
  return links;
}

/// A drawing with all that it links to, however indirectly, so that a change to any of them is noticed.
std::string WithLinkedFiles(const fs::path& file, std::set<fs::path>& seen) {
  // Paths are normalised, so "a/../b.svg" and "b.svg" count as one. A file seen before adds
  // nothing, which also ends circles of links.
  if (!seen.insert(file.lexically_normal()).second) return "";
  std::string all = MustRead(file);
  // Links are relative to the file that holds them, not to the first drawing.
  for (const std::string& link : LinksOf(all)) all += WithLinkedFiles(file.parent_path() / link, seen);
  return all;
}

}  // namespace

Baking SvgBaking(const Recipe& recipe) {
  const double scale = recipe.Number("scale", 1, 0.01, 100);
  const std::string text = recipe.Text();
  // A text that begins with "<" is the drawing itself, anything else is a file beside the one that
  // holds the recipe.
  if (text.starts_with('<')) {
    return {fmt::format("svg {} {}", scale, text), [=] { return RasteriseText(Workbench(), text, scale); }};
  }
  const fs::path file = recipe.source.origin->file.parent_path() / text;
  std::set<fs::path> seen;
  // The ingredients hold the contents of the files and not the name, so a renamed drawing still
  // finds its cached picture.
  return {fmt::format("svg {} {}", scale, WithLinkedFiles(file, seen)),
          [=] { return Rasterise(Workbench(), file, scale); }};
}

Baking EmojiBaking(const Recipe& recipe) {
  constexpr auto Frame = R"(<svg xmlns="http://www.w3.org/2000/svg" width="{0}" height="{0}">)"
                         R"(<image href="emoji.png" width="{0}" height="{0}"/></svg>)";
  const double size = recipe.Number("size", 128, 1, 4096);
  const std::string emoji = recipe.Text();
  // The frame already has the wanted size, so it is drawn at scale 1: a size of 64 gives 64 by 64
  // pixels.
  return {fmt::format("emoji {} {}", size, emoji), [=] {
            const Workbench bench;
            MustWrite(bench.PathOf("emoji.png"), EmojiPicture(emoji));
            return RasteriseText(bench, fmt::format(Frame, size), 1);
          }};
}

Baking FontBaking(const Recipe& recipe) {
  // Empty ingredients tell the baker not to cache, as the font is merely read from a file.
  return {"", [name = recipe.Text()] { return MustRead(InstalledFont(name)); }};
}

}  // namespace Pelzo
