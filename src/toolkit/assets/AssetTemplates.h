#pragma once

#include "host/content/CasinoAssetBundles.h"
#include "integration/AssetId.h"

// The way from a "bundle/Template" that a server sent to an object on the screen.

namespace Pelzo {

/// Whether the id is one bundle and one template, both of letters, digits, "_", "-" and "." and without "..".
/// Logs an error when it is not.
bool CheckAssetId(const AssetId& id);

/// None, with a logged error, when the id is malformed, the bundle is not loaded, or it has no such template of a `T`.
template <class T = Object>
Template<T> LoadTemplate(const AssetId& id) {
  if (!CheckAssetId(id)) return nullptr;
  return CasinoAssetBundles::LoadTemplateFromBundle<T>(id.BundleId, id.TemplateId);
}

/// A copy of that template under `parent`, or null where `LoadTemplate` gives none.
///
///     if (auto* module = InstantiateTemplate<FooterModule>(message.Asset("data.assetId"), &Owner())) module->Show();
template <class T = Object>
T* InstantiateTemplate(const AssetId& id, Object* parent) {
  const Template<T> found = LoadTemplate<T>(id);
  return found ? &found.Instantiate(parent) : nullptr;
}

}  // namespace Pelzo
