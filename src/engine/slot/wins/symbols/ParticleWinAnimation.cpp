/*
 * Adds particle effects to the symbol animations of a win. Animating first lets the base class
 * play its clips and sequences, then starts one routine for each listed cell whose symbol carries
 * a player. Each routine notes its player in a shared list, which stopping walks and empties.
 */
#include "engine/slot/wins/symbols/ParticleWinAnimation.h"

#include "engine/slot/reels/Symbol.h"

namespace Pelzo::Games {

PELZO_REGISTER(ParticlePlayer);
PELZO_REGISTER(ParticleWinAnimation);

void ParticlePlayer::Play() {
  if (!system) return;
  system->Owner().SetActive(true);
  if (!system->IsEmitting()) system->Play();
}

void ParticlePlayer::Stop() {
  if (system) system->Owner().SetActive(false);
}

void ParticleWinAnimation::Describe(Description<ParticleWinAnimation>& d) {
  d.Base<SymbolAnimationController>().Field("delayParticleEffectByTime",
                                            &ParticleWinAnimation::delayParticleEffectByTime);
}

void ParticleWinAnimation::AnimateSymbols(const std::vector<SymbolLocation>& symbolsToAnimate,
                                          const std::string& winName) {
  SymbolAnimationController::AnimateSymbols(symbolsToAnimate, winName);
  for (const SymbolLocation location : symbolsToAnimate) {
    const Cell* cell = CellAt(location);
    if (auto* player = cell ? cell->symbol->Owner().Find<ParticlePlayer>() : nullptr) Run(PlayParticles(player));
  }
}

void ParticleWinAnimation::StopAnimations(bool clearAnimations) {
  SymbolAnimationController::StopAnimations(clearAnimations);
  // A routine that is still in its delay has not listed its player yet. It must end before the
  // list is walked, or it would start its particles after the stop.
  StopRoutines();
  for (const auto& player : std::exchange(particlePlayersRunning, {})) {
    if (player) player->Stop();
  }
}

Routine ParticleWinAnimation::PlayParticles(Ref<ParticlePlayer> player) {
  if (delayParticleEffectByTime > 0) co_await Seconds(delayParticleEffectByTime);
  particlePlayersRunning.push_back(player);
  player->Play();
}

}  // namespace Pelzo::Games
