#pragma once

#include "runtime/content/ContentNode.h"

namespace Pelzo {

/// What surrounds an asset while it is read. In the client that is its bundle. In the content build it is the source
/// files, and the linker rewrites each node that it is asked about into the form that bundles hold.
class IContentLinker {
 public:
  virtual ~IContentLinker() = default;

  /// `place` names the enclosing objects and keys: "Popup_Notice/Title: Label.font".
  virtual void Report(const ContentNode& node, const std::string& place, const std::string& message) = 0;

  /// These two throw a `ContentError` for what isn't there. An asset whose own mistakes were reported gives none.
  /// `depth` is for `NodeReader::ReadWhole`.
  virtual AssetRef<Asset> LinkAsset(ContentNode& name, int depth) = 0;
  virtual Blob LinkBlob(ContentNode& recipe) = 0;
  virtual void LinkObjectPath(ContentNode&) {}

  /// Whether components that are `IChecked` get their say.
  virtual bool RunsChecks() const { return false; }
};

}  // namespace Pelzo
