#include "bonuses/zorb/audio/ZorbAudioPlayer.h"

namespace Pelzo::Games {

PELZO_REGISTER(ZorbAudioPlayer);

void ZorbAudioPlayer::ZorbAudio::Describe(Description<ZorbAudio>& d) {
  d.Field("type", &ZorbAudio::type, Required).Field("audioPlayer", &ZorbAudio::audioPlayer, Required);
}

void ZorbAudioPlayer::ZorbRingAudio::Describe(Description<ZorbRingAudio>& d) {
  d.Field("ring", &ZorbRingAudio::ring, Required)
      .Field("spinSound", &ZorbRingAudio::spinSound)
      .Field("stopSound", &ZorbRingAudio::stopSound)
      .Field("spinPlayLength", &ZorbRingAudio::spinPlayLength)
      .Field("spinFadeLength", &ZorbRingAudio::spinFadeLength);
}

void ZorbAudioPlayer::Describe(Description<ZorbAudioPlayer>& d) {
  d.Field("genericAudio", &ZorbAudioPlayer::genericAudio)
      .Field("ringAudio", &ZorbAudioPlayer::ringAudio)
      .Field("wheelSpinDialogs", &ZorbAudioPlayer::wheelSpinDialogs)
      .Field("delayBeforeWheelDialog", &ZorbAudioPlayer::delayBeforeWheelDialog)
      .Field("audioUsers", &ZorbAudioPlayer::audioUsers);
}

void ZorbAudioPlayer::WakeStep() {
  for (const auto& user : audioUsers) {
    if (user) user->AudioPlayer = this;
  }
  for (ZorbAudio& audio : genericAudio) kinds[audio.type].variants.push_back(&audio.audioPlayer);
}

void ZorbAudioPlayer::LoadAudio() {
  for (ZorbAudio& audio : genericAudio) audio.audioPlayer.Load();
  for (ZorbRingAudio& audio : ringAudio) audio.spinSound.Load(), audio.stopSound.Load();
}

void ZorbAudioPlayer::UnloadAudio() {
  for (ZorbAudio& audio : genericAudio) audio.audioPlayer.Unload();
  for (ZorbRingAudio& audio : ringAudio) audio.spinSound.Unload(), audio.stopSound.Unload();
  SilenceDialog();
}

void ZorbAudioPlayer::Play(AudioType type) {
  Stop(type);
  Kind& kind = kinds[type];
  if (kind.variants.empty()) return;
  kind.last = kind.last < 0 ? 0 : RandomOtherThan(kind.last, static_cast<int>(kind.variants.size()));
  kind.variants[kind.last]->Play();
}

void ZorbAudioPlayer::Stop(AudioType type) {
  kinds[type].fade.Stop();
  for (GameLayerAudioPlayer* variant : kinds[type].variants) variant->Stop();
}

void ZorbAudioPlayer::FadeAudio(AudioType type, float fadeLength, float endVolume) {
  Kind& kind = kinds[type];
  if (kind.last < 0) return;
  const AudioPlayback playing = kind.variants[kind.last]->Playback();
  Run(kind.fade, StepVolume(playing, playing.Volume(), endVolume, fadeLength));
}

void ZorbAudioPlayer::PlayRingSound(ZorbRing ring) {
  ZorbRingAudio* audio = AudioOf(ring);
  if (!audio) return;
  if (ZorbRingAudio* before = AudioOf(std::exchange(playingRing, ring))) before->spinSound.Stop();
  audio->spinSound.Play();
  audio->spinSound.SetLoop(true);
  ringFade = After(audio->spinPlayLength, {this, [this, spin = audio->spinSound.Playback(), audio] {
                                             Run(ringFade, StepVolume(spin, spin.Volume(), 0, audio->spinFadeLength));
                                           }});
  if (wheelSpinDialogs.empty()) return;
  Run(dialog, PlayWheelDialog(&wheelSpinDialogs[dialogOrder.Next(static_cast<int>(wheelSpinDialogs.size()))]));
}

void ZorbAudioPlayer::StopRingSound(ZorbRing ring) {
  SilenceDialog();
  ZorbRingAudio* audio = AudioOf(ring);
  if (!audio) return;
  audio->spinSound.Stop();
  if (ring != playingRing) return;
  ringFade.Stop();
  audio->stopSound.Play();
}

ZorbAudioPlayer::ZorbRingAudio* ZorbAudioPlayer::AudioOf(ZorbRing ring) {
  const auto found = std::ranges::find(ringAudio, ring, &ZorbRingAudio::ring);
  return found == ringAudio.end() ? nullptr : &*found;
}

Routine ZorbAudioPlayer::PlayWheelDialog(GameLayerAudioPlayer* line) {
  line->Load();
  co_await Seconds(delayBeforeWheelDialog);
  line->Play();
  co_await Seconds(line->Duration());
  line->Unload();
}

void ZorbAudioPlayer::SilenceDialog() {
  dialog.Stop();
  for (GameLayerAudioPlayer& line : wheelSpinDialogs) line.Unload();
}

}  // namespace Pelzo::Games
