#pragma once

#include "engine/flow/animation/Playable.h"
#include "engine/flow/audio/GameClip.h"

namespace Pelzo::Games {

/// One badge. Its object has its picture, a `ClipPlayer` and a `SpriteDimEffect`; what is missing is left out.
class BigActionJackpotOverlay : public Component {
 public:
  static void Describe(Description<BigActionJackpotOverlay>& d);

  /// Where it was last mounted.
  int ReelNumber = 0;
  int RowNumber = 0;
  /// From the mount point.
  float symbolOffsetX = 0;
  float symbolOffsetY = 0;

  /// 0 is the badge that names no level. A text that is no number is no level at all.
  std::optional<int> Level() const;

  void Show(bool show) { Owner().SetActive(show); }
  void SetDimmed(bool dim);
  /// They are held from then on, so that they are ready when it first comes into sight.
  void LoadSounds();

  /// Its entrance.
  virtual void PlaySmartAnimation();
  void PlaySmartSound() const { smartSound.Play(); }
  /// It sparkles, bounces meanwhile, and then loops.
  void PlaySparkleAnimation();
  void PlayWinSound() const { winSound.Play(); }
  void Stop();

 protected:
  void StartStep() override { LoadSounds(); }
  /// The rules screen has stopped its loop.
  void EnableStep() override {
    if (looping) ClipOf(loopAnimationClip).Play();
  }
  Playable ClipOf(const AssetRef<Clip>& clip) const { return Playable::Adding(Owner().Find<ClipPlayer>(), clip); }

  AssetRef<Clip> smartAnimationClip;

 private:
  std::string level = "0";
  float sparkleBounceDelay = 0.21f;
  AssetRef<Clip> loopAnimationClip;
  AssetRef<Clip> sparkleBounceClip;
  Ref<SpriteSequencePlayer> sparkleAnimationSequence;
  std::string sequenceName;
  GameClip smartSound;
  GameClip winSound;
  bool dimmed = false;
  bool looping = false;
};

}  // namespace Pelzo::Games
