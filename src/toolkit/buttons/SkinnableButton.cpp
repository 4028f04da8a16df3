#include "toolkit/buttons/SkinnableButton.h"

#include "runtime/core/Object.h"
#include "runtime/drawing/PictureSink.h"

namespace Pelzo {

void ButtonSkin::Describe(Description<ButtonSkin>& d) {
  d.Field("Disabled", &ButtonSkin::Disabled)
      .Field("Down", &ButtonSkin::Down)
      .Field("Enabled", &ButtonSkin::Enabled)
      .Field("Over", &ButtonSkin::Over);
}

void SkinnableButton::Describe(Description<SkinnableButton>& d) {
  d.Base<AnalyticButton>()
      .Field("DefaultSkin", &SkinnableButton::DefaultSkin)
      .Field("CurrentSkin", &SkinnableButton::CurrentSkin);
}

void SkinnableButton::UpdateTexture() {
  if (auto* renderer = Owner().Find<PictureSink>()) renderer->sprite = SpriteOfState();
}

void SkinnableButton::Enable() {
  AnalyticButton::Enable();
  UpdateTexture();
}

void SkinnableButton::Disable() {
  AnalyticButton::Disable();
  UpdateTexture();
}

void SkinnableButton::OnInputDown() {
  AnalyticButton::OnInputDown();
  UpdateTexture();
}

void SkinnableButton::OnInputUp() {
  AnalyticButton::OnInputUp();
  UpdateTexture();
}

void SkinnableButton::OnInputExit() {
  AnalyticButton::OnInputExit();
  UpdateTexture();
}

void SkinnableButton::WakeStep() {
  if (CurrentSkin == ButtonSkin{}) CurrentSkin = DefaultSkin;
  UpdateTexture();
}

const AssetRef<Sprite>& SkinnableButton::SpriteOfState() const {
  if (!EnabledState()) return CurrentSkin.Disabled;
  if (DownState) return CurrentSkin.Down;
  // A skin made for fingers may have no picture for hovering, and must not vanish under a mouse.
  return HoveredState && CurrentSkin.Over ? CurrentSkin.Over : CurrentSkin.Enabled;
}

}  // namespace Pelzo
