/*
 * Keeps a copy of an object's look while that is changed, and applies it again on cleaning. The
 * copy is optional, and its presence is the whole state: creating fills it, updating replaces it,
 * and cleaning applies and drops it. The entry points are static and find the manager on the
 * object that they are given.
 */
#include "bonuses/zorb/looks/PelzoSharedMaterialManager.h"

#include "runtime/Runtime.h"

namespace Pelzo::Games {

PELZO_REGISTER(PelzoSharedMaterialManager);

void PelzoSharedMaterialManager::Describe(Description<PelzoSharedMaterialManager>& d) {
  d.Operation("CreateMaterialInstance", &PelzoSharedMaterialManager::CreateMaterialInstance);
}

void PelzoSharedMaterialManager::CreateMaterialInstance(Object& objectToCreateOn) {
  const auto* drawable = objectToCreateOn.Find<Drawable>();
  if (!drawable) {
    return Log::Warning("Renderer could not be found, PelzoSharredMaterialManager requires a renderer to function.");
  }
  auto* manager = objectToCreateOn.Find<PelzoSharedMaterialManager>();
  if (!manager) manager = &objectToCreateOn.Add<PelzoSharedMaterialManager>();
  // Only an empty slot is filled, so a second call after the tint has changed still goes back to
  // the first look.
  if (!manager->sharedMaterial) manager->sharedMaterial = Material::Of(*drawable);
}

bool PelzoSharedMaterialManager::UpdateSharedMaterialsRef(const Object& objectToUpdate) {
  auto* manager = objectToUpdate.Find<PelzoSharedMaterialManager>();
  const auto* drawable = objectToUpdate.Find<Drawable>();
  if (!manager || !drawable) return false;
  if (manager->sharedMaterial) manager->sharedMaterial = Material::Of(*drawable);
  return true;
}

void PelzoSharedMaterialManager::CleanMaterialInstances(const Object& objectToClean, bool cleanInstancesInChildren) {
  if (auto* manager = objectToClean.Find<PelzoSharedMaterialManager>()) manager->CleanMaterialInstance();
  if (!cleanInstancesInChildren) return;
  // Children are visited even if this object has no manager of its own.
  for (const auto& child : objectToClean.Children()) CleanMaterialInstances(*child, true);
}

void PelzoSharedMaterialManager::CleanMaterialInstance() {
  auto* drawable = Owner().Find<Drawable>();
  if (drawable && sharedMaterial) sharedMaterial->ApplyTo(*drawable);
  // Once dropped, a repeated cleaning changes nothing, and the next CreateMaterialInstance copies
  // the look afresh.
  sharedMaterial.reset();
}

}  // namespace Pelzo::Games
