/*
 * Gives the recipe readers the checked values of a recipe, and throws a ContentError when one does
 * not fit.
 */
#include "runtime/authoring/baking/Recipe.h"

#include "runtime/base/Text.h"
#include "runtime/content/ContentError.h"

namespace Pelzo {

const std::string& Recipe::Text() const {
  if (source.text.empty()) throw ContentError("Expected a text behind \"{}\".", source.key);
  return source.text;
}

double Recipe::Number(std::string_view key, double byDefault, double least, double most) const {
  const auto option = std::ranges::find(whole.children, key, &ContentNode::key);
  // The default is returned without a check against the range.
  if (option == whole.children.end()) return byDefault;
  const auto number = ParseNumber<double>(option->text);
  // Both ends belong to the range: from 0.01 to 100, a 100 passes and 101 throws.
  if (number && *number >= least && *number <= most) return *number;
  throw ContentError("Expected a number from {} to {} as \"{}\".", least, most, key);
}

}  // namespace Pelzo
