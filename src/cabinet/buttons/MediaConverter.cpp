#include "cabinet/buttons/MediaConverter.h"

#include <map>

namespace Pelzo::MediaConverter {

ButtonSkin ConvertMediaContainersToButtonSkin(const std::vector<MediaContainer>& media) {
  std::map<std::string, AssetRef<Sprite>> named;
  for (const MediaContainer& each : media) named[each.MediaName()] = each.MediaAssetAs<Sprite>();
  return {named["Disabled"], named["Down"], named["Enabled"], named["Over"]};
}

}  // namespace Pelzo::MediaConverter
