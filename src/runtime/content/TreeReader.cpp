#include "runtime/content/TreeReader.h"

#include "runtime/content/IChecked.h"
#include "runtime/content/Lookup.h"
#include "runtime/content/TemplateAsset.h"

namespace Pelzo {

/// All that is kept of a fragment, so that no field can take it for a template.
struct Fragment : Asset {};

namespace {

using Form = ValueReader::Form;

constexpr std::string_view WhereThingsStand =
    R"( Components stand under "components", children under "children", and other assets need a tag such as !Clip.)";

void ReadActive(Object& object, ValueReader& value) { object.SetActive(value.ReadBool().value_or(true)); }

void ReadPosition(Object& object, ValueReader& value) { ReadField(object.GetTransform().position, value); }

void ReadRotation(Object& object, ValueReader& value) {
  Vec3& rotation = object.GetTransform().rotation;
  if (value.GetForm() == Form::List) {
    ReadField(rotation, value);
  } else {
    ReadField(rotation.z, value);
  }
}

void ReadScale(Object& object, ValueReader& value) {
  Vec3& scale = object.GetTransform().scale;
  if (value.GetForm() == Form::List) return ReadField(scale, value);
  scale = Vec3(value.ReadNumber().value_or(1));
}

void ReadLayer(Object& object, ValueReader& value) { ReadField(object.layer, value); }

struct Setting {
  std::string_view key;
  void (*read)(Object&, ValueReader&);
};

constexpr Setting Settings[] = {
    {"active", ReadActive}, {"at", ReadPosition}, {"rotation", ReadRotation},
    {"scale", ReadScale},   {"layer", ReadLayer},
};

void ReadSetting(const std::string& key, Object& object, ValueReader& value) {
  const auto setting = std::ranges::find(Settings, key, &Setting::key);
  if (setting != std::end(Settings)) return setting->read(object, value);
  std::vector<std::string> keys{"components", "children", "rect", "set", "template", "overlays", "within"};
  for (const Setting& each : Settings) keys.emplace_back(each.key);
  const bool mayBeMisplaced = value.GetForm() == Form::Map;
  value.Fail(fmt::format("An object has no key \"{}\".{}{}", key, DidYouMean(key, keys),
                         mayBeMisplaced ? WhereThingsStand : ""));
}

}  // namespace

bool TreeReader::IsSetting(std::string_view key) { return std::ranges::count(Settings, key, &Setting::key) > 0; }

AssetRef<Asset> TreeReader::Read(NodeReader& tree, const std::string& name) {
  const AssetRef<TemplateAsset> asset =
      tree.node.tag == SceneTag ? std::make_shared<SceneAsset>(name) : std::make_shared<TemplateAsset>(name);
  TreeReader reader;
  reader.isFragment = tree.node.tag == FragmentTag;
  reader.ReadObject(tree, asset->root);
  reader.ReadComponents(tree.reading.linker.RunsChecks() && reader.complete && !reader.isFragment);
  if (!reader.isFragment) return asset;
  const auto fragment = std::make_shared<Fragment>();
  fragment->SetName(name);
  return fragment;
}

void TreeReader::ReadObject(NodeReader& reader, Object& object) {
  if (!reader.Expect(reader.GetForm() == Form::Map, "an object, as a map")) return;
  for (ContentNode& entry : reader.node.children) {
    NodeReader value(entry, reader.reading, reader.place + ": " + entry.key, {this, &object});
    if (entry.key == "components") {
      AddComponents(value, reader.place, object);
    } else if (entry.key == "children") {
      AddChildren(value, reader.place, object);
    } else {
      ReadSetting(entry.key, object, value);
    }
  }
}

void TreeReader::AddComponents(NodeReader& list, const std::string& place, Object& object) {
  for (ContentNode& item : list.node.children) {
    NodeReader reader(item, list.reading, place + ": " + item.tag, {this, &object});
    Component* added = reader.Attempt([&] { return &object.Add(LookUpComponentClass(item.tag).createComponent()); });
    if (added) unread.push_back({added, reader});
    complete = complete && added;
  }
}

void TreeReader::AddChildren(NodeReader& map, const std::string& place, Object& object) {
  for (ContentNode& entry : map.node.children) {
    Object& child = object.Adopt(std::make_unique<Object>(entry.key));
    NodeReader reader(entry, map.reading, place + "/" + entry.key, {this, &child});
    if (entry.key.find('/') != std::string::npos)
      reader.Fail(R"(An object's name has no "/". Nest it under "children".)");
    ReadObject(reader, child);
  }
}

Component& TreeReader::AddInPlace(const NodeReader& fields) {
  const ClassInfo& info = LookUpComponentClass(fields.node.key);
  SpellOutFirstField(fields.node, info);
  Object& carrier = fields.home.object->Adopt(std::make_unique<Object>(NameInPlace(info)));
  return *unread.emplace_back(&carrier.Add(info.createComponent()), fields).component;
}

void TreeReader::ReadComponents(bool check) {
  std::vector<std::pair<IChecked*, NodeReader*>> sound;
  for (auto& [component, reader] : unread) {
    const int faultsBefore = reader.reading.faults;
    reader.ReadFields(component->Class(), dynamic_cast<void*>(component), "enabled");
    if (ContentNode* enabled = reader.node.Find("enabled")) {
      component->SetEnabled(reader.Entry(*enabled).ReadBool().value_or(true));
    }
    auto* checked = check ? dynamic_cast<IChecked*>(component) : nullptr;
    if (checked && reader.reading.faults == faultsBefore) sound.emplace_back(checked, &reader);
  }
  for (const auto& [checked, reader] : sound) {
    reader->Attempt([&] { checked->Check([&](const std::string& message) { reader->Fail(message); }); });
  }
}

}  // namespace Pelzo
