#pragma once

#include <boost/describe/enum.hpp>
#include <string>

#include "runtime/describe/Asset.h"

namespace Pelzo {

BOOST_DEFINE_ENUM_CLASS(MediaContainerType, Empty, Sprite, Audio, Font, FontSprite)

/// A named asset that one layer hands to another. The receiver ignores the kinds that it does not handle.
class IMediaContainer {
 public:
  virtual ~IMediaContainer() = default;

  virtual const std::string& MediaName() const = 0;
  virtual MediaContainerType MediaType() const = 0;
  virtual const AssetRef<Asset>& MediaAsset() const = 0;

  /// The asset, or null when it is of another class.
  template <class Kind>
  AssetRef<Kind> MediaAssetAs() const {
    return std::dynamic_pointer_cast<Kind>(MediaAsset());
  }
};

}  // namespace Pelzo
