/*
 * Puts one look out of a list onto the drawable of its owner. Stepping, the default and both
 * searches all end in SetCurrentMaterialIndex, which does the wrapping and the painting. A search
 * that finds nothing leaves both the index and the picture as they were.
 */
#include "bonuses/zorb/looks/MaterialRotator.h"

#include "bonuses/zorb/looks/PelzoSharedMaterialManager.h"
#include "runtime/core/Object.h"

namespace Pelzo::Games {

PELZO_REGISTER(MaterialRotator);

void MaterialRotator::Describe(Description<MaterialRotator>& d) {
  d.Field("materialList", &MaterialRotator::materialList, Required)
      .Operation("NextMaterial", &MaterialRotator::NextMaterial)
      .Operation("PreviousMaterial", &MaterialRotator::PreviousMaterial)
      .Operation("DefaultMaterial", &MaterialRotator::DefaultMaterial);
}

void MaterialRotator::SetCurrentMaterialIndex(int index) {
  const int count = static_cast<int>(materialList.size());
  if (count == 0) return;
  // A look kept for restoring is put back and forgotten first; done after ApplyTo, this would
  // paint over the new choice.
  PelzoSharedMaterialManager::CleanMaterialInstances(Owner(), false);
  // The remainder of a negative number is negative in C++, hence the added count: of 3 looks, -1
  // gives -1 + 3 = 2, and 3 gives 0.
  currentMaterialIndex = (index % count + count) % count;
  if (auto* drawable = Owner().Find<Drawable>()) materialList[currentMaterialIndex].ApplyTo(*drawable);
}

bool MaterialRotator::SetMaterial(std::string_view materialName) {
  return Select(std::ranges::find(materialList, materialName, &Material::name));
}

bool MaterialRotator::SetMaterialUsingPartialName(std::string_view part, bool nameContains) {
  return Select(std::ranges::find_if(materialList, [&](const Material& material) {
    return (material.name.find(part) != std::string::npos) == nameContains;
  }));
}

bool MaterialRotator::Select(std::vector<Material>::const_iterator found) {
  if (found == materialList.end()) return false;
  SetCurrentMaterialIndex(static_cast<int>(found - materialList.cbegin()));
  return true;
}

}  // namespace Pelzo::Games
