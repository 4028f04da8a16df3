#pragma once

#include "runtime/drawing/PictureSink.h"
#include "toolkit/sprites/SpriteSequence.h"

namespace Pelzo {

/// Shows sequences frame by frame on the sprite renderer or image of its object. The frame follows from the time that
/// has passed. Where a sequence is missing, an operation does nothing and answers false.
class SpriteSequencePlayer : public Component {
 public:
  static void Describe(Description<SpriteSequencePlayer>& d);

  std::vector<Ref<SpriteSequence>> spriteSequences;
  /// Plays the first sequence at every enable.
  bool playWhenEnabled = false;
  bool resetSequenceWhenDisabled = false;
  /// Frames a second, for all of its sequences.
  float frameRate = 24;

  /// Activates the object and plays; `finished` is called only if the sequence runs to its end.
  /// False when a sequence of that name is playing already, or a parent is inactive.
  bool Play(SpriteSequence* sequence, Callback<> finished = {});
  bool Play(std::string_view name, Callback<> finished = {}) { return Play(GetSequence(name), std::move(finished)); }
  /// Plays the current sequence again.
  bool Play(Callback<> finished = {}) { return Play(currentSequence.Get(), std::move(finished)); }
  /// What cannot play now is played at the next enable.
  void PlayNowOrNextEnable(std::string name, Callback<> finished = {});
  /// Shows the end frame of a sequence that was playing, then calls `stopped` instead of the playback's callback.
  void Stop(const Callback<>& stopped = {});

  /// Shows one frame. A playback goes on, and replaces it at its next step.
  bool JumpToFrame(const SpriteSequence* sequence, int frame);
  bool JumpToFrame(std::string_view name, int frame) { return JumpToFrame(GetSequence(name), frame); }
  bool JumpToFrame(int frame) { return JumpToFrame(currentSequence.Get(), frame); }
  /// The same, but stops that sequence first if it is the one playing.
  virtual bool HoldFrame(const SpriteSequence* sequence, int frame);
  bool HoldFrame(std::string_view name, int frame) { return HoldFrame(GetSequence(name), frame); }
  bool HoldFrame(int frame) { return HoldFrame(currentSequence.Get(), frame); }

  /// A playback that was cut off by deactivation counts until the next enable or `Play`.
  bool IsPlaying() const { return playing; }
  bool IsPlaying(std::string_view name) const { return playing && currentSequence && currentSequence->Name() == name; }
  bool IsPlaying(const SpriteSequence* sequence) const { return sequence && IsPlaying(sequence->Name()); }
  int CurrentFrame() const { return currentFrame; }
  SpriteSequence* CurrentSequence() const { return currentSequence.Get(); }
  /// Chooses what the forms without a sequence play or show. A playback that is under way goes on in its frames.
  void SetCurrentSequence(SpriteSequence* sequence) { currentSequence = sequence; }

  /// The first sequence of that name, or null.
  SpriteSequence* GetSequence(std::string_view name) const;
  /// Seconds at this player's rate.
  float Duration(std::string_view name) const;
  PictureSink* GetSpriteRenderer();

 protected:
  void EnableStep() override;
  void DisableStep() override;

 private:
  struct Request {
    std::string name;
    Callback<> finished;
  };

  Routine Playback(Callback<> finished);

  Ref<PictureSink> spriteRenderer;
  Ref<SpriteSequence> currentSequence;
  int currentFrame = 0;
  bool playing = false;
  /// An earlier component's enable step started the playback, so this one's must not stop it.
  bool startedAheadOfEnable = false;
  RoutineHandle playback;
  std::optional<Request> onNextEnable;
};

}  // namespace Pelzo
