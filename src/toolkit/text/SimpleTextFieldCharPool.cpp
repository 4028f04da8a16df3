/*
 * Cuts texts into characters and supplies a glyph instance for each one that has a template. With
 * the cache on, returned instances are switched off and queued for the next fetch; with it off, a
 * fetch instantiates and a return destroys.
 */
#include "toolkit/text/SimpleTextFieldCharPool.h"

#include "runtime/base/Text.h"
#include "runtime/core/Object.h"

namespace Pelzo {

std::vector<std::string_view> CharactersOf(std::string_view text) {
  std::vector<std::string_view> characters;
  // The views point into the source text, which must outlive them.
  for (; !text.empty(); text.remove_prefix(characters.back().size())) characters.push_back(FirstCharacter(text));
  return characters;
}

void SimpleTextFieldCharPool::Init(Object& newParent, std::string_view glyphs,
                                   const std::vector<Template<PictureSink>>& definitions, bool isCacheOn) {
  // Set before the length check, so a failed Init still counts as initialised and later fetches
  // find no glyphs.
  parent = &newParent;
  cacheOn = isCacheOn;
  const std::vector<std::string_view> characters = CharactersOf(glyphs);
  if (characters.size() != definitions.size()) {
    throw std::invalid_argument("Simple Text Field: Glyphs and Definitions arrays must be equal in size.");
  }
  for (std::size_t i = 0; i < characters.size(); ++i) {
    // For a repeated character the first definition stays.
    if (definitions[i]) stocks.emplace(characters[i], Stock{definitions[i]});
  }
}

PictureSink* SimpleTextFieldCharPool::FetchChar(std::string_view character) {
  const auto found = stocks.find(character);
  if (found == stocks.end()) return nullptr;
  Stock& stock = found->second;
  if (!cacheOn) return &stock.definition.Instantiate(parent);

  if (stock.idle.empty()) stock.idle.push_back(stock.definition.Instantiate(parent));
  PictureSink& instance = *stock.idle.front();
  stock.idle.pop_front();
  // Map nodes do not move, so the pointer to the stock stays valid.
  homes[&instance] = &stock;
  instance.Owner().SetActive(true);
  return &instance;
}

void SimpleTextFieldCharPool::ReturnChar(PictureSink& instance) {
  const auto home = homes.find(&instance);
  // Without a recorded home there is no queue to return to.
  if (home == homes.end()) return instance.Owner().Destroy();
  instance.Owner().SetActive(false);
  home->second->idle.push_back(instance);
}

}  // namespace Pelzo
