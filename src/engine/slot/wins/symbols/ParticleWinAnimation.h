#pragma once

#include "engine/slot/wins/symbols/SymbolAnimationController.h"
#include "runtime/effects/ParticleSystem.h"

namespace Pelzo::Games {

/// On a symbol: the particles of its win, which are switched off in between.
class ParticlePlayer : public Component {
 public:
  static void Describe(Description<ParticlePlayer>& d) { d.Field("system", &ParticlePlayer::system); }
  void Play();
  void Stop();

 private:
  Ref<ParticleSystem> system;
};

/// Also fires the `ParticlePlayer` of each symbol that it animates.
class ParticleWinAnimation : public SymbolAnimationController {
 public:
  static void Describe(Description<ParticleWinAnimation>& d);

  void AnimateSymbols(const std::vector<SymbolLocation>& symbolsToAnimate, const std::string& winName) override;
  void StopAnimations(bool clearAnimations) override;

 private:
  Routine PlayParticles(Ref<ParticlePlayer> player);

  float delayParticleEffectByTime = 0;
  std::vector<Ref<ParticlePlayer>> particlePlayersRunning;
};

}  // namespace Pelzo::Games
