/*
 * Finds objects in an expanded tree by name, path or pattern, and writes single fields into them.
 * A key is split into a target and a field; the path of the target picks the objects, and its
 * class, if written, narrows their components. The field goes into the object itself when it is
 * one of an object's own settings, or else into the one component that can be singled out.
 */
#include "runtime/authoring/SingleFields.h"

#include <fmt/ranges.h>

#include "runtime/base/Text.h"
#include "runtime/content/ContentError.h"
#include "runtime/content/Lookup.h"
#include "runtime/content/TreeReader.h"

namespace Pelzo {
namespace {

using Nodes = std::vector<ContentNode*>;

Nodes EntriesOf(ContentNode& object, std::string_view section) {
  Nodes entries;
  if (ContentNode* found = object.Find(section)) {
    for (ContentNode& entry : found->children) entries.push_back(&entry);
  }
  return entries;
}

/// The children with this name, or else the objects further down that have it.
Nodes NamedBelow(ContentNode& object, const std::string& name) {
  std::vector<std::string> names;
  // Searches level by level and stops at the first one with a match, so a near object hides those
  // of the same name further down. Several matches on that level are an error for a plain name,
  // but all are taken for a pattern.
  for (Nodes level = EntriesOf(object, "children"), found; !level.empty();) {
    Nodes deeper;
    for (ContentNode* each : level) {
      if (FitsPattern(names.emplace_back(each->key), name)) found.push_back(each);
      std::ranges::copy(EntriesOf(*each, "children"), back_inserter(deeper));
    }
    if (found.size() > 1 && !IsPattern(name)) {
      throw ContentError("{} objects below \"{}\" are named \"{}\". Write a path.", found.size(), object.key, name);
    }
    if (!found.empty()) return found;
    level = std::move(deeper);
  }
  throw ContentError("Nothing below \"{}\" is named \"{}\".{}", object.key, name, DidYouMean(name, names));
}

// Without a class this gives all components, perhaps none. With one, it keeps those of the class,
// lets the picked number choose among them, and throws when nothing is left.
Nodes ComponentsOfClass(ContentNode& object, const NumberedClass& picked) {
  Nodes components = EntriesOf(object, "components");
  if (picked.name.empty()) return components;
  const std::string& className = LookUpComponentClass(picked.name).name;
  std::erase_if(components, [&](const ContentNode* each) { return each->tag != className; });
  components = picked.Among(components);
  if (components.empty()) throw ContentError("\"{}\" has no such {}.", object.key, picked.name);
  return components;
}

/// Tells the "size" of a rectangle from that of a label, and passes over a rectangle's "enabled".
bool SuitsShape(const ContentNode& component, const ContentNode& entry) {
  const FieldInfo* field = LookUpComponentClass(component.tag).FindField(entry.key);
  // Only "enabled" gets here without a field, because ComponentFor passes over components that
  // lack any other key.
  if (!field) return component.tag != "UiRect";
  // A field of several channels suits a list, and any other field suits what is not a list: 24
  // does not suit a size of two channels.
  return (field->type->channels > 1) == (entry.form == ContentNode::Form::List);
}

ContentNode& ComponentFor(const ContentNode& entry, ContentNode& object, const NumberedClass& picked) {
  Nodes holders, suited;
  std::vector<std::string> keys, classes;
  for (ContentNode* component : ComponentsOfClass(object, picked)) {
    const ClassInfo& info = LookUpComponentClass(component->tag);
    for (const FieldInfo& field : info.fields) keys.push_back(field.key);
    if (entry.key != "enabled" && !info.FindField(entry.key)) continue;
    holders.push_back(component);
    classes.push_back(component->tag);
    if (SuitsShape(*component, entry)) suited.push_back(component);
  }
  // A sole holder is taken whatever the shape of the value. The shape only decides between
  // several.
  if (holders.size() == 1) return *holders.front();
  if (suited.size() == 1) return *suited.front();
  if (!holders.empty()) {
    throw ContentError("{} of \"{}\" each have a field \"{}\". Write which, as in \"Path:{}{}.{}\".",
                       fmt::join(classes, " and "), object.key, entry.key, classes[0],
                       std::ranges::count(classes, classes[0]) > 1 ? "#1" : "", entry.key);
  }
  std::erase(keys, "");
  throw ContentError("No component of \"{}\" has a field \"{}\".{}", object.key, entry.key,
                     DidYouMean(entry.key, keys));
}

}  // namespace

Nodes ObjectsAt(ContentNode& object, std::string_view path) {
  Nodes reached{&object};
  for (const std::string& name : Split(path, '/')) {
    // Empty parts and "." stay at the same objects, so an empty path means the object itself, and
    // a leading "/" changes nothing.
    if (name.empty() || name == ".") continue;
    Nodes next;
    for (ContentNode* each : reached) std::ranges::copy(NamedBelow(*each, name), back_inserter(next));
    reached = std::move(next);
  }
  return reached;
}

// Compares addresses and not names, so the node must be one of this very tree. An empty result
// means that it is not below the object, which is also the answer for the object itself.
std::string PathDownTo(const ContentNode& below, ContentNode& object) {
  for (ContentNode* child : EntriesOf(object, "children")) {
    const std::string rest = PathDownTo(below, *child);
    // The path is put together on the way back: the hit gives "/Title", and its parent makes that
    // "/Body/Title".
    if (child == &below || !rest.empty()) return "/" + child->key + rest;
  }
  return "";
}

void SetSingleField(ContentNode& object, ContentNode entry) {
  // The last dot divides, so names in the path may have dots themselves: "Body/v1.2.size" gives
  // "Body/v1.2" and "size".
  const std::size_t dot = entry.key.rfind('.');
  const std::string target = dot == entry.key.npos ? "" : entry.key.substr(0, dot);
  if (dot != entry.key.npos) entry.key.erase(0, dot + 1);

  const auto picked = NumberedClass::Behind(target);
  // A written class always means a component, even when the key is also a setting of objects.
  const bool isOfObject = picked.name.empty() && TreeReader::IsSetting(entry.key);
  for (ContentNode* each : ObjectsAt(object, PathBeforeClass(target))) {
    (isOfObject ? *each : ComponentFor(entry, *each, picked)).Put(entry);
  }
}

}  // namespace Pelzo
