#pragma once

#include "bonuses/zorb/looks/Material.h"

namespace Pelzo::Games {

/// Switches what its object draws among a list of looks. The first is the default.
class MaterialRotator : public Component {
 public:
  static void Describe(Description<MaterialRotator>& d);

  int CurrentMaterialIndex() const { return currentMaterialIndex; }
  /// It wraps at both ends of the list.
  void SetCurrentMaterialIndex(int index);
  void NextMaterial() { SetCurrentMaterialIndex(currentMaterialIndex + 1); }
  void PreviousMaterial() { SetCurrentMaterialIndex(currentMaterialIndex - 1); }
  void DefaultMaterial() { SetCurrentMaterialIndex(0); }

  // Both take the first that fits, and say whether there was one.
  bool SetMaterial(std::string_view materialName);
  bool SetMaterialUsingPartialName(std::string_view part, bool nameContains = true);

 private:
  bool Select(std::vector<Material>::const_iterator found);

  std::vector<Material> materialList;

  int currentMaterialIndex = 0;
};

}  // namespace Pelzo::Games
