#include "engine/flow/forwarders/WinsForwarder.h"
#include "runtime/effects/ParticleSystem.h"
#include "tests/engine/SoundStage.h"
#include "tests/support/FakeCabinet.h"
#include "tests/titles/NoReels.h"

namespace Pelzo::Games {
namespace {

class JackpotCelebration : public SoundStage {
 protected:
  JackpotCelebration() {
    Author("Bounce: !Clip { wrap: Loop, tracks: { position.y: { 0: 0, 10: 100 } } }");
    BuildLoaded(R"(Reels: { components: [NoReels, WinsForwarder] }
Coins: { template: Particles_CoinShower, active: false, set: { loop: true } }
Meters: { components: [ClipPlayer: { clips: [Bounce] }] }
Celebration:
  components:
    - ProgressiveCelebrationController:
        { winsForwarder: Reels, reelContainer: Reels, systemsToPlay: [Coins], clipToPlay: Three,
          progressiveBounceAnimation: Meters, progressiveBounce: Bounce })");
  }
  void Reply(const char* level) { At<WinsForwarder>("Reels").ForwardWins({{}, {.ProgressiveLevelName = level}}); }
  void Land() { At<NoReels>("Reels").AllReelsStopped(), Advance(0.2); }
  bool Rains() { return At<ParticleSystem>("Coins").IsEmitting(); }
  float Height() { return At("Meters").GetTransform().position.y; }

  FakeCabinet& cabinet = FakeCabinet::Install();
};

TEST_F(JackpotCelebration, ItRunsOnceFromTheStopOfTheReelsToTheEndOfTheCount) {
  Reply("Major");
  EXPECT_FALSE(Rains());
  Land();
  Land();
  EXPECT_TRUE(Rains());
  EXPECT_EQ(Heard(), "Three 1.0");
  EXPECT_NEAR(Height(), 4, 0.5);

  cabinet.CompleteRollup(true);
  Step();
  EXPECT_FALSE(Rains());
  EXPECT_EQ(Heard(), "");
  EXPECT_EQ(Height(), 0);
}

TEST_F(JackpotCelebration, NeitherAPlainWinNorTheJackpotOfAnEarlierSpinStartsIt) {
  Reply("");
  Land();
  EXPECT_FALSE(Rains());

  Reply("Major");
  At<NoReels>("Reels").SpinPrepared();
  Land();
  EXPECT_FALSE(Rains());
}

}  // namespace
}  // namespace Pelzo::Games
