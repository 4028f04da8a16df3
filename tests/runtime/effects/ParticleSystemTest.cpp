/*
 * Builds particle systems from template text, runs them through simulated time and checks how many
 * particles they hold, which state they report and where they draw. Play and Stop drive a system,
 * while its particles live on after emission ends.
 */
#include "runtime/effects/ParticleSystem.h"

#include "runtime/drawing/Camera.h"
#include "tests/support/Picture.h"
#include "tests/support/Stage.h"

namespace Pelzo {
namespace {

class Particles : public Stage {
 protected:
  ParticleSystem& Make(const std::string& fields, Object* parent = nullptr) {
    return Author("Effect: { components: [ParticleSystem: { " + fields + " }] }")
        .LoadTemplate<ParticleSystem>("Effect")
        .Instantiate(parent);
  }
};

// The rate yields 20 whole particles from 20.5, and the bursts add 105. The lifetime of 9 outlasts
// the run, so none has died when they are counted. Frames of 0.3 seconds step over both the burst
// at 0.5 and the end at 1.
TEST_F(Particles, ARoundEmitsItsRateAndBurstsWhateverTheFrameRate) {
  for (const double frame : {1.0 / 60, 0.3}) {
    auto& system = Make("duration: 1, rate: 20.5, lifetime: 9, bursts: [{ count: 5 }, { at: 0.5, count: 100 }]");
    system.Play();
    for (double time = 0; time < 2; time += frame) App().RunFrame(frame);
    EXPECT_EQ(system.Particles().size(), 125) << frame;
  }
}

TEST_F(Particles, ItEmitsThenPlaysOnThenLivesOnlyInItsChildren) {
  auto& system = Make("playOnEnable: false, duration: 1, rate: 30, lifetime: 1");
  Make("playOnEnable: false, duration: 1, rate: 30, lifetime: 2", &system.Owner());
  const auto stateAfter = [&](double seconds) {
    Advance(seconds);
    return std::tuple(system.IsEmitting(), system.IsPlaying(), system.IsAlive());
  };
  EXPECT_EQ(stateAfter(0.5), std::tuple(false, false, false));
  system.Play();
  EXPECT_EQ(stateAfter(0.5), std::tuple(true, true, true));
  EXPECT_EQ(stateAfter(1), std::tuple(false, true, true));
  EXPECT_EQ(stateAfter(1), std::tuple(false, false, true));
  EXPECT_EQ(stateAfter(1), std::tuple(false, false, false));
}

TEST_F(Particles, AStopLetsThemFadeUnlessItClearsAndSoDoesSwitchingOff) {
  auto& system = Make("loop: true, prewarm: true, rate: 1000000");
  // No frame has run yet, so these particles come from prewarming, and the cap holds despite the
  // huge rate.
  EXPECT_THAT(system.Particles().size(), testing::AllOf(testing::Gt(0), testing::Le(ParticleSystem::MostParticles)));
  system.Stop();
  EXPECT_FALSE(system.IsStopped());
  system.Stop(true, ParticleStop::StopEmittingAndClear);
  EXPECT_TRUE(system.IsStopped());
  system.Play();
  system.Owner().SetActive(false);
  system.Play();
  EXPECT_FALSE(system.IsAlive()) << "Nothing may wait for a system that is switched off.";
}

TEST_F(Particles, TheyFallAndATrailStaysBehindItsEmitter) {
  Spawn<Camera>();
  auto& system = Make("bursts: [{ count: 1 }], lifetime: 9, gravity: [0, -200], size: 20, leavesTrail: true");
  system.GetTransform().position.x = 300;
  Advance(1);
  // The particle falls 200 * 1² / 2 = 100 units, from y = 360 to 260, and stays at x = 640 though
  // its emitter has moved 300 to the right.
  EXPECT_EQ(Picture().DrawnArea(), (Rect{630, 250, 20, 20}));
}

}  // namespace
}  // namespace Pelzo
