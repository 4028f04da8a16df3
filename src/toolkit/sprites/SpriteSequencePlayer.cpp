/*
 * Plays a sequence through a routine that turns elapsed time into a frame number, until the
 * sequence has no such frame. `Play` ends the former playback, activates the object and starts the
 * routine; `Stop` ends it and leaves the end frame. `playing` means that a playback has not been
 * closed off, `playback` that its routine is alive, and the two can differ after a deactivation.
 */
#include "toolkit/sprites/SpriteSequencePlayer.h"

#include <cmath>

#include "runtime/Runtime.h"

namespace Pelzo {

PELZO_REGISTER(SpriteSequencePlayer);

void SpriteSequencePlayer::Describe(Description<SpriteSequencePlayer>& d) {
  d.Field("spriteSequences", &SpriteSequencePlayer::spriteSequences)
      .Field("playWhenEnabled", &SpriteSequencePlayer::playWhenEnabled)
      .Field("resetSequenceWhenDisabled", &SpriteSequencePlayer::resetSequenceWhenDisabled)
      .Field("frameRate", &SpriteSequencePlayer::frameRate);
}

bool SpriteSequencePlayer::Play(SpriteSequence* sequence, Callback<> finished) {
  // Refuses only while the routine is alive, so a sequence that deactivation cut off can be played
  // again.
  if (!sequence || (playback.IsRunning() && IsPlaying(sequence))) return false;
  Stop();
  Owner().SetActive(true);
  // The former playback has already been stopped by now, even though the call answers false.
  if (!Owner().IsActiveInHierarchy()) return false;
  playing = true;
  currentSequence = sequence;
  startedAheadOfEnable = IsEnabled() && !IsActiveAndEnabled();
  Run(playback, Playback(std::move(finished)));
  return true;
}

void SpriteSequencePlayer::PlayNowOrNextEnable(std::string name, Callback<> finished) {
  if (!Play(name, finished)) onNextEnable = Request{std::move(name), std::move(finished)};
}

void SpriteSequencePlayer::Stop(const Callback<>& stopped) {
  playback.Stop();
  // Without an open playback the picture is left alone, so a frame set by `JumpToFrame` stays.
  if (std::exchange(playing, false) && currentSequence) {
    // Of 10 frames this shows frame 9 or frame 0. An empty sequence may give -1, which
    // `JumpToFrame` refuses.
    JumpToFrame(currentSequence->endOnFirstFrame ? 0 : currentSequence->Count() - 1);
  }
  stopped();
}

bool SpriteSequencePlayer::JumpToFrame(const SpriteSequence* sequence, int frame) {
  PictureSink* renderer = GetSpriteRenderer();
  if (!renderer || !sequence || !sequence->HasFrame(frame)) return false;
  // In a loop of 8 frames, frame 10 becomes 2. `HasFrame` has ruled out a count of zero.
  currentFrame = frame % sequence->Count();
  renderer->sprite = (*sequence)[currentFrame];
  return true;
}

bool SpriteSequencePlayer::HoldFrame(const SpriteSequence* sequence, int frame) {
  // Sequences are compared by name, so another one with the same name stops the playback too.
  if (IsPlaying(sequence)) Stop();
  return JumpToFrame(sequence, frame);
}

SpriteSequence* SpriteSequencePlayer::GetSequence(std::string_view name) const {
  for (const Ref<SpriteSequence>& sequence : spriteSequences) {
    // An empty name finds nothing, not even a sequence that has no name.
    if (sequence && !name.empty() && sequence->Name() == name) return sequence.Get();
  }
  return nullptr;
}

float SpriteSequencePlayer::Duration(std::string_view name) const {
  const SpriteSequence* sequence = GetSequence(name);
  return sequence ? sequence->Count() / frameRate : 0;
}

PictureSink* SpriteSequencePlayer::GetSpriteRenderer() {
  if (!spriteRenderer) spriteRenderer = Owner().Find<PictureSink>();
  return spriteRenderer.Get();
}

void SpriteSequencePlayer::EnableStep() {
  // Closes off a playback that a deactivation cut short, but spares one started during this same
  // activation.
  if (!std::exchange(startedAheadOfEnable, false) || !playback.IsRunning()) Stop();
  // A request goes before the first sequence, which would otherwise refuse one of its own name and lose the callback.
  const auto request = std::exchange(onNextEnable, std::nullopt);
  // The request has been taken out already: if it is refused it is dropped, and the first sequence
  // gets its turn.
  if (request && Play(request->name, request->finished)) return;
  if (playWhenEnabled && !playing && !spriteSequences.empty()) Play(spriteSequences.front().Get());
}

void SpriteSequencePlayer::DisableStep() {
  if (resetSequenceWhenDisabled) JumpToFrame(0);
}

// The frame comes from the total time, so a slow frame skips sprites instead of slowing the
// sequence down. At 24 frames a second, half a second gives frame 12. A sequence of 12 frames
// without a loop thus ends at 11.5 frames' time, which rounds to 12; a loop runs until it is
// stopped.
Routine SpriteSequencePlayer::Playback(Callback<> finished) {
  // A half goes to the even neighbour.
  for (double played = 0; JumpToFrame(static_cast<int>(std::nearbyint(played * frameRate))); played += Time().Delta()) {
    co_await NextFrame();
  }
  // `Stop` clears `playing` and shows the end frame before it calls `finished`, so the callback
  // can start the next sequence.
  Stop(finished);
}

}  // namespace Pelzo
