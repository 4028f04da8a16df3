#include "casino/lobby/LobbyView.h"
#include "casino/vip/VipRewards.h"
#include "casino/vip/YourVipStatus.h"
#include "host/services/ExternalServicesManager.h"
#include "host/services/desktop/DesktopServices.h"
#include "tests/casino/ViewStage.h"

namespace Pelzo::Casino {
namespace {

class VipPopups : public ViewStage {
 protected:
  void OpenAs(std::string_view tier, int points = 1200) {
    LogIn(fmt::format(R"({{"player": {{"accountId": "7&cc=x", "vipLevel": "{0}", "vipXP": {1}}},
      "vipRewards": {{"vipLevel": "{0}", "vipXP": {1}, "levelDetails": {{
        "Bronze": {{}}, "Silver": {{}}, "Gold": {{"coinPackagePercentExtra": 50, "vipXPPercentExtra": 50,
          "dailyBonusPercentExtra": 20, "hourlyBonusPercentExtra": 30, "friendGiftBonus": 10,
          "invitePercentExtra": 40, "emailGiftPercentExtra": 60, "fanPageGiftPercentExtra": 80}},
        "Platinum": {{"vipXPRequired": 5000, "coinPackagePercentExtra": 75}}, "Sapphire": {{}}, "Diamond": {{}}, "BlackDiamond": {{}}}}}}}})",
                      tier, points));
    Open();
  }

  void Open() {
    lobby.Popups.Show(LobbyView::VipRewards);
    Settle();
  }
};

TEST_F(VipPopups, TheStatusShowsTheWayToTheNextTierAndTheHostIsLocked) {
  OpenAs("Gold");
  EXPECT_EQ(TextOf("Progress/Points"), "1200 / 5000 VIP points");
  EXPECT_TRUE(Shows("Tiers/Gold"));
  EXPECT_FALSE(Shows("Tiers/Silver"));
  TapOn("HostTab");
  EXPECT_TRUE(Shows("HostLock/Tip"));
  EXPECT_FALSE(Shows("Host"));

  TapOn("SeeBenefits");
  int line = 0;
  for (const char* benefit : {"+50%", "1.5x", "+20%", "+30%", "+10%", "1.4x", "1.6x", "1.8x"}) {
    EXPECT_EQ(TextOf(fmt::format("Strip/Gold/Value{}", ++line)), benefit);
  }
  EXPECT_TRUE(Shows("Strip/Gold/You"));
  EXPECT_FALSE(Shows("Strip/Bronze/You"));
}

TEST_F(VipPopups, TheBenefitsOpenOnThePlayersPageAndVeilTheTopTierFromOthers) {
  OpenAs("Diamond");
  TapOn("BenefitsTab");
  EXPECT_FALSE(IsEnabled("Page2"));
  EXPECT_FALSE(Shows("Curtain"));
  TapOn("Benefits/Next");
  EXPECT_TRUE(Shows("Curtain"));
  EXPECT_FALSE(IsEnabled("Benefits/Next"));

  Deliver("Update", R"({"player": {"vipLevel": "BlackDiamond"}})");
  TapOn("StatusTab");
  TapOn("BenefitsTab");
  EXPECT_FALSE(IsEnabled("Page3"));
  EXPECT_FALSE(Shows("Curtain"));
}

TEST_F(VipPopups, ATopTierWritesToItsHostWithAnEscapedId) {
  OpenAs("Diamond", 16000);
  EXPECT_EQ(TextOf("Total/Points"), "16000");
  EXPECT_FALSE(Shows("Status/Progress"));
  TapOn("HostTab");
  EXPECT_TRUE(Shows("Host/Diamond") && !Shows("Host/BlackDiamond"));
  TapOn("Host/Write");
  EXPECT_THAT(links, testing::ElementsAre(testing::MatchesRegex("mailto:.+@.+\\?body=7%26cc%3Dx")));
}

