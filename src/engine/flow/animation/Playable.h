#pragma once

#include "runtime/animation/ClipPlayer.h"
#include "toolkit/sprites/SpriteSequencePlayer.h"

namespace Pelzo::Games {

/// One clip on a clip player, or one sequence on a sprite player, behind the same face. It is a value that only points
/// at them. If either is missing it tests false and does nothing, so `Playable(symbol.Find<ClipPlayer>(), clip)` is
/// safe.
class Playable {
 public:
  Playable() = default;
  /// The player's clip of that name, or of that clip's name.
  Playable(ClipPlayer* player, std::string_view clipName);
  Playable(ClipPlayer* player, const AssetRef<Clip>& clip);
  Playable(SpriteSequencePlayer* player, SpriteSequence* sequence);
  Playable(SpriteSequencePlayer* player, std::string_view sequenceName);
  /// Gives the clip to a player that has none of its name.
  static Playable Adding(ClipPlayer* player, const AssetRef<Clip>& clip);

  explicit operator bool() const { return HasClip() || HasSequence(); }
  bool Loops() const;
  /// Seconds. A sequence goes by its own frame rate.
  float Duration() const;

  /// Says whether it started. A clip that is playing goes on and counts as started; such a sequence does not.
  bool Play() const;
  bool IsPlaying() const;
  /// The rest of a clip. A sequence gives its whole length, at its player's rate.
  float TimeLeft() const;

  /// Both stop it.
  void PoseFirstFrame() const;
  void PoseLastFrame() const;
  /// Poses a clip at its end, playing or not; stops a sprite player, whatever it plays.
  void JumpToEnd() const;

 private:
  bool HasClip() const { return clipPlayer && clip; }
  bool HasSequence() const { return spritePlayer && sequence; }

  Ref<ClipPlayer> clipPlayer;
  Ref<ClipState> clip;
  Ref<SpriteSequencePlayer> spritePlayer;
  Ref<SpriteSequence> sequence;
};

}  // namespace Pelzo::Games
