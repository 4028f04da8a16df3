/*
 * Holds the descriptions of classes and answers lookups by name. A derived class takes over its
 * base's fields and operations as entries of its own, so lookups and copies need only one flat
 * list.
 */
#include "runtime/describe/ClassInfo.h"

#include <algorithm>

#include "runtime/base/TypeName.h"

namespace Pelzo {
namespace {

std::vector<const ClassInfo*>& Registry() {
  // Created at the first call, so a registration during static initialisation finds it ready.
  static std::vector<const ClassInfo*> registry;
  return registry;
}

}  // namespace

ClassInfo::ClassInfo(const std::type_info& type) : type(&type), name(TypeName(type)) {}

const std::vector<const ClassInfo*>& ClassInfo::Registered() { return Registry(); }

bool ClassInfo::Register(const ClassInfo& info) {
  Registry().push_back(&info);
  return true;
}

bool ClassInfo::AnswersTo(std::string_view written) const {
  // "Casino.LoadScreen" answers to "LoadScreen" but not to "Screen", which has no dot before it.
  // The sizes are compared first, as a full match has no character before it to look at.
  return name.ends_with(written) && (name.size() == written.size() || name[name.size() - written.size() - 1] == '.');
}

const FieldInfo* ClassInfo::FindField(std::string_view key) const {
  const auto found = std::ranges::find(fields, key, &FieldInfo::key);
  // Fields that files cannot set have an empty key, so an empty search must not find one.
  return found == fields.end() || key.empty() ? nullptr : &*found;
}

const OperationInfo* ClassInfo::FindOperation(std::string_view operation) const {
  const auto found = std::ranges::find(operations, operation, &OperationInfo::name);
  return found == operations.end() ? nullptr : &*found;
}

void ClassInfo::CopyFields(void* to, const void* from, const CopyMap& map) const {
  for (const FieldInfo& field : fields) field.type->copy(field.locate(to), field.locate(const_cast<void*>(from)), map);
}

void ClassInfo::Inherit(const ClassInfo& base, void* (*upcast)(void*)) {
  // A base's description is complete by now and lives as long as the process.
  for (const FieldInfo& field : base.fields) {
    // The copy keeps the base's key and type, and only the way to the field changes: the base part
    // may lie at another address, so upcast comes first. The lambda refers to the base's own
    // entry, so the base's list must not grow afterwards.
    fields.emplace_back(field).locate = [&field, upcast](void* instance) { return field.locate(upcast(instance)); };
  }
  for (const OperationInfo& operation : base.operations) {
    operations.emplace_back(operation).call = [&operation, upcast](void* instance, const AssetRef<Asset>& argument) {
      operation.call(upcast(instance), argument);
    };
  }
}

}  // namespace Pelzo
