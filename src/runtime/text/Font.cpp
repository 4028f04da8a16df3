#include "runtime/text/Font.h"

#include <freetype/freetype.h>
#include <freetype/tttables.h>
#include <hb.h>

#include "runtime/base/Owned.h"
#include "runtime/base/Text.h"
#include "runtime/text/GlyphAtlas.h"

namespace Pelzo {
namespace {

/// Numbers are set without kerning, so that their digits stand still while they count. That also spares the shaper the
/// texts that change every frame.
constexpr std::string_view NumberCharacters = "0123456789,.:";

/// They have no glyph, but a place in the text.
constexpr std::string_view BlankCharacters = "\t\r\n";

/// A glyph's id has the number of its font above these bits.
constexpr int GlyphBits = 16;

/// It chooses between two looks of the character before it, and is never seen.
constexpr hb_codepoint_t InvisibleSelector = 0xFE0F;

bool IsSkinTone(hb_codepoint_t character) { return character >= 0x1F3FB && character <= 0x1F3FF; }

/// Whether it is the box that a font has for what it lacks.
bool IsStandIn(GlyphId id) { return id % (1 << GlyphBits) == 0; }

bool IsAscii(std::string_view text) {
  return std::ranges::all_of(text, [](unsigned char byte) { return byte < 0x80; });
}

}  // namespace

/// The opened file: HarfBuzz shapes and FreeType rasterises.
class Font::Face {
 public:
  explicit Face(std::span<const std::byte> bytes) {
    OpenOutlines(bytes);
    OpenShaper(bytes);
    for (const char& character : NumberCharacters) numberGlyphs.push_back(ShapeText({&character, 1}).at(0));
  }

  std::vector<ShapedGlyph> ShapeNumber(std::string_view text) const {
    std::vector<ShapedGlyph> glyphs(text.size());
    for (std::uint32_t i = 0; i < text.size(); ++i) {
      glyphs[i] = numberGlyphs[NumberCharacters.find(text[i])];
      glyphs[i].source = i;
    }
    return glyphs;
  }

  bool Has(std::string_view character) {
    Fill(character);
    hb_codepoint_t glyph = 0;
    return hb_font_get_nominal_glyph(shaper.get(), hb_buffer_get_glyph_infos(buffer.get(), nullptr)->codepoint, &glyph);
  }

  /// The glyphs stand from left to right, also those of a script that is read the other way.
  std::vector<ShapedGlyph> ShapeText(std::string_view text) {
    Fill(text);
    hb_buffer_guess_segment_properties(buffer.get());
    hb_shape(shaper.get(), buffer.get(), nullptr, 0);

    unsigned count = 0;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer.get(), &count);
    const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer.get(), nullptr);
    std::vector<ShapedGlyph> glyphs(count);
    for (unsigned i = 0; i < count; ++i) {
      glyphs[i] = {infos[i].codepoint, infos[i].cluster, Ems(places[i].x_advance),
                   Vec2(Ems(places[i].x_offset), Ems(places[i].y_offset))};
    }
    return glyphs;
  }

  GlyphBitmap Rasterise(GlyphId glyph, int pixelsPerEm) {
    if (FT_Set_Pixel_Sizes(outlines.get(), 0, pixelsPerEm)) return {};
    if (FT_Load_Glyph(outlines.get(), glyph, FT_LOAD_RENDER | FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP)) return {};

    const FT_GlyphSlotRec& slot = *outlines->glyph;
    GlyphBitmap bitmap{{slot.bitmap.width, slot.bitmap.rows}, {slot.bitmap_left, slot.bitmap_top}};
    for (int row = 0; row < bitmap.size.y; ++row) {
      const std::uint8_t* pixels = slot.bitmap.buffer + row * slot.bitmap.pitch;
      bitmap.coverage.insert(bitmap.coverage.end(), pixels, pixels + bitmap.size.x);
    }
    return bitmap;
  }

  Metrics metrics;

 private:
  void Fill(std::string_view text) {
    hb_buffer_clear_contents(buffer.get());
    hb_buffer_add_utf8(buffer.get(), text.data(), static_cast<int>(text.size()), 0, -1);
    unsigned count = 0;
    hb_glyph_info_t* const characters = hb_buffer_get_glyph_infos(buffer.get(), &count);
    // An outline has no skin, so the tone behind an emoji would show as a box of its own.
    for (hb_glyph_info_t& character : std::span(characters, count)) {
      if (IsSkinTone(character.codepoint)) character.codepoint = InvisibleSelector;
    }
  }

  void OpenOutlines(std::span<const std::byte> bytes) {
    FT_Library started = nullptr;
    FT_Init_FreeType(&started);
    library.reset(started);
    FT_Face opened = nullptr;
    FT_New_Memory_Face(started, reinterpret_cast<const FT_Byte*>(bytes.data()), std::ssize(bytes), 0, &opened);
    outlines.reset(opened);
    const auto* const table = static_cast<const TT_OS2*>(FT_Get_Sfnt_Table(opened, FT_SFNT_OS2));
    if (!table || !FT_IS_SCALABLE(opened))
      throw std::runtime_error("Expected a TrueType or OpenType file as \"file\".");
    // A font has other heights for its lines, too, and a flag for which ones count, in which its releases may differ.
    metrics = {Ems(table->sTypoAscender), Ems(table->sTypoDescender), Ems(table->sCapHeight)};
  }

  void OpenShaper(std::span<const std::byte> bytes) {
    const Owned<hb_blob_t, hb_blob_destroy> blob(hb_blob_create(
        reinterpret_cast<const char*>(bytes.data()), bytes.size(), HB_MEMORY_MODE_READONLY, nullptr, nullptr));
    const Owned<hb_face_t, hb_face_destroy> tables(hb_face_create(blob.get(), 0));
    shaper.reset(hb_font_create(tables.get()));
  }

  float Ems(hb_position_t units) const { return static_cast<float>(units) / outlines->units_per_EM; }

  Owned<FT_LibraryRec_, FT_Done_FreeType> library;
  Owned<FT_FaceRec, FT_Done_Face> outlines;
  Owned<hb_font_t, hb_font_destroy> shaper;
  Owned<hb_buffer_t, hb_buffer_destroy> buffer{hb_buffer_create()};
  std::vector<ShapedGlyph> numberGlyphs;
};

