#pragma once

#include <list>

#include "runtime/content/NodeReader.h"

namespace Pelzo {

/// Reads a template or scene. All objects and components come first and their fields second, so that a field may refer
/// to any of them.
class TreeReader {
 public:
  static constexpr auto TemplateTag = "Template";
  static constexpr auto SceneTag = "Scene";
  /// A template that is only built on. What it says of objects is checked there, so it may name some outside itself.
  static constexpr auto FragmentTag = "Fragment";

  static bool Reads(const ContentNode& node) {
    return node.tag == TemplateTag || node.tag == SceneTag || node.tag == FragmentTag;
  }
  /// Whether an object has this key beside its components and children, as it has "at".
  static bool IsSetting(std::string_view key);
  static AssetRef<Asset> Read(NodeReader& tree, const std::string& name);

 private:
  friend class NodeReader;

  struct Unread {
    Component* component;
    NodeReader reader;
  };

  void ReadObject(NodeReader& reader, Object& object);
  void AddComponents(NodeReader& list, const std::string& place, Object& object);
  void AddChildren(NodeReader& map, const std::string& place, Object& object);
  /// A component that stands in a field of another gets a child of its own, where no reference meets it by chance.
  /// Its own references count from the object that it was written in.
  Component& AddInPlace(const NodeReader& fields);
  void ReadComponents(bool check);

  /// It grows while it is read, by the components in place.
  std::list<Unread> unread;
  bool isFragment = false;
  /// False when a component could not be made, which would make checks of the tree complain of its absence.
  bool complete = true;
};

}  // namespace Pelzo
