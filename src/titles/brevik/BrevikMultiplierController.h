#pragma once

#include "engine/flow/audio/GameLayerAudioPlayer.h"
#include "runtime/Runtime.h"
#include "runtime/animation/Animator.h"
#include "toolkit/animation/AnimatorStateHandler.h"

namespace Pelzo::Games {

/// The lit badge of one multiplier. Its animator begins in "Multiplier_Intro", which leads to "Multiplier_Loop", and
/// ends in "Finished"; those three states need an `AnimatorStateHandler`.
class BrevikMultiplierController : public Component, public IAnimatorStateHandler {
 public:
  static void Describe(Description<BrevikMultiplierController>& d);

  int Multiplier() const { return multiplier; }
  bool IsShowing() const { return Owner().IsActiveInHierarchy() && animator->IsEnabled(); }

  // A badge that is out of sight calls back at once.
  void PlayIntro(Callback<> finished);
  void PlayOutro(Callback<> finished);
  /// Shows or hides it at once, in silence, and calls nobody back.
  void InterruptReset(bool show);
  void SetWinning(bool winning);

  void LoadAudio() { introAudio.Load(), introAudioChime.Load(); }

  void OnStateEnter(Animator&, const StateInfo& state) override;
  void OnStateExit(Animator&, const StateInfo& state) override;

 private:
  void Show(bool show, bool playAudio, float scale);
  void SetScale(float scale) { GetTransform().scale = Vec3(scale); }

  int multiplier = 0;
  Ref<Animator> animator;
  Ref<Object> effects;
  GameLayerAudioPlayer introAudio;
  GameLayerAudioPlayer introAudioChime;
  float introChimeDelay = 1;

  Callback<> introDelayFinished;
  Callback<> outroDelayFinished;
  bool allowIntroAudio = false;
};

using MultiplierBadges = std::vector<Ref<BrevikMultiplierController>>;

}  // namespace Pelzo::Games
