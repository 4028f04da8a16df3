#pragma once

#include "runtime/authoring/Sources.h"

namespace Pelzo {

/// Brings every template and scene of the sources into the plain form that `TreeReader` reads: laid over the templates
/// that it builds on, with each component a map that is tagged with its class.
class TreeExpander {
 public:
  explicit TreeExpander(Sources& sources) : sources(sources) {}

  void ExpandAll();

 private:
  /// Where an object stands: in which asset, and at which path from its root ("" or "/Body/Title").
  struct Place {
    std::string Text() const { return asset + path; }

    std::string asset;
    std::string path;
  };

  void ExpandAsset(ContentNode& asset);
  /// Expands the trees at or within a node.
  void ExpandWithin(ContentNode& node, const std::string& place);
  /// Lays what was `written` over `object`, or over the template that it names.
  void LayOver(ContentNode& object, ContentNode& written, const Place& place);
  ContentNode CopyOfTemplate(const ContentNode& name, const Place& place);
  void LayOverlayOver(ContentNode& object, const ContentNode& name, const Place& place);
  void LayComponentsOver(ContentNode& object, ContentNode& written, const Place& place);
  void LayChildrenOver(ContentNode& object, ContentNode& written, const Place& place);
  /// Lays each entry of a "within" over the objects that its key means, however deep they are.
  void LayDescendantsOver(ContentNode& object, ContentNode& written, const Place& place);
  /// Writes the single fields of a "set", once the object has all its components and children.
  void SetFields(ContentNode& object, ContentNode& written, const Place& place);
  bool Expect(const ContentNode& node, ContentNode::Form form, const Place& place, const std::string& what);

  Sources& sources;
  std::set<const ContentNode*> begun;
  std::set<const ContentNode*> finished;
};

}  // namespace Pelzo