TEST_F(VipPopups, ATipClosesAtASecondTapElsewhereAfterAWhileAndWithItsPage) {
  OpenAs("Gold");
  TapOn("BenefitsTab");
  const std::function<void()> closers[] = {[&] { TapOn("Lines/Daily/Help"); }, [&] { TapOn("Lines/Email/Help"); },
                                           [&] { TapOn("Popup_VipRewards/Title"); }, [&] { Advance(6); },
                                           [&] {
                                             Seen("Benefits").SetActive(false);
                                             Part("Popups/Popup_VipRewards/Body/Benefits").SetActive(true);
                                           }};
  for (const auto& close : closers) {
    TapOn("Lines/Daily/Help");
    EXPECT_TRUE(Shows("Tips/Daily"));
    close();
    EXPECT_FALSE(Shows("Tips/Daily"));
  }
}

TEST_F(VipPopups, TheCoinOfferKnowsOfADealOnlyUntilItsEnd) {
  OpenAs("Gold");
  LoadBundle("casino_deal_default");
  std::vector<bool> hadDeal;
  lobby.Views.Find<VipRewards>(LobbyView::VipRewards)->OnCoinOffer += [&](bool hasDeal) { hadDeal.push_back(hasDeal); };
  Deliver("StoreInventoryUpdate", R"({"serverTime": 1000000, "coinStore": {"type": "Default"},
          "dealButton": {"expiryTime": 1005000, "assetId": "casino_deal_default/Popup_Deal", "product": {"id": "deal"}}})");
  for (int i = 0; i < 2; ++i) {
    Open();
    TapOn("Gold/GetCoins");
    EXPECT_FALSE(Shows("Popup_VipRewards"));
    EXPECT_EQ(Shows("Popup_Deal"), i == 0);
    Advance(5);
  }
  EXPECT_EQ(hadDeal, (std::vector{true, false}));
}

TEST_F(VipPopups, ANewTierShowsItsOwnArtAndFigure) {
  OpenAs("Gold");
  TapOn("Popup_VipRewards/Close");
  Present("VIPLevelUp", R"({"endLevel": "Platinum"})");
  EXPECT_TRUE(Shows("Popup_VipLevelUp/Platinum"));
  EXPECT_FALSE(Shows("Popup_VipLevelUp/Gold"));
  EXPECT_THAT(TextOf("MoreCoins"), testing::HasSubstr("75%"));
  EXPECT_EQ(lobby.Model.VipRewards()->VipLevel, VIPTier::Tiers::Platinum);
}

TEST_F(VipPopups, ASharingThatAnswersLateOffersNothingToWhoHasMovedOn) {
  auto& network = dynamic_cast<DesktopSocialNetwork&>(Instance<ISocialNetwork>());
  network.share = {Outcome::Succeed, 60};
  ExternalServicesManager::Instance().Init();
  Advance(ExternalServicesManager::FacebookStartDelay + 0.1);
  ExternalServicesManager::Instance().FacebookLogin(false, false);
  OpenAs("Gold");
  TapOn("Popup_VipRewards/Close");
  CasinoModel::SetShareFlag(true);
  Present("VIPLevelUp", R"({"endLevel": "Platinum", "shareUrl": "https://example.com/tier"})");
  TapOn("Popup_VipLevelUp/CTA");
  TapOn("Popup_VipLevelUp/Close");
  ASSERT_FALSE(lobby.Run.IsPresenting());
  Advance(61);
  EXPECT_EQ(network.sharedLinks.size(), 1u);
  EXPECT_FALSE(lobby.Run.IsPresenting());
}

TEST_F(VipPopups, ALoginWithoutBenefitsLeavesThePopupUsable) {
  LogIn(R"({"player": {"vipLevel": "Silver"}})");
  Open();
  EXPECT_FALSE(Shows("Status/Progress"));
  TapOn("BenefitsTab");
  TapOn("Popup_VipRewards/Close");
  EXPECT_FALSE(lobby.Run.IsPresenting());
}

TEST_F(VipPopups, YourStatusWritesIntoTheTierThatItShows) {
  Author(R"(
Yours:
  components: [YourVipStatus: { VipStatuses: Tier* }]
  children:
    Tier$i: { repeat: 3, components: [Label: { font: Lato-Heavy }, VipStatus: { VipStatusText: . }] })");
  auto& yours = Place<Vip::YourVipStatus>("Yours", &host.Owner());
  yours.SetVipTier(VIPTier::Tiers::Silver);
  yours.SetText("Almost Gold");
  EXPECT_EQ(TextOf("Yours/Tier1"), "Almost Gold");
  EXPECT_FALSE(Shows("Yours/Tier0"));
}

}  // namespace
}  // namespace Pelzo::Casino
