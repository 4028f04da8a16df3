#pragma once

#include "runtime/core/Object.h"

namespace Pelzo {

// What the names in a content file mean. Each throws a `ContentError` that tells the author the nearest valid name.

const ClassInfo& LookUpComponentClass(std::string_view written);
const ClassInfo& LookUpAssetClass(std::string_view written);
/// The class of an asset that stands untagged in a field of this type.
const ClassInfo& LookUpAssetClass(const std::type_info& fieldType);

/// A path from `from`, from the root ("/"), or from the nearest object that bears the path's first name.
Object& LookUpObject(Object* from, std::string_view path);
/// An object's path, and behind it perhaps ":Class" or ":Class#2".
Component& LookUpComponent(Object* from, std::string_view written, const ValueReader::Wanted<Component>& wanted);

/// One of several components of a class: "Label#2". Plain "Label" has no number.
struct NumberedClass {
  explicit NumberedClass(std::string_view written);

  std::string name;
  std::optional<int> number;
};

}  // namespace Pelzo
