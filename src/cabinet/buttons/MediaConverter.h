#pragma once

#include "integration/MediaContainer.h"
#include "toolkit/buttons/SkinnableButton.h"

namespace Pelzo::MediaConverter {

/// Takes the sprites named "Disabled", "Down", "Enabled" and "Over". Of two with one name the later counts.
ButtonSkin ConvertMediaContainersToButtonSkin(const std::vector<MediaContainer>& media);

}  // namespace Pelzo::MediaConverter
