#include <gmock/gmock.h>

#include "casino/social/banners/Banner.h"
#include "tests/casino/LobbyStage.h"
#include "tests/support/Gestures.h"

namespace Pelzo::Casino {
namespace {

class Banners : public LobbyStage {
 protected:
  Banner& Strip() const { return *Ref(host.Owner().FindInChildren<Banner>()); }
  Texts Shown() const {
    Texts names;
    for (const BannerItem* item : Strip().Owner().FindAllInChildren<BannerItem>()) {
      if (item->Owner().IsActive()) names.push_back(item->Owner().Name());
    }
    return names;
  }
};

TEST_F(Banners, FollowTheKindOfLoginAndTellWhichWasTapped) {
  LogIn();
  EXPECT_EQ(Shown(), Texts{"Banner_FacebookConnect"});
  Deliver("account/login/facebook");
  EXPECT_EQ(Shown(), Texts{"Banner_Default"});
  lobby.Logins.FacebookLogout();
  EXPECT_EQ(Shown(), Texts{"Banner_FacebookConnectNoReward"});

  Texts tapped;
  Strip().BannerClickEvent += [&](const BannerModel& banner) { tapped.push_back(banner.Type); };
  Settle();
  lobby.Locks.Take({Lock::Launch});
  Tap(Strip());
  lobby.Locks.Release({Lock::Launch});
  Tap(Strip());
  EXPECT_EQ(tapped, Texts{"FACEBOOK_CONNECT"});
}

TEST_F(Banners, PromiseTheRewardForConnectingOnlyToWhoHasNotHadIt) {
  LogIn();
  Deliver("account/login/email", R"({"player": {"accountId": "2", "alreadyMerged": true}})");
  EXPECT_EQ(Strip().Owner().FindAllInChildren<BannerItem>().size(), 1u);
  EXPECT_EQ(Shown(), Texts{"Banner_FacebookConnectNoReward"});
}

TEST_F(Banners, TakeTurnsAlsoAfterTheFooterWasAwayBetweenTwo) {
  LogIn();
  Deliver("account/login/facebook");
  Deliver("account/login/guest");
  ASSERT_TRUE(AdvanceUntil([&] { return Shown().empty(); }, 20));
  Strip().Owner().SetActive(false);
  Strip().Owner().SetActive(true);
  EXPECT_EQ(Shown(), Texts{"Banner_Default"});
  EXPECT_TRUE(AdvanceUntil([&] { return Shown() == Texts{"Banner_FacebookConnect"}; }, 20));
}

}  // namespace
}  // namespace Pelzo::Casino
