/*
 * Reads the game server's reply into an `AssetMap` and builds the request that asks for it.
 * Members of an unexpected type are left absent or empty. The mappings are taken all or none, and
 * `AssetMapLoader` treats an empty list as a failed map.
 */
#include "host/content/AssetMap.h"

#include "host/content/BundleCache.h"
#include "host/network/messages/ClientData.h"
#include "host/network/messages/ServerCommands.h"
#include "runtime/core/Screen.h"

namespace Pelzo {
namespace {

/// A value of another kind counts as absent here, where the tree's own readers would convert it.
std::optional<std::string> OnlyText(const INetworkData& value) {
  return value.GetDataType() == DataType::String ? std::optional(value.Text()) : std::nullopt;
}

std::vector<AssetMap::AssetMapping> ParseMappings(const INetworkData& map) {
  if (map.GetDataType() != DataType::ObjectArray) return {};
  std::vector<AssetMap::AssetMapping> mappings;
  for (const INetworkData& entry : map) {
    const auto location = OnlyText(entry["location"]), fileName = OnlyText(entry["fileName"]);
    // Location and file name are both required, while a missing hash does not reject the entry.
    if (!location || !fileName || !BundleCache::IsPlainName(*fileName)) return {};
    const AssetMap::AssetMapping mapping{*location, *fileName, Digest::Parse(OnlyText(entry["hash"]).value_or(""))};
    // A repeated address overwrites the earlier mapping in its place. The loader waits until it
    // has as many finished addresses as there are mappings, so a duplicate left in the list would
    // keep it waiting for ever.
    const auto earlier = std::ranges::find(mappings, mapping.Url(), &AssetMap::AssetMapping::Url);
    (earlier != mappings.end() ? *earlier : mappings.emplace_back()) = mapping;
  }
  return mappings;
}

}  // namespace

AssetMap AssetMap::Parse(const INetworkData& content) {
  AssetMap map{.timestamp = OnlyText(content["assetMapTimestamp"]), .assetMappings = ParseMappings(content["map"])};
  if (const INetworkData names = content["clearBundles"]; names.GetDataType() == DataType::StringArray) {
    map.clearBundles = names.List<std::string>();
  }
  return map;
}

ServerRequest AssetMapRequest(const std::string& lastAssetMapTimestamp) {
  const Screen& screen = Screen::Instance();
  return {ServerCommands::GetAssetMap,
          {ClientData::Platform(), ClientData::BuildVersion(), ClientData::BuildNumber(),
           StringData("lastAssetMapTimestamp", lastAssetMapTimestamp),
           ObjectData("screenResolution",
                      {IntData("width", static_cast<int>(screen.size.x)),
                       IntData("height", static_cast<int>(screen.size.y)), FloatData("dpi", screen.dpi)})}};
}

}  // namespace Pelzo
