#pragma once

#include "integration/IMediaContainer.h"

namespace Pelzo {

/// The plain media container that the host, the cabinet and the games all make.
class MediaContainer : public IMediaContainer {
 public:
  MediaContainer(std::string name, MediaContainerType type, AssetRef<Asset> asset)
      : name(std::move(name)), type(type), asset(std::move(asset)) {}

  const std::string& MediaName() const override { return name; }
  MediaContainerType MediaType() const override { return type; }
  const AssetRef<Asset>& MediaAsset() const override { return asset; }

 private:
  std::string name;
  MediaContainerType type;
  AssetRef<Asset> asset;
};

}  // namespace Pelzo
