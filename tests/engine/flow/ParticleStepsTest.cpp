#include "runtime/effects/ParticleSystem.h"
#include "tests/engine/FlowStage.h"

namespace Pelzo::Games {
namespace {

/// A system that emits for a second, or without end, and whose particles live for another.
class ParticleSteps : public FlowStage {
 protected:
  void BuildStep(const std::string& step, bool loop = false) {
    Build("Sparks: { components: [ParticleSystem: { playOnEnable: false, rate: 30, lifetime: 1, loop: " +
          fmt::to_string(loop) + " }] }\nStep: { components: [" + step + "] }");
  }
  ParticleSystem& Sparks() { return At<ParticleSystem>("Sparks"); }
};

TEST_F(ParticleSteps, AStepWaitsForItsSystemAsItIsTold) {
  struct Case {
    const char* delayBehavior;
    double finishesAfter;
    bool emitsOn = false;
  };
  const Case cases[] = {
      {"EmitOne", 0}, {"Loop", 0, true}, {"WhileEmitting", 1}, {"WhilePlaying", 2}, {"WhileAlive", 2}};
  for (const auto& [behavior, seconds, emitsOn] : cases) {
    BuildStep(fmt::format("DelayedParticleSystem: {{ targetParticleSystem: Sparks, delayBehavior: {} }}", behavior));
    Perform("Step");
    EXPECT_EQ(finished, 0) << behavior;
    if (seconds > 0) Advance(seconds - 0.2);
    EXPECT_EQ(finished, 0) << behavior;
    Advance(0.3);
    EXPECT_EQ(std::exchange(finished, 0), 1) << behavior;
    EXPECT_EQ(Sparks().IsEmitting(), emitsOn) << behavior;
  }
}

TEST_F(ParticleSteps, ASystemIsSwitchedOnForItsStepAndOffWithItsLastParticle) {
  BuildStep(
      "DelayedParticleSystem: { targetParticleSystem: Sparks, delayBehavior: WhileEmitting, activateOnDelay: true, "
      "deactivateWhenDead: true }");
  At("Sparks").SetActive(false);
  Perform("Step");
  Advance(1.5);
  EXPECT_EQ(finished, 1);
  EXPECT_TRUE(At("Sparks").IsActive());
  Advance(1);
  EXPECT_FALSE(At("Sparks").IsActive());
}

TEST_F(ParticleSteps, SystemsPlayUntilTheInterruptOrAStepThatStopsThem) {
  BuildStep("DelayedParticles: [Sparks]", true);
  Perform("Step");
  Advance(3);
  EXPECT_TRUE(Sparks().IsEmitting());
  Interrupt("Step", true);
  EXPECT_FALSE(Sparks().IsEmitting());
  EXPECT_EQ(finished, 1);

  BuildStep("DelayedStopParticleSystem: { targetParticleSystems: [Sparks], deactivateWhenAllDead: true }", true);
  Sparks().Play();
  Advance(1);
  Perform("Step");
  EXPECT_EQ(finished, 2);
  Advance(0.5);
  EXPECT_TRUE(Sparks().IsAlive());
  Advance(1);
  EXPECT_FALSE(At("Sparks").IsActive());
}

}  // namespace
}  // namespace Pelzo::Games
