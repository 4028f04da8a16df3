#pragma once

#include "toolkit/buttons/SpriteButton.h"

namespace Pelzo::Games {

/// A button with further skins. It wakes in the first of them.
class MultiSkinSpriteButton : public SpriteButton {
 public:
  static void Describe(Description<MultiSkinSpriteButton>& d);

  /// An index outside the list gives the default skin.
  void SetButtonSkin(int skinIndex);

 protected:
  void WakeStep() override;

 private:
  std::vector<ButtonSkin> alternateButtonSkins;
};

}  // namespace Pelzo::Games
