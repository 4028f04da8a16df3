/*
 * Plays a looping spin sound, a sound for each landing and one for a slam of the whole set. Init
 * ties the methods to the reel events, while enabling the component loads the clips once the game
 * has loaded. The spin loop uses two clips: spinSound is due now, and nextSpinSound loads ahead
 * during the spin. Landings and the slam share reelBouncePlaybacks and playReelsSlammed, which are
 * reset as the first reel starts.
 */
#include "engine/slot/reels/sounds/ReelAudioPlayer.h"

#include "engine/flow/contract/GameLoadUtility.h"

namespace Pelzo::Games {

PELZO_REGISTER(ReelAudioPlayer);

void ReelAudioPlayer::Describe(Description<ReelAudioPlayer>& d) {
  d.Field("symbolWindowForwarder", &ReelAudioPlayer::symbolWindowForwarder)
      .Field("spinSounds", &ReelAudioPlayer::spinSounds)
      .Field("reelBounceSounds", &ReelAudioPlayer::reelBounceSounds);
}

void ReelAudioPlayer::Init(IReelContainer& reels, const PaylinePatterns& paylinePatterns) {
  // A second call would subscribe every handler again, and each sound would play twice.
  if (reelContainer) return;
  reelContainer = reels;
  paylines = paylinePatterns;
  InitSpinSounds();
  InitReelStopSounds();
}

void ReelAudioPlayer::PlaySpinSound() {
  if (spinSounds.empty() || (spinPlayback && spinPlayback->IsPlaying())) return;
  // With three sounds and spinSoundIndex 2, sounds[2] plays now and (2 + 1) % 3 = 0 is loaded
  // ahead. StopSpinSound then raises the index to 3, and SpinSound(0) picks that same sounds[0].
  nextSpinSound.SetClip(SpinSound(1));
  nextSpinSound.Load();
  Run(spinSoundWait, PlaySpinSoundOnLoaded());
}

void ReelAudioPlayer::StopSpinSound() {
  // Comes first, even without a playback: a clip that finishes loading after the stop must not
  // start its loop. In that case the index stays, and the next spin tries the same sound.
  spinSoundWait.Stop();
  if (!spinPlayback) return;
  std::exchange(spinPlayback, std::nullopt)->Stop();
  ++spinSoundIndex;
  spinSound.SetClip(SpinSound(0));
}

void ReelAudioPlayer::PauseSpinSound() {
  if (spinPlayback) spinPlayback->SetPaused(true);
}

void ReelAudioPlayer::ResumeSpinSound() {
  if (spinPlayback) spinPlayback->SetPaused(false);
}

void ReelAudioPlayer::WakeStep() {
  if (!symbolWindowForwarder) return;
  symbolWindowForwarder->SymbolWindowChanged += {this, &ReelAudioPlayer::SymbolWindowForwarder_SymbolWindowChanged};
}

void ReelAudioPlayer::EnableStep() {
  GameLoadUtility::RunAfterGameLoaded(whileEnabled, {this, &ReelAudioPlayer::AfterGameLoaded});
}

void ReelAudioPlayer::DisableStep() {
  spinSound.Unload();
  nextSpinSound.Unload();
  StopSpinSound();
  heldClips.Clear();
}

void ReelAudioPlayer::AfterGameLoaded() {
  spinSound.SetClip(SpinSound(0));
  spinSound.Load();
  Hold(reelBounceSounds.soundClips);
}

void ReelAudioPlayer::Hold(const std::vector<AssetRef<SoundClip>>& clips) {
  for (const AssetRef<SoundClip>& clip : clips) heldClips.Add(clip).Load();
}

void ReelAudioPlayer::InitSpinSounds() {
  // A slam lands the last reel as it starts.
  reelContainer->AllReelsStarted += {this, [this] {
                                       if (Has(reelContainer->State(), ReelState::Spinning)) PlaySpinSound();
                                     }};
  reelContainer->AllReelsStopped += {this, &ReelAudioPlayer::StopSpinSound};
}

void ReelAudioPlayer::InitReelStopSounds() {
  reelContainer->LandingEvent(reelBounceSounds.soundOnStop) += {this, &ReelAudioPlayer::PlayReelBounceSound};
  reelContainer->FirstReelStarted += {this, &ReelAudioPlayer::ResetReelStopSounds};
  reelContainer->Slammed += {this, &ReelAudioPlayer::ReelSlammed};
  ResetReelStopSounds();
}

void ReelAudioPlayer::ResetReelStopSounds() {
  reelBounceSounds.NextSoundIndex = 0;
  playReelsSlammed = false;
  // Only finished playbacks are dropped. Those that still sound stay in the list, so that a slam
  // in the new spin can stop them.
  std::erase_if(reelBouncePlaybacks, [](const AudioPlayback& playback) { return !playback.IsPlaying(); });
}

void ReelAudioPlayer::PlayReelBounceSound(int reelIndex) {
  const auto& clips = reelBounceSounds.soundClips;
  // Besides silencing landings after a slam, this keeps clips.size() - 1 below from wrapping
  // around on an empty list. Three clips in sequence give the indices 1, 2, 2; a single clip gives
  // 0 each time.
  if (playReelsSlammed || clips.empty()) return;
  // A sequence begins with its second clip, and stays on its last.
  const std::size_t index = reelBounceSounds.soundPerReel
                                ? reelIndex
                                : std::min<std::size_t>(++reelBounceSounds.NextSoundIndex, clips.size() - 1);
  reelBouncePlaybacks.push_back(
      GameLayerAudio::Play(ClipAt(clips, index), {.volume = reelBounceSounds.soundClipVolume}));
}

void ReelAudioPlayer::ReelSlammed(int reelIndex) {
  // A negative index stands for the whole set. The exchange comes last, so the slam of a single
  // reel leaves the flag unset and landings go on sounding, while a second slam of the set is
  // ignored until the reset.
  if (reelIndex >= 0 || reelBounceSounds.soundClips.empty() || std::exchange(playReelsSlammed, true)) return;
  for (const AudioPlayback& playback : std::exchange(reelBouncePlaybacks, {})) playback.Stop();
  GameLayerAudio::Play(reelBounceSounds.soundClips.back(), {.volume = reelBounceSounds.soundClipVolume});
}

void ReelAudioPlayer::SymbolWindowForwarder_SymbolWindowChanged(const SymbolWindow& newWindow, bool) {
  symbolWindow = newWindow;
}

Routine ReelAudioPlayer::PlaySpinSoundOnLoaded() {
  co_await spinSound.Ready();
  spinPlayback = spinSound.Play({.loop = true});
}

AssetRef<SoundClip> ReelAudioPlayer::SpinSound(std::size_t spinsAhead) const {
  return spinSounds.empty() ? nullptr : spinSounds[(spinSoundIndex + spinsAhead) % spinSounds.size()];
}

}  // namespace Pelzo::Games
