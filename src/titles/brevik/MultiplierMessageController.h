#pragma once

#include "engine/flow/animation/Playable.h"
#include "titles/brevik/MultiplierSteps.h"

namespace Pelzo::Games {

/// Shows a message before each free game, by the number of games played. It does not wait for it.
class MultiplierMessageController : public InstantStep, public IFreeGamesParametersContainer {
 public:
  struct AnimationPairing {
    static void Describe(Description<AnimationPairing>& d);

    Playable Get() const { return Playable::Adding(animation.Get(), clip); }

    Ref<ClipPlayer> animation;
    AssetRef<Clip> clip;
  };

  struct PreSpinAnimation {
    static void Describe(Description<PreSpinAnimation>& d);

    void Play() const;
    /// Leaves it at its end.
    void Stop() const;
    bool IsPlaying() const;

    std::vector<Ref<Object>> multiplierObjects;
    std::vector<Ref<Object>> disabledMultiplierObjects;
    std::vector<AnimationPairing> animations;
  };

  static void Describe(Description<MultiplierMessageController>& d);

 protected:
  void EnableStep() override;
  void Act() override;
  void Interrupt() override;

 private:
  /// Shows the messages' parent if the coming game has one, and gives its index or else -1.
  int ShowParent();

  Ref<Object> multiplierMessagesParent;
  std::vector<PreSpinAnimation> preSpinAnimations;
  // What a retrigger has done to the logo is taken back.
  Ref<ClipPlayer> logoAnimation;
  AssetRef<Clip> retriggerIntroClip;

  int messageOnDisplay = -1;
};

}  // namespace Pelzo::Games
