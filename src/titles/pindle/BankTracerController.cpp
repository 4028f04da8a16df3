#include "engine/flow/audio/DelayedOneShotAudio.h"
#include "runtime/animation/ClipPlayer.h"
#include "titles/pindle/BonusPointsForwarder.h"

namespace Pelzo::Games {

struct BankTracerConfiguration {
  static void Describe(Description<BankTracerConfiguration>& d) {
    d.Field("bonusPointAmount", &BankTracerConfiguration::bonusPointAmount)
        .Field("tracerObject", &BankTracerConfiguration::tracerObject, Required);
  }

  int bonusPointAmount = 0;
  Ref<Object> tracerObject;
};

/// Lights the tracer of the highest level that the bank has reached, and sounds when that is a new one.
class BankTracerController : public DelayedOneShotAudio {
 public:
  static void Describe(Description<BankTracerController>& d) {
    d.Base<DelayedOneShotAudio>()
        .Field("bonusPointsForwarder", &BankTracerController::bonusPointsForwarder, Required)
        .Field("bankTracers", &BankTracerController::bankTracers);
  }

 private:
  void WakeStep() override {
    std::ranges::sort(bankTracers, {}, &BankTracerConfiguration::bonusPointAmount);
    bonusPointsForwarder->ForwardBonusPoints += {this, &BankTracerController::TakePoints};
  }

  /// A game that starts in its free games has enabled this already when the points come.
  void TakePoints(int points) {
    if (std::exchange(bonusPoints, points) < 0 && IsActiveAndEnabled()) RestoreTracer();
  }

  void EnableStep() override {
    DelayedOneShotAudio::EnableStep();
    RestoreTracer();
  }

  void DisableStep() override {
    DelayedOneShotAudio::DisableStep();
    bonusPoints = -1;
    AdjustActiveTracer();
  }

  void Perform() override {
    if (!AdjustActiveTracer()) return Finish();
    // The next step may wait for the end of the clip, so that must have begun by then.
    if (ClipPlayer* entrance = Entrance()) entrance->Sample();
    DelayedOneShotAudio::Perform();
  }

  /// Whoever comes back finds it lit, without the clip that told of it.
  void RestoreTracer() {
    if (!AdjustActiveTracer()) return;
    if (ClipPlayer* entrance = Entrance()) entrance->JumpToEnd();
  }

  ClipPlayer* Entrance() const { return lit ? lit->Find<ClipPlayer>() : nullptr; }

  /// Says whether another one is lit now.
  bool AdjustActiveTracer() {
    Object* reached = nullptr;
    for (const auto& [points, tracer] : bankTracers) {
      if (points <= bonusPoints) reached = tracer.Get();
    }
    if (reached == lit.Get()) return false;
    if (lit) lit->SetActive(false);
    if (reached) reached->SetActive(true);
    lit = reached;
    return true;
  }

  Ref<BonusPointsForwarder> bonusPointsForwarder;
  /// Their objects begin switched off.
  std::vector<BankTracerConfiguration> bankTracers;

  int bonusPoints = -1;
  Ref<Object> lit;
};

PELZO_REGISTER(BankTracerController);

}  // namespace Pelzo::Games
