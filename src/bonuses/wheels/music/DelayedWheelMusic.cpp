/*
 * Picks a tune when the wins arrive and plays it when the step runs, through the shared music
 * channel. ProcessWins has to come first, for without a chosen clip the step finishes at once.
 * With a fade-in the music starts at volume 0 and the step lasts as long as the fade; without one
 * it starts at full volume and the step ends immediately.
 */
#include "bonuses/wheels/music/DelayedWheelMusic.h"

#include "bonuses/wheels/music/WheelMusicController.h"
#include "runtime/core/Tween.h"

namespace Pelzo::Games {

PELZO_REGISTER(DelayedWheelMusic);

void DelayedWheelMusic::WinAudioEntry::Describe(Description<WinAudioEntry>& d) {
  d.Field("winName", &WinAudioEntry::winName)
      .Field("winAudio", &WinAudioEntry::winAudio)
      .Field("winType", &WinAudioEntry::winType);
}

void DelayedWheelMusic::Describe(Description<DelayedWheelMusic>& d) {
  d.Field("fadeIn", &DelayedWheelMusic::fadeIn)
      .Field("musicFadeInSpeed", &DelayedWheelMusic::musicFadeInSpeed)
      .Field("winsForwarder", &DelayedWheelMusic::winsForwarder)
      .Field("winAudioEntries", &DelayedWheelMusic::winAudioEntries)
      .Field("bonusBell", &DelayedWheelMusic::bonusBell);
}

void DelayedWheelMusic::WakeStep() {
  if (winsForwarder) winsForwarder->ForwardWins += {this, &DelayedWheelMusic::ProcessWins};
}

void DelayedWheelMusic::ProcessWins(const WinList& wins) {
  // Forgets the choice of the spin before, so that a spin with no fitting win plays nothing.
  audioClip = nullptr;
  for (const WinAudioEntry& entry : winAudioEntries) {
    const auto fits = [&](const IWinData& win) { return win.WinType == entry.winType && win.WinName == entry.winName; };
    if (std::ranges::any_of(wins, fits)) audioClip = entry.winAudio;
  }
  if (audioClip) WheelMusicController::Instance().LoadMusic(audioClip);
}

void DelayedWheelMusic::Perform() {
  if (!audioClip) return Finish();
  WheelMusicController::Instance().PlayMusic(audioClip, true, fadeIn ? 0 : 1);
  // Tells Interrupt that the music may still be short of full volume.
  fading = fadeIn;
  fadeIn ? FinishAtEndStateAfter(FadeIn()) : Finish();
}

/// It goes by its own time, so that music which never loads holds nothing up.
Routine DelayedWheelMusic::FadeIn() const {
  // A bell of 3 seconds and a speed of 0.2 give 2 seconds of silence and a length of 7. Halfway,
  // at 3.5 seconds, the volume is 1.5 * 0.2 = 0.3, and at the end 5 * 0.2 = 1. During the silence
  // the result is negative, which SetMusicVolume clamps to 0.
  const float silence = bonusBell ? std::max(bonusBell->Length() - 1, 0.f) : 0;
  const float length = silence + (musicFadeInSpeed > 0 ? 1 / musicFadeInSpeed : 0);
  return Tween(length, [=, speed = musicFadeInSpeed](float fraction) {
    WheelMusicController::Instance().SetMusicVolume((fraction * length - silence) * speed);
  });
}

void DelayedWheelMusic::Interrupt() {
  // Asks for an existing channel, so that ending the step does not create one.
  auto* channel = WheelMusicController::Existing();
  if (std::exchange(fading, false) && channel) channel->SetMusicVolume(1);
}

void DelayedWheelMusic::DisableStep() {
  if (IsRunning()) FinishAtEndState();
}

void DelayedWheelMusic::Cleanup() {
  if (auto* channel = WheelMusicController::Existing()) channel->StopMusic();
}

}  // namespace Pelzo::Games
