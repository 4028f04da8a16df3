/*
 * Clones one of the reels' symbols by name when the component wakes, and scales the clone to fit
 * this object's rectangle.
 */
#include "engine/slot/rules/SymbolPortrait.h"

#include "engine/slot/reels/Symbol.h"
#include "engine/slot/reels/symbols/SymbolPicture.h"
#include "runtime/core/UiRect.h"

namespace Pelzo::Games {

PELZO_REGISTER(SymbolPortrait);

void SymbolPortrait::Describe(Description<SymbolPortrait>& d) {
  d.Field("symbolName", &SymbolPortrait::symbolName).Field("symbolList", &SymbolPortrait::symbolList, Required);
}

void SymbolPortrait::Show(std::string_view name) {
  if (name.empty()) return;
  const Symbol* original = symbolList->Find(name);
  if (!original) return Log::Error("The rules show the symbol \"{}\", which the reels do not have.", name);
  // The symbol's own clips may set its scale.
  Object& holder = Object::Create("Holder", &Owner());
  Object& symbol = original->Clone(&holder).Owner();
  symbol.SetActive(true);
  Vec2 size(0);
  for (const auto* layer : symbol.FindAllInChildren<SymbolPicture>()) size = glm::max(size, layer->Bounds().Size());
  if (size.x <= 0 || size.y <= 0) return;
  // The smaller ratio is used on every axis, so the symbol keeps its shape and stays inside: 200
  // by 100 in a rectangle of 100 by 100 gives min(0.5, 1) = 0.5. The check above prevents a
  // division by zero.
  const Vec2 fit = Ref(Owner().GetRect())->Size() / size;
  holder.GetTransform().scale = Vec3(std::min(fit.x, fit.y));
}

}  // namespace Pelzo::Games
