#pragma once

#include "runtime/core/Object.h"

namespace Pelzo {

/// A tree of objects that never wakes, kept to be copied. Fields hold it as a `Template<T>`.
class TemplateAsset : public Asset {
 public:
  explicit TemplateAsset(const std::string& name) : root(name) { SetName(name); }

  Object root;
};

/// A tree that `Scenes` loads by name.
class SceneAsset : public TemplateAsset {
 public:
  using TemplateAsset::TemplateAsset;
};

}  // namespace Pelzo
