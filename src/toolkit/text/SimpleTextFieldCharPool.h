#pragma once

#include <deque>
#include <map>

#include "runtime/content/Template.h"
#include "runtime/drawing/PictureSink.h"

namespace Pelzo {

/// The characters of a UTF-8 text.
std::vector<std::string_view> CharactersOf(std::string_view text);

/// Makes the glyphs of one field from their templates, and with its cache on keeps the returned ones for reuse.
class SimpleTextFieldCharPool {
 public:
  /// Throws unless there is one definition for each character of `glyphs`; the pool then has no glyphs.
  void Init(Object& newParent, std::string_view glyphs, const std::vector<Template<PictureSink>>& definitions,
            bool isCacheOn);
  bool IsInitialised() const { return parent != nullptr; }

  /// Null for a character without a glyph.
  PictureSink* FetchChar(std::string_view character);
  void ReturnChar(PictureSink& instance);

 private:
  struct Stock {
    Template<PictureSink> definition;
    std::deque<Ref<PictureSink>> idle;
  };

  Object* parent = nullptr;
  bool cacheOn = false;
  std::map<std::string, Stock, std::less<>> stocks;
  /// Where each instance goes back to. Empty while the cache is off.
  std::map<const PictureSink*, Stock*> homes;
};

}  // namespace Pelzo
