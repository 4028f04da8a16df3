/*
 * Copies a look off a drawable and puts one onto it, where the gradient takes part only if the
 * drawable turns out to be a label.
 */
#include "bonuses/zorb/looks/Material.h"

#include "runtime/text/Label.h"

namespace Pelzo::Games {

void Material::Describe(Description<Material>& d) {
  d.Field("name", &Material::name, Required)
      .Field("color", &Material::color)
      .Field("gradientTop", &Material::gradientTop)
      .Field("gradientBottom", &Material::gradientBottom);
}

Material Material::Of(const Drawable& drawable) {
  // For any other drawable the cast gives null, and both gradient colors stay at their default.
  const auto* label = dynamic_cast<const Label*>(&drawable);
  return {"", drawable.color, label ? label->gradientTop : Color(), label ? label->gradientBottom : Color()};
}

void Material::ApplyTo(Drawable& drawable) const {
  drawable.color = color;
  if (auto* label = dynamic_cast<Label*>(&drawable)) {
    label->gradientTop = gradientTop;
    label->gradientBottom = gradientBottom;
  }
}

}  // namespace Pelzo::Games
