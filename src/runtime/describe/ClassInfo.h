#pragma once

#include <functional>
#include <memory>
#include <span>
#include <string>
#include <typeinfo>
#include <vector>

#include "runtime/describe/Asset.h"

namespace Pelzo {

class Component;
class CopyMap;
class ValueReader;

/// What can be done with a field of one C++ type. `FieldCodec` is the typed form of this.
struct FieldType {
  void (*read)(void* field, ValueReader& reader);
  void (*copy)(void* to, const void* from, const CopyMap& map);
  /// How many numbers a clip writes to the field, or 0 when clips cannot write it.
  int channels = 0;
  void (*animate)(void* field, const float* values) = nullptr;
  /// The field is nothing but that many floats, so a clip may write some of them and leave the rest.
  bool isFloats = false;
};

struct FieldInfo {
  std::string key;  ///< Empty for a field that copies keep but files cannot set.
  bool required;
  const FieldType* type;
  std::function<void*(void* instance)> locate;
};

struct OperationInfo {
  std::string name;
  /// Null for an operation that takes no argument.
  bool (*accepts)(Asset& argument);
  std::function<void(void* instance, const AssetRef<Asset>& argument)> call;
};

/// All that a class's `Describe` said, for loading, copying, clips and checks. An `instance` is the address of an
/// object of exactly this class, as `dynamic_cast<void*>` gives it.
class ClassInfo {
 public:
  explicit ClassInfo(const std::type_info& type);

  /// The component and asset classes that files may name.
  static const std::vector<const ClassInfo*>& Registered();
  static bool Register(const ClassInfo& info);

  /// Whether a file means this class by `written`: the whole name, or its end behind any dot.
  bool AnswersTo(std::string_view written) const;
  const FieldInfo* FindField(std::string_view key) const;
  const OperationInfo* FindOperation(std::string_view operation) const;
  void CopyFields(void* to, const void* from, const CopyMap& map) const;
  void Inherit(const ClassInfo& base, void* (*upcast)(void* instance));

  const std::type_info* type;
  std::string name;  ///< With its namespace: "Casino.LoadScreen".
  std::vector<FieldInfo> fields;
  std::vector<OperationInfo> operations;
  /// At most one of these is set; a record or an abstract class has neither.
  std::unique_ptr<Component> (*createComponent)() = nullptr;
  AssetRef<Asset> (*createAsset)() = nullptr;
};

}  // namespace Pelzo
