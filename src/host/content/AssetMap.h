#pragma once

#include "host/network/messages/ServerRequest.h"
#include "runtime/content/Digest.h"

namespace Pelzo {

/// The game server's word on which manifests belong to this build of the client.
struct AssetMap {
  struct AssetMapping {
    std::string Url() const { return location + fileName; }

    /// Ends with its own separator.
    std::string location;
    std::string fileName;
    /// Without one the manifest is not cached.
    std::optional<Digest> hash;
  };

  /// In `clearBundles`, it stands for all that is cached.
  static constexpr auto Everything = "*";

  /// Reads the "data" of the reply. One faulty entry leaves no mappings at all; the other two members still count.
  static AssetMap Parse(const INetworkData& content);

  std::optional<std::string> timestamp;
  std::vector<std::string> clearBundles;
  /// In the reply's order, each address once.
  std::vector<AssetMapping> assetMappings;
};

ServerRequest AssetMapRequest(const std::string& lastAssetMapTimestamp);

}  // namespace Pelzo
