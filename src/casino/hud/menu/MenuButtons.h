#pragma once

#include "toolkit/buttons/ExtraSkinButton.h"
#include "toolkit/buttons/ImageButton.h"

// The two switches of the settings menu. Each shows its state by its skin, and the menu gives it its meaning.
namespace Pelzo::Casino {

enum class AudioButtonSkin { Muted, Unmuted };

class AudioButton : public ExtraSkinButton<ImageButton, AudioButtonSkin> {
 public:
  static void Describe(Description<AudioButton>& d) {
    d.Base<ImageButton>().Field("MutedSkin", &AudioButton::MutedSkin);
  }
  AudioButton() { buttonSkins = {{AudioButtonSkin::Unmuted, &DefaultSkin}, {AudioButtonSkin::Muted, &MutedSkin}}; }

  ButtonSkin MutedSkin;
};

enum class FullscreenButtonSkin { Fullscreen, Windowed };

class FullscreenButton : public ExtraSkinButton<ImageButton, FullscreenButtonSkin> {
 public:
  static void Describe(Description<FullscreenButton>& d) {
    d.Base<ImageButton>().Field("WindowedSkin", &FullscreenButton::WindowedSkin);
  }
  FullscreenButton() {
    buttonSkins = {{FullscreenButtonSkin::Fullscreen, &DefaultSkin}, {FullscreenButtonSkin::Windowed, &WindowedSkin}};
  }

  ButtonSkin WindowedSkin;
};

}  // namespace Pelzo::Casino
