// The steps that present a respin. In any other spin they finish at once, so one flow serves both.

#include "bonuses/respins/RespinController.h"
#include "engine/flow/sequencers/Sequencer.h"
#include "engine/flow/structure/SteeringSteps.h"

namespace Pelzo::Games {

/// Starts its parts together, and finishes with the last.
class RespinDelayComponent : public FlowStep {
 public:
  static void Describe(Description<RespinDelayComponent>& d) {
    d.Field("respinController", &RespinDelayComponent::respinController, Required);
  }

 protected:
  virtual std::vector<DelayObject> Parts() const = 0;

  void Perform() override {
    if (!respinController->CheckForIsPlaying()) return Finish();
    sequence.ClearDelayElements();
    for (const DelayObject& part : Parts()) sequence.AddDelayElement(part, false);
    FinishWith(sequence);
  }

  void Interrupt() override {
    sequence.InterruptReset(false);
    sequence.ClearDelayElements();
  }

  Ref<RespinController> respinController;

 private:
  Sequencer sequence;
};

/// This is where a spin becomes a respin, so it comes first in the pre-spin flow.
class RespinIntroController : public RespinDelayComponent {
 public:
  static void Describe(Description<RespinIntroController>& d) {
    d.Base<RespinDelayComponent>()
        .Field("respinSymbolIntroController", &RespinIntroController::symbols)
        .Field("respinReelBezelIntroController", &RespinIntroController::bezel)
        .Field("respinIntroSound", &RespinIntroController::sound);
  }

 private:
  std::vector<DelayObject> Parts() const override { return {symbols, bezel, sound}; }
  void Perform() override {
    respinController->CheckForRespinTriggered();
    RespinDelayComponent::Perform();
  }

  DelayObject symbols, bezel, sound;
};
PELZO_REGISTER(RespinIntroController);

class RespinLoopController : public RespinDelayComponent {
 public:
  static void Describe(Description<RespinLoopController>& d) {
    d.Base<RespinDelayComponent>()
        .Field("respinIntroSoundCleanup", &RespinLoopController::introSoundCleanup)
        .Field("respinSymbolLoopAnimation", &RespinLoopController::symbols)
        .Field("respinBezelLoopAnimation", &RespinLoopController::bezel)
        .Field("respinSpinSound", &RespinLoopController::sound);
  }

 private:
  std::vector<DelayObject> Parts() const override { return {introSoundCleanup, symbols, bezel, sound}; }

  DelayObject introSoundCleanup, symbols, bezel, sound;
};
PELZO_REGISTER(RespinLoopController);

class RespinOutroController : public RespinDelayComponent {
 public:
  static void Describe(Description<RespinOutroController>& d) {
    d.Base<RespinDelayComponent>()
        .Field("respinReelBezelOutroController", &RespinOutroController::bezel)
        .Field("respinSymbolOutroController", &RespinOutroController::symbols);
  }

 private:
  std::vector<DelayObject> Parts() const override { return {bezel, symbols}; }

  DelayObject bezel, symbols;
};
PELZO_REGISTER(RespinOutroController);

/// Plays a clip on the symbols that are held. One that loops is left playing, until a cleanup.
class DelayedSymbolRespinAnimation : public FlowStep, public ICleanup {
 public:
  static void Describe(Description<DelayedSymbolRespinAnimation>& d) {
    d.Field("animationClip", &DelayedSymbolRespinAnimation::animationClip)
        .Field("respinController", &DelayedSymbolRespinAnimation::respinController, Required);
  }

  void Cleanup() override {
    Abandon();
    if (animationClip) respinController->StopRespinAnimation(animationClip->Name());
  }

 private:
  void Perform() override {
    if (!animationClip) return Finish();
    respinController->PlayRespinAnimation(animationClip->Name());
    if (Loops() || animationClip->Length() <= 0) return Finish();
    FinishAfter(Pause(animationClip->Length()));
  }

  void Interrupt() override {
    if (animationClip && !Loops()) respinController->StopRespinAnimation(animationClip->Name());
  }

  bool Loops() const { return animationClip->Wrap() == WrapMode::Loop; }

  AssetRef<Clip> animationClip;
  Ref<RespinController> respinController;
};
PELZO_REGISTER(DelayedSymbolRespinAnimation);

/// Moves the symbols that are held into place for a respin, or else back.
class RespinSymbolRepositionComponent : public InstantStep {
 public:
  static void Describe(Description<RespinSymbolRepositionComponent>& d) {
    d.Field("respinController", &RespinSymbolRepositionComponent::respinController, Required)
        .Field("activateReposition", &RespinSymbolRepositionComponent::activateReposition);
  }

 private:
  void Act() override {
    if (activateReposition && respinController->CheckForRespinTriggered()) {
      respinController->PlayRespinSymbolReposition();
    } else {
      respinController->ResetRespinSymbolReposition();
    }
  }

  Ref<RespinController> respinController;
  bool activateReposition = false;
};
PELZO_REGISTER(RespinSymbolRepositionComponent);

/// A cleanup that no skip gets past.
class SlammableCleanupElement : public CleanupElement {
  void Interrupt() override {
    Act();
    CleanupElement::Interrupt();
  }
};
PELZO_REGISTER(SlammableCleanupElement);

}  // namespace Pelzo::Games
