/*
 * Lets a person try out music, volume and pitch, and puts into words what the controls did.
 * Connect brings the toggle and the bar to their opening state and ties the buttons to their
 * handlers, which act on the audio and, but for the bell's, end in a Report. The master volume is
 * not kept here: it is read from AudioManager for each step, so a step starts from wherever the
 * volume stands by then.
 */
#include "app/showcase/SoundPage.h"

#include "runtime/base/Maths.h"
#include "toolkit/audio/AudioManager.h"

namespace Pelzo {

PELZO_REGISTER(SoundPage);

void SoundPage::Describe(Description<SoundPage>& d) {
  d.Base<ShowcasePage>()
      .Field("music", &SoundPage::music, Required)
      .Field("musicToggle", &SoundPage::musicToggle, Required)
      .Field("softerButton", &SoundPage::softerButton, Required)
      .Field("louderButton", &SoundPage::louderButton, Required)
      .Field("volumeBar", &SoundPage::volumeBar, Required)
      .Field("chime", &SoundPage::chime, Required)
      .Field("keys", &SoundPage::keys, Required)
      .Field("ringButton", &SoundPage::ringButton, Required)
      .Field("bell", &SoundPage::bell, Required);
}

void SoundPage::Key::Describe(Description<Key>& d) {
  d.Field("button", &Key::button, Required).Field("semitones", &Key::semitones);
}

void SoundPage::Connect() {
  // Set before the handler is attached, so that this first Off neither fades the music nor
  // reports.
  musicToggle->SetToggleState(ToggleControl::ToggleState::Off, false);
  musicToggle->ToggleStateChangeEvent += {this, &SoundPage::MusicToggleHandler};
  softerButton->ClickEvent += {this, [this] { ChangeVolume(-1); }};
  louderButton->ClickEvent += {this, [this] { ChangeVolume(1); }};
  volumeBar->SetBarProgress(AudioManager::GetMasterVolume());
  ringButton->ClickEvent += {this, [this] { bell->Play(); }};
  for (const auto& [note, key] : keys) {
    key.button->DownEvent += {this, [this, note = note, semitones = key.semitones] { Strike(note, semitones); }};
  }
}

void SoundPage::MusicToggleHandler(ToggleControl::ToggleState state) {
  const bool on = state == ToggleControl::ToggleState::On;
  if (on) {
    music.Play(1);
  } else {
    music.FadeOut();
  }
  Report("The music fades {}", on ? "in" : "out");
}

void SoundPage::ChangeVolume(int steps) {
  constexpr float StepCount = 5;
  // Rounds to the nearest fifth before it steps, so that odd values don't carry on: 0.47 * 5
  // rounds to 2, and a step up gives 3 / 5 = 0.6. The clamp keeps further clicks at either end
  // from leaving 0 to 1.
  const float volume = Clamp01((std::round(AudioManager::GetMasterVolume() * StepCount) + steps) / StepCount);
  AudioManager::SetMasterVolume(volume);
  volumeBar->SetBarProgress(volume);
  Report("The volume is {:.0f}%", volume * 100);
}

void SoundPage::Strike(const std::string& note, int semitones) {
  // Twelve semitones double the frequency: 12 gives 2, 7 about 1.5, -12 gives 0.5, and 0 leaves
  // the pitch at 1.
  const float pitch = std::exp2(semitones / 12.f);
  chime.Play({.pitch = pitch});
  Report("{} at a pitch of {:.2f}", note, pitch);
}

}  // namespace Pelzo
