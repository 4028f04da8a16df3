// The small parts of a roll's flows. Only content names them.

#include "engine/flow/animation/DelayedAnimation.h"
#include "engine/flow/forwarders/WinsForwarder.h"
#include "integration/ICabinetManager.h"
#include "runtime/core/Random.h"
#include "titles/dunmore/DunmoreController.h"

namespace Pelzo::Games {

/// Waits for the cards, and puts them on the dice.
class DunmoreRollController : public FlowStep {
 public:
  static void Describe(Description<DunmoreRollController>& d) {
    d.Field("dunmoreController", &DunmoreRollController::dunmoreController, Required);
  }

 private:
  /// The dice get their faces even if the step is interrupted.
  void Perform() override {
    Run(waiting, SetDiceWhenKnown());
    FinishAfter(waiting);
  }

  Routine SetDiceWhenKnown() {
    while (!dunmoreController->DataReceived) co_await NextFrame();
    dunmoreController->SetDunmore();
  }

  Ref<DunmoreController> dunmoreController;
  RoutineHandle waiting;
};
PELZO_REGISTER(DunmoreRollController);

/// Plays one of a die's tumbles, by chance.
class DunmoreRandomDieDelayedAnimation : public DelayedAnimation {
 public:
  static void Describe(Description<DunmoreRandomDieDelayedAnimation>& d) {
    d.Base<DelayedAnimation>().Field("dieAnimationClips", &DunmoreRandomDieDelayedAnimation::dieAnimationClips);
  }

  void Check(const Report& report) override {
    for (const auto& clip : dieAnimationClips) CheckClip(clip, report);
  }

 private:
  void WakeStep() override { Select(0); }

  void Perform() override {
    Select(Random::Instance().Integer(0, std::ssize(dieAnimationClips)));
    DelayedAnimation::Perform();
  }

  void Select(int index) {
    if (!dieAnimationClips.empty()) SelectClip(dieAnimationClips[index]);
  }

  std::vector<AssetRef<Clip>> dieAnimationClips;
};
PELZO_REGISTER(DunmoreRandomDieDelayedAnimation);

/// Passes after a roll that won nothing in auto-play, which would otherwise be swept away before it could be read.
class DelayedAutoPlayCondition : public Component, public IConditional {
 public:
  static void Describe(Description<DelayedAutoPlayCondition>& d) {
    d.Field("winsForwarder", &DelayedAutoPlayCondition::winsForwarder, Required);
  }

  bool Passes() const override { return delayAutoPlay; }

 private:
  void WakeStep() override { winsForwarder->ForwardWins += {this, &DelayedAutoPlayCondition::ProcessWins}; }

  void ProcessWins(const WinList& wins) {
    delayAutoPlay = wins.empty() && Instance<ICabinetManager>().GetCurrentDashConfiguration().AutoPlayEnabled;
  }

  Ref<WinsForwarder> winsForwarder;
  bool delayAutoPlay = false;
};
PELZO_REGISTER(DelayedAutoPlayCondition);

}  // namespace Pelzo::Games
