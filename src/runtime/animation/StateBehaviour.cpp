/*
 * Reads the behaviours of a state by class name and hands out copies of them. Each original is
 * kept with its ClassInfo, which creates a copy and fills in its fields. A list entry may be a
 * bare name or a map from names to fields, and both end in Add.
 */
#include "runtime/animation/StateBehaviour.h"

#include <fmt/ranges.h>

namespace Pelzo {

std::vector<AssetRef<StateBehaviour>> StateBehaviours::MakeCopies() const {
  std::vector<AssetRef<StateBehaviour>> copies;
  for (const auto& [info, original] : originals) {
    const AssetRef<Asset> copy = info->createAsset();
    // The casts yield the address of the whole object, whichever base the pointer is held by.
    info->CopyFields(dynamic_cast<void*>(copy.get()), dynamic_cast<void*>(original.get()), {});
    copies.push_back(std::static_pointer_cast<StateBehaviour>(copy));
  }
  return copies;
}

void StateBehaviours::Add(const std::string& className, ValueReader& reader, bool hasFields) {
  std::vector<std::string> others;
  for (const ClassInfo* info : ClassInfo::Registered()) {
    // An instance is made just to ask for its type, and the one whose class answers to the name is
    // kept.
    const AssetRef<Asset> made = info->createAsset ? info->createAsset() : nullptr;
    if (!dynamic_cast<StateBehaviour*>(made.get())) continue;
    if (info->AnswersTo(className)) {
      if (hasFields) reader.ReadRecord(*info, dynamic_cast<void*>(made.get()));
      return originals.push_back({info, made});
    }
    others.push_back(info->name);
  }
  reader.Fail(fmt::format(R"(There is no state behaviour "{}". Use one of {}.)", className, fmt::join(others, ", ")));
}

void FieldCodec<StateBehaviours>::Read(StateBehaviours& field, ValueReader& reader) {
  field = {};
  reader.ReadList([&](ValueReader& entry) {
    if (entry.GetForm() != ValueReader::Form::Map) return field.Add(entry.ReadText().value_or(""), entry, false);
    entry.ReadMap([&](const std::string& className, ValueReader& fields) { field.Add(className, fields, true); });
  });
}

}  // namespace Pelzo
