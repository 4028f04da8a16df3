#pragma once

#include <string>
#include <string_view>

namespace Pelzo {

/// The address of a template in the content, which the server writes as "bundle/Template".
struct AssetId {
  AssetId() = default;
  /// Without a "/" the text names a bundle only. Whatever follows a second "/" is ignored.
  explicit AssetId(std::string_view text);
  AssetId(std::string_view bundle, std::string_view templateName);

  bool IsEmpty() const { return Text.empty(); }
  bool HasTemplate() const { return !TemplateId.empty(); }
  bool operator==(const AssetId&) const = default;

  std::string Text;  ///< The whole id, as it was given.
  std::string BundleId;
  std::string TemplateId;
};

}  // namespace Pelzo
