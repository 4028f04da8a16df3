#pragma once

#include "runtime/content/NodeReader.h"

namespace Pelzo {

/// Reads a template or scene. All objects and components come first and their fields second, so that a field may refer
/// to any of them.
class TreeReader {
 public:
  static constexpr auto TemplateTag = "Template";
  static constexpr auto SceneTag = "Scene";

  static bool Reads(const ContentNode& node) { return node.tag == TemplateTag || node.tag == SceneTag; }
  static AssetRef<Asset> Read(NodeReader& tree, const std::string& name);

 private:
  struct Unread {
    Component* component;
    NodeReader reader;
  };

  void ReadObject(NodeReader& reader, Object& object);
  void AddComponents(NodeReader& list, const std::string& place, Object& object);
  void AddChildren(NodeReader& map, const std::string& place, Object& object);
  void ReadComponents(bool check);

  std::vector<Unread> unread;
  /// False when a component could not be made, which would make checks of the tree complain of its absence.
  bool complete = true;
};

}  // namespace Pelzo
