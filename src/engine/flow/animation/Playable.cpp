/*
 * Forwards each request to a clip player or a sprite player, whichever has both its halves. A clip
 * is looked up once, in the constructor, while playing and posing go to its player by name.
 * Queries try the clip, then the sequence, and fall back to false or 0.
 */
#include "engine/flow/animation/Playable.h"

#include "runtime/core/Object.h"

namespace Pelzo::Games {

Playable::Playable(ClipPlayer* player, std::string_view clipName)
    : clipPlayer(player), clip(player ? player->Find(clipName) : nullptr) {}

Playable::Playable(ClipPlayer* player, const AssetRef<Clip>& clip) : Playable(player, clip ? clip->Name() : "") {}

Playable::Playable(SpriteSequencePlayer* player, SpriteSequence* sequence) : spritePlayer(player), sequence(sequence) {}

Playable::Playable(SpriteSequencePlayer* player, std::string_view sequenceName)
    : Playable(player, player ? player->GetSequence(sequenceName) : nullptr) {}

Playable Playable::Adding(ClipPlayer* player, const AssetRef<Clip>& clip) {
  // The clip must be added before the constructor looks for it, as a `Playable` does not look
  // again. The test goes by name, so a different clip that already has this name is the one that
  // plays.
  if (player && clip && !player->Has(clip->Name())) player->AddClip(clip);
  return {player, clip};
}

bool Playable::Loops() const {
  if (HasClip()) return clip->wrap == WrapMode::Loop;
  return HasSequence() && sequence->loop;
}

float Playable::Duration() const {
  if (HasClip()) return clip->Length();
  return HasSequence() ? sequence->Duration() : 0;
}

bool Playable::Play() const {
  if (HasClip()) return clipPlayer->Play(clip->Name());
  return HasSequence() && spritePlayer->Play(sequence.Get());
}

bool Playable::IsPlaying() const {
  if (HasClip()) return clip->IsPlaying();
  // A sprite player that was switched off still claims to play, and would be waited for without end.
  return HasSequence() && spritePlayer->IsPlaying(sequence.Get()) && spritePlayer->Owner().IsActiveInHierarchy();
}

float Playable::TimeLeft() const {
  // Held at 0 from below: a time of 2.5 in a clip of 2 seconds gives 0, not -0.5.
  if (HasClip()) return std::max(clip->Length() - static_cast<float>(clip->Time()), 0.f);
  // Frames already shown are not taken off: 48 frames at a rate of 24 give 2 seconds throughout.
  return HasSequence() ? sequence->Count() / spritePlayer->frameRate : 0;
}

void Playable::PoseFirstFrame() const {
  if (HasClip()) clipPlayer->Pose(clip->Name(), 0);
  if (HasSequence()) spritePlayer->HoldFrame(sequence.Get(), 0);
}

void Playable::PoseLastFrame() const {
  if (HasClip()) clipPlayer->Pose(clip->Name(), ClipPlayer::End);
  // Frames count from 0, so a sequence of 8 is held on frame 7.
  if (HasSequence()) spritePlayer->HoldFrame(sequence.Get(), sequence->endOnFirstFrame ? 0 : sequence->Count() - 1);
}

void Playable::JumpToEnd() const {
  if (HasSequence()) return spritePlayer->Stop();
  PoseLastFrame();
}

}  // namespace Pelzo::Games
