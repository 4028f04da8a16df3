// The conditions and steps of the badges' jackpot. The conditions are read, and never tell of a change.

#include "bonuses/badges/BigActionJackpotSceneController.h"
#include "engine/flow/contract/FlowStep.h"
#include "engine/slot/idle/IdleController.h"
#include "engine/slot/messages/MessageCycleController.h"
#include "integration/ICasinoManager.h"

namespace Pelzo::Games {

class BigActionJackpotEligibilityCondition : public Component, public IConditional {
 public:
  static void Describe(Description<BigActionJackpotEligibilityCondition>& d) {
    d.Field("availability", &BigActionJackpotEligibilityCondition::availability);
  }

  bool Passes() const override { return availability && availability->Available(); }

 private:
  Ref<BigActionJackpotAvailability> availability;
};
PELZO_REGISTER(BigActionJackpotEligibilityCondition);

class BigActionJackpotWinCondition : public Component, public IConditional {
 public:
  static void Describe(Description<BigActionJackpotWinCondition>& d) {
    d.Field("dataForwarder", &BigActionJackpotWinCondition::dataForwarder, Required);
  }

  bool Passes() const override { return dataForwarder->Win(); }

 private:
  Ref<BigActionJackpotDataForwarder> dataForwarder;
};
PELZO_REGISTER(BigActionJackpotWinCondition);

/// Passes once after each signal. Reading it uses the signal up, so it serves one reader.
class OneShotCondition : public Component, public IConditional {
 public:
  bool Passes() const override { return std::exchange(signalled, false); }

 protected:
  mutable bool signalled = false;
};

/// Passes once, when the lobby's popups have first run out.
class BigActionJackpotPopupClosedCondition : public OneShotCondition {
  void WakeStep() override {
    awaiting.Add(Instance<ICasinoManager>().PopupQueueFinishedEvent, {this, [this] {
                                                                        awaiting.Clear();
                                                                        signalled = true;
                                                                      }});
  }

  Subscriptions awaiting;
};
PELZO_REGISTER(BigActionJackpotPopupClosedCondition);

/// Passes once after each update of the availability.
class BigActionJackpotIdleRestartCondition : public OneShotCondition {
 public:
  static void Describe(Description<BigActionJackpotIdleRestartCondition>& d) {
    d.Field("availability", &BigActionJackpotIdleRestartCondition::availability, Required);
  }

 private:
  void WakeStep() override {
    availability->AvailabilityUpdatedEvent += {this, [this] { signalled = true; }};
  }

  Ref<BigActionJackpotAvailability> availability;
};
PELZO_REGISTER(BigActionJackpotIdleRestartCondition);

/// Performs one of two steps, as the jackpot can be won at this bet or not.
class BigActionJackpotEligibleDelayController : public FlowStep {
 public:
  static void Describe(Description<BigActionJackpotEligibleDelayController>& d) {
    using Self = BigActionJackpotEligibleDelayController;
    d.Field("condition", &Self::condition, Required)
        .Field("eligibleDelay", &Self::eligibleDelay)
        .Field("ineligibleDelay", &Self::ineligibleDelay)
        .Field("playOnlyIfConditionChanged", &Self::playOnlyIfConditionChanged);
  }

 private:
  void WakeStep() override { currentStateOfCondition = condition->Passes(); }

  void Perform() override {
    const bool eligible = condition->Passes();
    activeDelay = eligible ? eligibleDelay : ineligibleDelay;
    const bool changed = std::exchange(currentStateOfCondition, eligible) != eligible;
    if (playOnlyIfConditionChanged && !changed) return Finish();
    FinishWith(activeDelay);
  }

  void PassInterruptOn(bool callDelayFinished) override { activeDelay.Interrupt(callDelayFinished); }

  Ref<BigActionJackpotEligibilityCondition> condition;
  DelayObject eligibleDelay, ineligibleDelay, activeDelay;
  bool playOnlyIfConditionChanged = false;
  bool currentStateOfCondition = false;
};
PELZO_REGISTER(BigActionJackpotEligibleDelayController);

/// Starts the celebration of a winning spin, which goes on after the step.
class BigActionJackpotWinCycleController : public InstantStep {
  void Act() override {
    const Ref scene(FindInSceneOf<BigActionJackpotSceneController>(*this));
    scene->celebrationController->Play();
    scene->overlayController->Play();
  }
};
PELZO_REGISTER(BigActionJackpotWinCycleController);

/// Takes its reels and its rules screen from the manager.
template <class Base>
class WithJackpotScene : public Base {
  void WakeStep() override {
    if (const auto* manager = BigActionJackpotManager::Of(*this)) {
      this->reelContainer = manager->reelContainer.Get();
      this->gameRulesController = manager->gameRulesController;
    }
    Base::WakeStep();
  }
};

class BigActionJackpotIdleController : public WithJackpotScene<IdleController> {};
PELZO_REGISTER(BigActionJackpotIdleController);

class BigActionJackpotMessageCycleController : public WithJackpotScene<MessageCycleController> {};
PELZO_REGISTER(BigActionJackpotMessageCycleController);

}  // namespace Pelzo::Games
