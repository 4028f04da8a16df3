#pragma once

#include <optional>

#include "bonuses/zorb/looks/Material.h"

namespace Pelzo::Games {

/// Lets an object's look be changed for a while: it keeps the look that the object shares with its kind, and puts that
/// back on cleaning.
class PelzoSharedMaterialManager : public Component {
 public:
  static void Describe(Description<PelzoSharedMaterialManager>& d);

  void CreateMaterialInstance() { CreateMaterialInstance(Owner()); }
  /// Gives the object a manager, unless it has one.
  static void CreateMaterialInstance(Object& objectToCreateOn);
  /// Makes the present look the one to go back to. False for an object without a manager or a picture.
  static bool UpdateSharedMaterialsRef(const Object& objectToUpdate);
  static void CleanMaterialInstances(const Object& objectToClean, bool cleanInstancesInChildren);

 private:
  void CleanMaterialInstance();

  std::optional<Material> sharedMaterial;
};

}  // namespace Pelzo::Games
