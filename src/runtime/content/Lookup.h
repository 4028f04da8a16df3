#pragma once

#include "runtime/content/ContentNode.h"
#include "runtime/core/Object.h"

namespace Pelzo {

// What the names in a content file mean. Each throws a `ContentError` that tells the author the nearest valid name.

const ClassInfo& LookUpComponentClass(std::string_view written);
const ClassInfo& LookUpAssetClass(std::string_view written);
/// The class of an asset that stands untagged in a field of this type.
const ClassInfo& LookUpAssetClass(const std::type_info& fieldType);

/// A path from `from`, from the root ("/"), or from the nearest object that bears the path's first name.
Object& LookUpObject(Object* from, std::string_view path);
/// An object's path, and behind it perhaps ":Class" or ":Class#2". Exactly one component there must fit.
Component& LookUpComponent(Object* from, std::string_view written, const ValueReader::Wanted<Component>& wanted);

/// The same two for a path with a "*": all that it fits, in child order and at least one. Never `from` itself.
std::vector<Object*> LookUpObjects(Object* from, std::string_view pattern);
std::vector<Component*> LookUpComponents(Object* from, std::string_view pattern,
                                         const ValueReader::Wanted<Component>& wanted);

inline bool IsPattern(std::string_view written) { return written.find('*') != written.npos; }
/// The "*" of a pattern stands for any letters, or none. Without one it fits only its equal.
bool FitsPattern(std::string_view name, std::string_view pattern);

/// The name of the child that carries a component which was written in place. No pattern fits it.
std::string NameInPlace(const ClassInfo& component);
/// Makes a map of fields of a bare value or list, which is short for the first field of the class.
void SpellOutFirstField(ContentNode& fields, const ClassInfo& component);

/// One of several components of a class: "Label#2". Plain "Label" has no number.
struct NumberedClass {
  explicit NumberedClass(std::string_view written);
  /// What stands behind the colon of "Path:Label#2". Without a colon the name is empty.
  static NumberedClass Behind(std::string_view path);

  /// Of the components that bear the name, the one with the number, or all where none is given.
  template <class T>
  std::vector<T*> Among(const std::vector<T*>& named) const {
    if (!number) return named;
    return *number <= std::ssize(named) ? std::vector{named[*number - 1]} : std::vector<T*>();
  }

  std::string name;
  std::optional<int> number;
};

inline std::string_view PathBeforeClass(std::string_view written) { return written.substr(0, written.rfind(':')); }

}  // namespace Pelzo
