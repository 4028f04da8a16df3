/*
 * Swaps a button's current skin for one from its list and redraws it.
 */
#include "titles/torvane/gallowin/MultiSkinSpriteButton.h"

namespace Pelzo::Games {

PELZO_REGISTER(MultiSkinSpriteButton);

void MultiSkinSpriteButton::Describe(Description<MultiSkinSpriteButton>& d) {
  d.Base<SpriteButton>().Field("alternateButtonSkins", &MultiSkinSpriteButton::alternateButtonSkins);
}

void MultiSkinSpriteButton::WakeStep() {
  SpriteButton::WakeStep();
  // With an empty list, index 0 is not listed either, so such a button wakes in its default skin.
  SetButtonSkin(0);
}

void MultiSkinSpriteButton::SetButtonSkin(int skinIndex) {
  const bool listed = skinIndex >= 0 && skinIndex < std::ssize(alternateButtonSkins);
  CurrentSkin = listed ? alternateButtonSkins[skinIndex] : DefaultSkin;
  UpdateTexture();
}

}  // namespace Pelzo::Games
