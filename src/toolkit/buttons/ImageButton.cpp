#include "toolkit/buttons/ImageButton.h"

namespace Pelzo {

PELZO_REGISTER(ImageButton);

void ImageButton::SetSkin(std::optional<ButtonSkin> skin) {
  hasCustomSkin = skin.has_value();
  CurrentSkin = skin.value_or(DefaultSkin);
  UpdateTexture();
}

}  // namespace Pelzo
