#pragma once

#include "runtime/drawing/Sprite.h"
#include "toolkit/buttons/AnalyticButton.h"

namespace Pelzo {

/// A button's picture for each of its states.
struct ButtonSkin {
  static void Describe(Description<ButtonSkin>& d);

  AssetRef<Sprite> Disabled;
  AssetRef<Sprite> Down;
  AssetRef<Sprite> Enabled;
  AssetRef<Sprite> Over;

  bool operator==(const ButtonSkin&) const = default;
};

/// A button whose state chooses the picture of the image or sprite renderer on its own object.
class SkinnableButton : public AnalyticButton {
 public:
  static void Describe(Description<SkinnableButton>& d);

  ButtonSkin DefaultSkin;
  /// The skin that is drawn. If it is empty when the button wakes, it becomes the default.
  ButtonSkin CurrentSkin;

  /// Draws the picture of the present state.
  virtual void UpdateTexture();

  void Enable() override;
  void Disable() override;
  void OnInputEnter() override { UpdateTexture(); }
  void OnInputDown() override;
  void OnInputUp() override;
  void OnInputExit() override;

 protected:
  void WakeStep() override;

 private:
  const AssetRef<Sprite>& SpriteOfState() const;
};

}  // namespace Pelzo
