#include "bonuses/shared/SpriteFlight.h"
#include "engine/flow/contract/GameLoadUtility.h"
#include "engine/flow/sequencers/Sequencer.h"
#include "engine/slot/meters/IncrementalRollupMeter.h"
#include "engine/slot/reels/IReelContainer.h"
#include "titles/pindle/BonusPointsForwarder.h"

namespace Pelzo::Games {

class DelayedBankingAnimation : public SpriteFlight {};

/// Flies the symbols that count to the bank, one after another and one from each reel at most, and counts each in.
class BankingController : public FlowStep {
 public:
  static void Describe(Description<BankingController>& d) {
    d.Field("bonusPointsForwarder", &BankingController::bonusPointsForwarder, Required)
        .Field("reelContainer", &BankingController::reelContainer, Required)
        .Field("symbolName", &BankingController::symbolName)
        .Field("bankingAnimation", &BankingController::bankingAnimation, Required)
        .Field("delayedParticleSystem", &BankingController::delayedParticleSystem)
        .Field("meterRollup", &BankingController::meterRollup, Required)
        .Field("bankingSound", &BankingController::bankingSound)
        .Field("bankDestination", &BankingController::bankDestination, Required);
  }

 private:
  void WakeStep() override {
    bonusPointsForwarder->ForwardBonusPoints += {this, &BankingController::ForwardBonusPoints};
    bankingSequence.AddDelayElement(bankingAnimation.Get(), true);
    bankingSequence.AddDelayElement(delayedParticleSystem, false);
    bankingSequence.AddDelayElement(meterRollup.Get(), false);
    bankingSequence.AddDelayElement(bankingSound, false);
  }

  /// A run may not tell that its bank is empty.
  void EnableStep() override {
    if (!lastSetBonusPoints) meterRollup->SetValue(0);
  }

  void DisableStep() override { lastSetBonusPoints.reset(); }

  /// Points that come while the scene is hidden begin a run, or take one up, and so are not counted in.
  void ForwardBonusPoints(int points) {
    if (lastSetBonusPoints && IsActiveAndEnabled()) {
      meterRollup->ChangeValue(points);
    } else {
      meterRollup->SetValue(points);
    }
    lastSetBonusPoints = points;
    windowIsUncounted = IsActiveAndEnabled() && GameLoadUtility::GameLoaded();
  }

  /// After a refused spin the window still shows symbols that were counted.
  void Perform() override { std::exchange(windowIsUncounted, false) ? BankFrom(0) : FinishAtEndState(); }

  void BankFrom(std::size_t reel) {
    const SymbolGrid window = reelContainer->DisplayingSymbols();
    while (reel < window.size() && !BankedOn(window[reel])) ++reel;
    if (reel >= window.size()) return FinishAtEndState();
    bankingAnimation->SetupSprite(*BankedOn(window[reel]), bankDestination->GetTransform().WorldPosition());
    bankingSequence.PerformDelayAction(WhileThisRuns({this, [this, reel] { BankFrom(reel + 1); }}));
  }

  const SpriteRenderer* BankedOn(const SymbolColumn& reel) const {
    for (const auto& symbol : reel) {
      if (symbol && symbol->SymbolName() == symbolName) return symbol->Owner().Find<SpriteRenderer>();
    }
    return nullptr;
  }

  void Interrupt() override {
    if (bankingSequence.SequenceRunning()) bankingSequence.InterruptReset(false);
    meterRollup->SetValue(lastSetBonusPoints.value_or(0));
  }

  Ref<BonusPointsForwarder> bonusPointsForwarder;
  Ref<IReelContainer> reelContainer;
  std::string symbolName = "JP";
  Ref<DelayedBankingAnimation> bankingAnimation;
  DelayObject delayedParticleSystem;
  Ref<IncrementalRollupMeterBase> meterRollup;
  DelayObject bankingSound;
  Ref<Object> bankDestination;

  Sequencer bankingSequence;
  std::optional<int> lastSetBonusPoints;
  bool windowIsUncounted = false;
};

PELZO_REGISTER(BonusPointsForwarder);
PELZO_REGISTER(DelayedBankingAnimation);
PELZO_REGISTER(BankingController);

}  // namespace Pelzo::Games
