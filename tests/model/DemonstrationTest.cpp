#include "host/network/link/NetworkManager.h"
#include "host/services/ServiceRequests.h"
#include "model/CasinoModel.h"
#include "tests/support/sandbox/SandboxStage.h"

namespace Pelzo::Casino {
namespace {

using namespace ServerEvents;
using testing::ElementsAre;
using testing::IsEmpty;

/// The casino model behind the real link, with the sandbox as the program runs it.
class DemonstrationTest : public SandboxStage {
 protected:
  /// Each event that shows within so many seconds, with the number of acknowledgements that it is owed.
  std::vector<std::pair<std::string, std::size_t>> ShownWithin(double seconds) {
    Advance(seconds);
    std::vector<std::pair<std::string, std::size_t>> shown;
    while (const auto event = model.Events.GetNextQueuedEvent()) {
      shown.emplace_back(event->Type(), event->ServerCallbackObjects().size());
    }
    return shown;
  }

  CasinoModel model;
};

TEST_F(DemonstrationTest, ANewPlayerSeesARepeatDroppedTwoSalesMergedAndAPromotionEnd) {
  using testing::Pair;
  server.script.demonstrates = true;
  CasinoModel::GetApplicationState().CurrentScene = Scene::Lobby;
  IServerProxy& link = NetworkManager::SelectProxy(ServerProxy::RGS);
  link.ServerMessageEvent += {&model, &CasinoModel::UpdateData};
  link.ServerReadyEvent += [&link] { link.CallServer(GuestLoginRequest({})); };
  link.Connect();

  EXPECT_THAT(ShownWithin(2), ElementsAre(Pair(TriggerPrivacyPopup, 1), Pair(TriggerDailyBonus, 1),
                                          Pair(WelcomeBonusPromo, 1), Pair(TriggerSalePopup, 2),
                                          Pair(FreeCoinsOffer, 1), Pair(TriggerPromoSpinToWinProgressPopup, 1)));
  EXPECT_TRUE(model.VipRewards());
  EXPECT_THAT(ShownWithin(57), IsEmpty());
  EXPECT_THAT(ShownWithin(3), ElementsAre(Pair(testing::HasSubstr("SpinToWinEnded"), 0)));
}

}  // namespace
}  // namespace Pelzo::Casino
