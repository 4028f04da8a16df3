#include "engine/slot/game/ReelController.h"
#include "engine/slot/messages/IMessageCycleManager.h"
#include "tests/engine/FlowStage.h"

namespace Pelzo::Games {
namespace {

void NoteSteering(const std::string& entry) { FlowJournal::Instance().Note(entry); }

struct NotingCycle : Component, IMessageCycleManager, IMessageCycleMessage {
  void SetNextMessage(int index, bool now, bool snap) override {
    NoteSteering(fmt::format("Next({},{},{})", index, now, snap));
  }
  void SwapTo(IMessageCycleMessage&, bool snapOff) override { NoteSteering(fmt::format("SwapTo({})", snapOff)); }
  void InterruptSwap(bool) override { NoteSteering("InterruptSwap"); }
  void SwapBack() override { NoteSteering("SwapBack"); }
  void EnableNonIdleMonitor(bool enable) override { NoteSteering(fmt::format("Monitor({})", enable)); }
};

struct NotingReelController : ReelController {
  static void Describe(Description<NotingReelController>&) {}

  bool Slam() override { return NoteSteering("Slam"), true; }
  void WakeStep() override {}
  void EnableStep() override {}
  void DestroyStep() override {}
};

PELZO_REGISTER(NotingCycle);
PELZO_REGISTER(NotingReelController);

using SteeringSteps = FlowStage;

TEST_F(SteeringSteps, EachIsDoneAtOnceAndUndoesOnlyWhatItDid) {
  const std::pair<std::string, std::string> cases[] = {
      {"DelayedChangeMessageCycleIndex: { messageCycleManager: Game, newIndex: 2, snap: true }",
       "Next(2,false,true) Next(2,false,true)"},
      {"DelayedChangeMessageCycleDisplay: { messageCycleManager: Game, message: Game, snapCurrentMessage: true }",
       "SwapTo(true) InterruptSwap SwapBack"},
      {"DelayedStopMessageCycleNonIdleTimer: Game", "Monitor(false) Monitor(false) Monitor(true) Monitor(true)"},
      {"DelayedStopMessageCycleNonIdleTimer", ""},
      {"DelayedReelsStop: Game", "Slam Slam Slam"},
  };
  for (const auto& [step, journal] : cases) {
    Build("Game: { components: [NotingCycle, NotingReelController] }\nStep: { components: [" + step + "] }");
    Perform("Step");
    Perform("Step");
    EXPECT_EQ(std::exchange(finished, 0), 2) << step;
    Interrupt("Step", false);
    if (auto* undo = At("Step").Find<ICleanup>()) undo->Cleanup(), undo->Cleanup();
    EXPECT_EQ(Journal(), journal) << step;
  }
}

}  // namespace
}  // namespace Pelzo::Games
