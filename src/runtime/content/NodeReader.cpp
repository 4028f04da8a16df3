#include "runtime/content/NodeReader.h"

#include <fmt/ranges.h>

#include "runtime/base/Text.h"
#include "runtime/base/TypeName.h"
#include "runtime/content/IChecked.h"
#include "runtime/content/Lookup.h"
#include "runtime/content/TreeReader.h"

namespace Pelzo {
namespace {

std::string Found(const ContentNode& node) {
  if (node.form == ContentNode::Form::Scalar) return '"' + node.text + '"';
  if (node.form == ContentNode::Form::Empty) return "nothing";
  return node.form == ContentNode::Form::List ? "a list" : "a map";
}

std::vector<std::string> KeysOf(const ClassInfo& info, std::string_view ownKey) {
  std::vector<std::string> keys;
  for (const FieldInfo& field : info.fields) keys.push_back(field.key);
  keys.emplace_back(ownKey);
  std::erase(keys, "");
  return keys;
}

}  // namespace

AssetRef<Asset> NodeReader::ReadWhole(ContentNode& node, IContentLinker& linker, int depth) {
  Reading reading{linker, depth};
  return NodeReader(node, reading, node.key, {}).ReadAssetInPlace(typeid(Asset), "");
}

void NodeReader::Fail(const std::string& message) {
  ++reading.faults;
  reading.linker.Report(node, place, message);
}

bool NodeReader::Expect(bool holds, std::string_view what) {
  if (!holds) Fail(fmt::format("Expected {}, but found {}.", what, Found(node)));
  return holds;
}

NodeReader NodeReader::Entry(ContentNode& entry) const { return {entry, reading, place + "." + entry.key, home}; }

std::optional<bool> NodeReader::ReadBool() {
  if (!Expect(node.text == "true" || node.text == "false", "true or false")) return std::nullopt;
  return node.text == "true";
}

template <class Number>
std::optional<Number> NodeReader::ReadDigits(std::string_view what) {
  const auto number = ParseNumber<Number>(node.text);
  Expect(number.has_value(), what);
  return number;
}

std::optional<std::int64_t> NodeReader::ReadInteger() { return ReadDigits<std::int64_t>("a whole number"); }

std::optional<double> NodeReader::ReadNumber() { return ReadDigits<double>("a number"); }

std::optional<std::string> NodeReader::ReadText() {
  if (!Expect(node.form == Form::Scalar, "a text (in quotes, if it begins with a sign)")) return std::nullopt;
  return node.text;
}

std::optional<std::size_t> NodeReader::ReadChoice(std::span<const std::string_view> names) {
  const auto found = std::ranges::find(names, node.text);
  if (found != names.end()) return found - names.begin();
  Fail(fmt::format("Expected one of {}, but found {}.{}", fmt::join(names, ", "), Found(node),
                   DidYouMean(node.text, {names.begin(), names.end()}, true)));
  return std::nullopt;
}

Blob NodeReader::ReadBlob() {
  if (node.form == Form::Empty) return {};
  return Attempt([&] { return reading.linker.LinkBlob(node); });
}

void NodeReader::ReadList(const std::function<void(ValueReader&)>& readItem) {
  const bool isLonePattern = node.form == Form::Scalar && IsPattern(node.text);
  if (!Expect(isLonePattern || node.form == Form::List || node.form == Form::Empty, "a list")) return;
  const std::span<ContentNode> items = isLonePattern ? std::span(&node, 1) : std::span(node.children);
  for (std::size_t i = 0; i < items.size(); ++i) {
    Matches ofItem;
    NodeReader item(items[i], reading, fmt::format("{}[{}]", place, i), home);
    item.matches = &ofItem;
    for (; ofItem.taken < ofItem.count; ++ofItem.taken) readItem(item);
  }
}

void NodeReader::ReadMap(const std::function<void(const std::string&, ValueReader&)>& readEntry) {
  if (!Expect(node.form == Form::Map || node.form == Form::Empty, "a map")) return;
  for (ContentNode& entry : node.children) {
    NodeReader value = Entry(entry);
    readEntry(entry.key, value);
  }
}

void NodeReader::ReadFields(const ClassInfo& info, void* record, std::string_view ownKey) {
  if (!Expect(node.form == Form::Map || node.form == Form::Empty, "a map with the fields of " + info.name)) return;
  for (ContentNode& entry : node.children) {
    NodeReader value = Entry(entry);
    if (const FieldInfo* field = info.FindField(entry.key)) {
      value.Attempt([&] { field->type->read(field->locate(record), value); });
    } else if (ownKey.empty() || entry.key != ownKey) {
      value.Fail(
          fmt::format("{} has no field \"{}\".{}", info.name, entry.key, DidYouMean(entry.key, KeysOf(info, ownKey))));
    }
  }
  for (const FieldInfo& field : info.fields) {
    if (!field.required || IsInFragment()) continue;
    const ContentNode* given = node.Find(field.key);
    if (!given || given->form == Form::Empty) Fail(fmt::format("{} needs the field \"{}\".", info.name, field.key));
  }
}

bool NodeReader::IsInFragment() const { return home.tree && home.tree->isFragment; }

bool NodeReader::ReadPath(std::string_view what) {
  if (node.form == Form::Empty || !Expect(node.form == Form::Scalar, what)) return false;
  reading.linker.LinkObjectPath(node);
  return !IsInFragment();
}

template <class T>
T* NodeReader::NextMatch(const std::vector<T*>& all) {
  if (!matches) throw ContentError("Expected one name. A pattern such as \"{}\" can stand only in a list.", node.text);
  if (all.empty()) return nullptr;
  matches->count = all.size();
  return all.at(matches->taken);
}

Object* NodeReader::ReadObject() {
  if (!ReadPath("the name or path of an object")) return nullptr;
  return Attempt([&] {
    if (IsPattern(node.text)) return NextMatch(LookUpObjects(home.object, node.text));
    return &LookUpObject(home.object, node.text);
  });
}

Component* NodeReader::ReadComponent(const Wanted<Component>& wanted) {
  if (node.form == Form::Map && node.children.size() == 1) return Attempt([&] { return ReadComponentInPlace(wanted); });
  if (!ReadPath("the name or path of an object, or one component in place, as in \"{ Class: { field: 1 } }\"")) {
    return nullptr;
  }
  return Attempt([&] {
    if (IsPattern(node.text)) return NextMatch(LookUpComponents(home.object, node.text, wanted));
    return &LookUpComponent(home.object, node.text, wanted);
  });
}

Component* NodeReader::ReadComponentInPlace(const Wanted<Component>& wanted) {
  if (!home.tree) throw ContentError("Only a component can hold another in place.");
  Component& added = home.tree->AddInPlace(Entry(node.children.front()));
  if (wanted.fits(added)) return &added;
  throw ContentError("Expected a {}, which a {} is not.", TypeName(wanted.type), added.Class().name);
}

AssetRef<Asset> NodeReader::ReadAsset(const Wanted<Asset>& wanted) {
  if (node.form == Form::Empty || !Expect(node.form != Form::List, "an asset or its name")) return nullptr;
  const AssetRef<Asset> asset = node.form == Form::Scalar ? ReadNamedAsset() : ReadAssetInPlace(wanted.type, "name");
  if (!asset || wanted.fits(*asset)) return asset;
  Fail(fmt::format("Expected a {}, but \"{}\" is a {}.", TypeName(wanted.type), asset->Name(),
                   TypeName(typeid(*asset))));
  return nullptr;
}

AssetRef<Asset> NodeReader::ReadNamedAsset() {
  // The client keeps no failure, so a chain of assets that each name a faulty one twice would double its work each
  // time.
  if (reading.faults > 0 && !reading.linker.RunsChecks()) return nullptr;
  const AssetRef<Asset> asset = Attempt([&] { return reading.linker.LinkAsset(node, reading.depth); });
  // What builds on a faulty asset is faulty too, though the mistake is told only where it stands.
  if (!asset) ++reading.faults;
  return asset;
}

AssetRef<Asset> NodeReader::ReadAssetInPlace(const std::type_info& fieldType, std::string_view nameKey) {
  const int faultsBefore = reading.faults;
  ++reading.depth;
  const AssetRef<Asset> asset = Attempt([&] {
    if (reading.depth > LongestChain) throw ContentError("This ends a chain of more than {} assets.", LongestChain);
    if (TreeReader::Reads(node)) return TreeReader::Read(*this, node.key);
    return ReadDescribedAsset(node.tag.empty() ? LookUpAssetClass(fieldType) : LookUpAssetClass(node.tag), nameKey);
  });
  --reading.depth;
  if (reading.faults == faultsBefore) Attempt([&] { Finish(*asset); });
  return reading.faults == faultsBefore ? asset : nullptr;
}

void NodeReader::Finish(Asset& asset) {
  asset.Loaded();
  auto* checked = reading.linker.RunsChecks() ? dynamic_cast<IChecked*>(&asset) : nullptr;
  if (checked) checked->Check([this](const std::string& message) { Fail(message); });
}

AssetRef<Asset> NodeReader::ReadDescribedAsset(const ClassInfo& info, std::string_view nameKey) {
  const AssetRef<Asset> asset = info.createAsset();
  const ContentNode* ownName = node.Find(nameKey);
  asset->SetName(ownName ? ownName->text : node.key);
  // An asset is shared by all copies of a tree, so it cannot refer to the objects of one.
  NodeReader(node, reading, place, {}).ReadFields(info, dynamic_cast<void*>(asset.get()), nameKey);
  return asset;
}

}  // namespace Pelzo
