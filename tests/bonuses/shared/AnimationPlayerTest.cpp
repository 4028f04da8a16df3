#include "bonuses/shared/AnimationPlayer.h"
#include "tests/engine/FlowStage.h"

namespace Pelzo::Games {
namespace {

class AnimationPlayers : public FlowStage {
 protected:
  AnimationPlayers() {
    Build(R"(It:
  components:
    - ClipPlayer: { clips: { Out: { tracks: { position.x: { 0: 1, 1: 10 } } }, Far: { tracks: { position.x: { 0: 2, 2: 20 } } } } }
    - AnimationPlayer: .
    - AnimationResetHelper: { clipsToReset: [Far], resetWhenEnabled: true })");
  }

  AnimationPlayer& Player() { return At<AnimationPlayer>("It"); }
  float X() { return At("It").GetTransform().position.x; }
};

TEST_F(AnimationPlayers, OnlyTheLastClipCallsBackAndAStopCallsThatAgainWithoutAPose) {
  EXPECT_EQ(X(), 2);
  Player().Play("Out", {this, [this] { finished += 100; }});
  Player().Play("Far", {this, [this] { ++finished; }});
  Advance(1.5);
  EXPECT_EQ(finished, 0);
  Advance(1);
  EXPECT_EQ(finished, 1);

  Player().Stop("Out");
  EXPECT_EQ(finished, 2);
  EXPECT_EQ(X(), 20);
}

}  // namespace
}  // namespace Pelzo::Games