PELZO_REGISTER(Font);

void Font::Describe(Description<Font>& d) {
  d.Field("file", &Font::file, Required).Field("fallbacks", &Font::fallbacks);
}

Font::Font() : atlas(std::make_unique<GlyphAtlas>(*this)) {}
Font::~Font() = default;

void Font::Loaded() { face = std::make_unique<Face>(file.bytes); }

const Font::Metrics& Font::GetMetrics() const { return face->metrics; }

std::vector<ShapedGlyph> Font::Shape(std::string_view text) const {
  const bool isNumber = text.find_first_not_of(NumberCharacters) == text.npos;
  if (isNumber) return face->ShapeNumber(text);
  std::vector<ShapedGlyph> glyphs = fallbacks.empty() || IsAscii(text) ? face->ShapeText(text) : ShapeRuns(text);
  std::erase_if(glyphs, [&](const ShapedGlyph& glyph) {
    return IsStandIn(glyph.id) && BlankCharacters.find(text[glyph.source]) == text.npos;
  });
  return glyphs;
}

GlyphBitmap Font::Rasterise(GlyphId glyph, int pixelsPerEm) const {
  return FaceOf(glyph >> GlyphBits).Rasterise(glyph & ((1 << GlyphBits) - 1), pixelsPerEm);
}

std::vector<ShapedGlyph> Font::ShapeRuns(std::string_view text) const {
  std::vector<ShapedGlyph> glyphs;
  for (const Run& run : RunsOf(text)) {
    for (ShapedGlyph glyph : FaceOf(run.font).ShapeText(text.substr(run.begin, run.end - run.begin))) {
      glyph.id |= run.font << GlyphBits;
      glyph.source += static_cast<std::uint32_t>(run.begin);
      glyphs.push_back(glyph);
    }
  }
  return glyphs;
}

std::vector<Font::Run> Font::RunsOf(std::string_view text) const {
  std::vector<Run> runs;
  for (std::size_t begin = 0, end = 0; begin < text.size(); begin = end) {
    const std::string_view character = FirstCharacter(text.substr(begin));
    end = begin + character.size();
    const GlyphId font = FontFor(character);
    // The spaces between two words of one script belong to it, or a script that is read from the right would have its
    // words in the wrong order.
    const bool followsSpaces =
        runs.size() > 1 && runs[runs.size() - 2].font == font && font != 0 &&
        text.substr(runs.back().begin, begin - runs.back().begin).find_first_not_of(' ') == text.npos;
    if (followsSpaces) runs.pop_back();
    if (!runs.empty() && runs.back().font == font) {
      runs.back().end = end;
    } else {
      runs.push_back({font, begin, end});
    }
  }
  return runs;
}

GlyphId Font::FontFor(std::string_view character) const {
  for (GlyphId font = 0; font <= fallbacks.size(); ++font) {
    if (FaceOf(font).Has(character)) return font;
  }
  return 0;
}

}  // namespace Pelzo
