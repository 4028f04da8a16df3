/*
 * Turns recipes into bytes, with two stores in front of the work: a map in memory and a folder of
 * cached files. BakeAhead collects what looks like a recipe and fills the map in parallel, and
 * Bake answers from it or bakes on the spot. Both go through BakeNow, where ReadRecipe checks the
 * keys and picks the reader by kind.
 */
#include "runtime/authoring/baking/Baker.h"

#include "runtime/authoring/Files.h"
#include "runtime/authoring/Mistakes.h"
#include "runtime/authoring/baking/Recipe.h"
#include "runtime/authoring/baking/Workbench.h"
#include "runtime/base/Text.h"
#include "runtime/core/OnAllCores.h"

namespace Pelzo {
namespace {

// The reader does not bake yet: it gives the ingredients and a function that does the work, which
// is skipped when the cache has the result. The options are the further keys allowed, split into
// words.
struct RecipeKind {
  std::string_view key;
  const char* options;
  Baking (*read)(const Recipe&);
};

constexpr auto MusicOptions = "tempo beats swing reverb peak";
constexpr RecipeKind RecipeKinds[] = {
    {"svg", "scale", SvgBaking}, {"emoji", "size", EmojiBaking},     {"font", "", FontBaking},
    {"sox", "", SoxBaking},      {"tune", MusicOptions, TuneBaking}, {"jingle", MusicOptions, JingleBaking},
};

const RecipeKind* KindOf(const ContentNode& entry) {
  const auto kind = std::ranges::find(RecipeKinds, entry.key, &RecipeKind::key);
  return kind == std::end(RecipeKinds) ? nullptr : kind;
}

/// Throws for a map with a key that no recipe of its kind has.
Baking ReadRecipe(const ContentNode& recipe) {
  // The first key that names a kind decides, and the others must be among its options. So { svg:
  // a.svg, size: 64 } throws, as "size" is an option of "emoji".
  const auto source = std::ranges::find_if(recipe.children, KindOf);
  if (source == recipe.children.end()) {
    throw ContentError("Expected a recipe, such as {{ svg: file }}, with one of: svg, emoji, font, sox, tune, jingle.");
  }
  const std::vector<std::string> options = Words(KindOf(*source)->options);
  for (const ContentNode& entry : recipe.children) {
    if (&entry == &*source || std::ranges::count(options, entry.key)) continue;
    throw ContentError("A recipe with \"{}\" has no key \"{}\".{}", source->key, entry.key,
                       DidYouMean(entry.key, options));
  }
  return KindOf(*source)->read({recipe, *source});
}

// The file belongs to it because a recipe may name files relative to its own. Equal recipes in one
// file are baked ahead once.
std::string IdentityOf(const ContentNode& recipe) { return recipe.origin->file.string() + recipe.ToJson(); }

/// A component is tagged, and may well have a field such as "font".
void CollectRecipes(const ContentNode& node, std::map<std::string, const ContentNode*>& recipes) {
  if (node.tag.empty() && std::ranges::any_of(node.children, KindOf)) recipes.emplace(IdentityOf(node), &node);
  for (const ContentNode& child : node.children) CollectRecipes(child, recipes);
}

}  // namespace

Baker::Baked Baker::Baked::Of(std::string bytes) {
  // The digest is taken before the bytes are moved away.
  const Digest digest = Digest::Of(bytes);
  return {std::make_shared<const std::string>(std::move(bytes)), digest};
}

std::filesystem::path Baker::SharedCacheFolder() {
  const char *const caches = std::getenv("XDG_CACHE_HOME"), *const home = std::getenv("HOME");
  // An empty variable counts as unset.
  if (caches && *caches) return std::filesystem::path(caches) / "pelzo/baked";
  return std::filesystem::path(home ? home : ".") / ".cache/pelzo/baked";
}

void Baker::BakeAhead(const std::vector<const ContentNode*>& assets) {
  std::map<std::string, const ContentNode*> recipes;
  for (const ContentNode* asset : assets) CollectRecipes(*asset, recipes);
  std::vector<std::pair<const ContentNode*, Baked*>> orders;
  // All entries are made before the threads start, so each thread fills its own and the map keeps
  // its shape. Pointers to the values of a std::map stay valid while it grows.
  for (const auto& [identity, recipe] : recipes) orders.emplace_back(recipe, &ready[identity]);

  OnAllCores(orders.size(), [&](std::size_t i) {
    try {
      *orders[i].second = BakeNow(*orders[i].first);
    } catch (const ContentError&) {
      // Only the reader knows whether this is a recipe at all, and where it stands.
    }
  });
}

Baker::Baked Baker::Bake(const ContentNode& recipe) const {
  const auto found = ready.find(IdentityOf(recipe));
  // An entry without bytes failed ahead of time. It is baked again here, so that its error reaches
  // the caller.
  return found != ready.end() && found->second.bytes ? found->second : BakeNow(recipe);
}

Baker::Baked Baker::BakeNow(const ContentNode& recipe) const {
  const Baking baking = ReadRecipe(recipe);
  // The ingredients alone name the cached file, so whoever changes how a recipe is baked must
  // change them too, or the earlier bytes are found.
  const std::filesystem::path file = cacheFolder / Digest::Of(baking.ingredients).Text();
  // Without ingredients the cache is neither read nor written. An empty file counts as missing.
  std::string bytes = baking.ingredients.empty() ? "" : ReadFile(file).value_or("");
  if (bytes.empty()) {
    bytes = baking.bake();
    // A cache that cannot be written only makes the next build slower.
    if (!baking.ingredients.empty()) std::ignore = WriteFileAtomically(file, bytes, {.durable = false});
  }
  return Baked::Of(std::move(bytes));
}

}  // namespace Pelzo
