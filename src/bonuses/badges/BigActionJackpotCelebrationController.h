#pragma once

#include "bonuses/badges/BigActionJackpotDataForwarder.h"
#include "bonuses/shared/AnimationPlayer.h"

namespace Pelzo::Games {

/// Lights the reels whose badges have won, a moment after it is asked to and until the next spin.
class BigActionJackpotCelebrationController : public Component {
 public:
  /// The light of one reel: it opens with the sprite sequence "Intro", idles, and goes with its outro.
  class ReelEffect {
   public:
    static void Describe(Description<ReelEffect>& d);

    void StartCelebration();
    void StopCelebration();

   private:
    Ref<AnimationPlayer> animationPlayer;
    AssetRef<Clip> idleClip;
    AssetRef<Clip> outroClip;
    Ref<SpriteSequencePlayer> introSequence;
    bool celebrating = false;
  };

  static void Describe(Description<BigActionJackpotCelebrationController>& d);

  /// Does nothing unless the spin has won.
  void Play();
  void Stop();

 protected:
  void WakeStep() override;

 private:
  void StartCelebration();

  Ref<BigActionJackpotDataForwarder> dataForwarder;
  float celebrationStartDelay = 0.625f;
  /// For each reel.
  std::vector<ReelEffect> reelEffects;
};

}  // namespace Pelzo::Games
