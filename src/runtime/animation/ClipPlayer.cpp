/*
 * Plays clips by name, with at most one started on each layer. `clips` owns the states and
 * `playing` points at those that run, sorted by layer, so higher layers pose last and win. Poses
 * and event handlers may start or stop clips, so loops that can cause this go over a copy of
 * `playing`, and Sample and Advance check each state's own flag before using it.
 */
#include "runtime/animation/ClipPlayer.h"

#include "runtime/core/Object.h"

namespace Pelzo {

PELZO_REGISTER(ClipPlayer);

void ClipPlayer::Describe(Description<ClipPlayer>& d) {
  d.Field("clips", &ClipPlayer::clips)
      .Field("defaultClip", &ClipPlayer::defaultClip)
      .Field("autoPlay", &ClipPlayer::autoPlay);
}

AssetRef<Clip> ClipPlayer::DefaultClip() const {
  // Null when no default was set and there are no clips.
  return defaultClip || clips.empty() ? defaultClip : clips.front()->GetClip();
}

void ClipPlayer::SetDefaultClip(AssetRef<Clip> clip) {
  defaultClip = std::move(clip);
  // Called for its side effect, which is to add the clip if the player lacks it.
  DefaultState();
}

ClipState& ClipPlayer::AddClip(const AssetRef<Clip>& clip, std::string name) {
  if (!clip) throw std::invalid_argument("\"" + Owner().Path() + "\" was given no clip to add.");
  if (name.empty()) name = clip->Name();
  for (const auto& state : clips) {
    if (state->name != name) continue;
    if (state->GetClip() == clip) return *state;
    // The state that is replaced only loses its name, as others may still point at it.
    Stop(*state);
    // Find refuses empty names, so the old state can no longer be reached by name.
    state->name.clear();
  }
  return *clips.emplace_back(std::make_unique<ClipState>(std::move(name), clip));
}

ClipState* ClipPlayer::Find(std::string_view name) {
  if (name.empty()) return nullptr;
  for (const auto& state : clips) {
    if (state->name == name) return state.get();
  }
  // A default clip that is not among the states yet can still be found by its name, and is added
  // then.
  return defaultClip && defaultClip->Name() == name ? DefaultState() : nullptr;
}

bool ClipPlayer::Play(std::string_view name) { return Play(Find(name)); }

bool ClipPlayer::Play() { return Play(DefaultState()); }

bool ClipPlayer::IsPlaying(std::string_view name) const {
  return std::ranges::find(playing, name, &ClipState::name) != playing.end();
}

void ClipPlayer::Stop(std::string_view name) {
  if (ClipState* state = Find(name)) Stop(*state);
}

void ClipPlayer::Stop() {
  for (ClipState* state : States(playing)) Stop(*state);
}

void ClipPlayer::Rewind(std::string_view name) {
  // A clip that is playing is not stopped by this, and goes on from its start.
  if (ClipState* state = Find(name)) state->SetTime(0);
}

void ClipPlayer::Rewind() {
  for (const auto& state : clips) state->SetTime(0);
}

void ClipPlayer::Pose(std::string_view name, float time) {
  ClipState* state = Find(name);
  if (!state) return;
  StopLayer(state->layer);
  // StopLayer passes over a state that is not playing, so this call is what rewinds it.
  Stop(*state);
  state->bound.Pose(Owner(), time < 0 ? state->Length() : time);
}

void ClipPlayer::JumpToEnd() {
  for (ClipState* state : States(playing)) Pose(state->name, End);
}

void ClipPlayer::Sample() {
  for (ClipState* state : States(playing)) {
    // A pose of a lower layer may have stopped this state since the copy was made.
    if (state->playing) state->bound.Pose(Owner(), state->playhead.Moment(state->wrap == WrapMode::Loop));
  }
}

void ClipPlayer::Advance(float seconds) {
  for (ClipState* state : States(playing)) {
    if (state->playing) Advance(*state, seconds * state->speed);
  }
}

void ClipPlayer::Check(const Report& report) {
  // This adds the default clip to the states, so that the loop checks it too.
  DefaultState();
  for (const auto& state : clips) BoundClip::Check(*state->GetClip(), Owner(), report);
}

void ClipPlayer::EnableStep() {
  AnimationDriver::EnableStep();
  // A clip that was started before this step is kept, and the default one does not replace it.
  if (autoPlay && !IsPlaying()) Play();
}

void ClipPlayer::DisableStep() {
  AnimationDriver::DisableStep();
  Stop();
}

bool ClipPlayer::Play(ClipState* state) {
  if (!state || !CanRun()) return false;
  if (state->playing) return true;
  StopLayer(state->layer);
  state->playing = true;
  // The time is left alone, so a clip starts from wherever it was set. Inserting by layer keeps
  // `playing` sorted.
  playing.insert(std::ranges::upper_bound(playing, state->layer, {}, &ClipState::layer), state);
  AskForFirstPose();
  return true;
}

void ClipPlayer::Stop(ClipState& state) {
  if (std::exchange(state.playing, false)) playing.erase(std::ranges::find(playing, &state));
  // A state that was not playing is rewound as well.
  state.SetTime(0);
}

void ClipPlayer::StopLayer(int layer) {
  for (ClipState* state : States(playing)) {
    if (state->layer == layer) Stop(*state);
  }
}

void ClipPlayer::Advance(ClipState& state, double distance) {
  for (int legs = 0; legs < Playhead::MostLegs; ++legs) {
    const Playhead::Leg leg = state.playhead.Move(distance, state.wrap == WrapMode::Loop);
    // It stops before its last events, so that one of them can play it again.
    if (state.playhead.IsResting()) Stop(state);
    // Read after Stop, so that its rewind is not taken for one made by a handler, which would skip
    // the last events.
    const unsigned seeks = state.playhead.Seeks();
    // The leg still holds the end of the clip, though the playhead may have been rewound by now.
    state.bound.Pose(Owner(), leg.to);
    if (state.playhead.Seeks() == seeks) state.bound.RaiseEvents(Owner(), leg, state.playhead);
    if (!leg.arrives || !state.playing || state.playhead.Seeks() != seeks || state.wrap != WrapMode::Loop) return;
    // A loop of 1 s that stands at 0.8 and moves by 0.5 reaches its end with 0.3 left, which the
    // next leg uses.
    distance = leg.beyond;
  }
}

ClipState* ClipPlayer::DefaultState() {
  const AssetRef<Clip> clip = DefaultClip();
  if (!clip) return nullptr;
  // The search goes by clip and not by name, so a default clip that was added under another name
  // is not added twice.
  const auto found = std::ranges::find(clips, clip, &ClipState::GetClip);
  return found == clips.end() ? &AddClip(clip) : found->get();
}

}  // namespace Pelzo
