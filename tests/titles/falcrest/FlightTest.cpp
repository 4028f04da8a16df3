#include "engine/flow/forwarders/WinsForwarder.h"
#include "tests/engine/FlowStage.h"

namespace Pelzo::Games {
namespace {

TEST_F(FlowStage, AFalconDoesNotHangInTheSkyOnceTheRulesHaveHiddenHim) {
  Author("Pass: !Clip { tracks: { Falcon.active: { 0: true, 2 step: false } } }");
  Build(R"(Wins: { components: [WinsForwarder] }
Sky: { components: [ClipPlayer], children: { Falcon: { active: false } } }
Flight: { components: [FalcrestDelayedAnyWinAnimation: { winsForwarder: Wins, animationComponent: Sky, animationClip: Pass, animatedObjectsToTurnOff: [Sky/Falcon] }] })");
  At<WinsForwarder>("Wins").ForwardWins({IWinData()});
  Perform("Flight");
  Advance(1);
  ASSERT_TRUE(At("Sky/Falcon").IsActive());
  scene->SetActive(false);
  scene->SetActive(true);
  EXPECT_FALSE(At("Sky/Falcon").IsActive());
}

}  // namespace
}  // namespace Pelzo::Games
