#include "casino/lobby/LobbyView.h"
#include "tests/casino/OfferStage.h"

namespace Pelzo::Casino {
namespace {

/// A new guest has the account screens open, and somebody is about to log in there.
class PlayerChange : public OfferStage {
 protected:
  PlayerChange() {
    Deliver("account/login/guest", R"({"isNewPlayer": true, "player": {"accountId": "1"}})");
    lobby.Logins.OpenAccountScreen(AccountScreen::SwitchAccounts);
    Settle();
  }

  void BeginLogin() { lobby.Logins.EmailLogin("ann@pelzo.example", "three bells"); }
  void FinishLogin() {
    Deliver("account/login/email", R"({"player": {"accountId": "2", "coins": 500, "level": 60}})");
    Advance(3);
  }

  /// The next popup that shows, as the name of its object.
  std::string Up() const {
    for (const Object* host : Part("Popups").Children()) {
      for (const Object* popup : host->Children()) {
        if (host->IsActive() && popup->IsActive()) return popup->Name();
      }
    }
    return "";
  }
  bool HasToast() const { return Part("Toasts").ChildCount() > 0; }
};

TEST_F(PlayerChange, NothingThatTheLastOneWasToSeeReachesTheNext) {
  EXPECT_EQ(lobby.Hints.Current(), Hint::Gifts);
  DeliverEvent("TournamentComplete", R"({"playerResult": {"rank": 1, "reward": 100, "result": "TournamentPlaced"}})");
  DeliverEvent("TriggerPromoSpinToWinProgressPopup",
               fmt::format(R"({{"expiryTime": {}, "endedAssetId": "promo/Ended"}})", In(60)));
  Deliver("DailyBonusMysteryHit");
  Deliver("StoreInventoryUpdate", R"({"dealButton": {}})");
  Deliver("GiftReceived", R"({"type": "CasinoGift", "id": "gift"})");
  Deliver("TriggerPromoBonusRushInfoPopup", fmt::format(R"({{"expiryTime": {}}})", In(600)));
  EXPECT_TRUE(Seen("TopHud/Deal") && Seen("Footer/Gifts/Badge") && Seen("Footer/Rush"));
  BeginLogin();
  // Awards that come ahead of the login's reply bring the next one's record.
  Deliver("Update", R"({"player": {"accountId": "2", "coins": 500}})");
  FinishLogin();
  Deliver("Update", fmt::format(R"({{"serverTime": {}}})", In(3600)));
  Advance(3);

  EXPECT_EQ(lobby.Balance.Shown(), 500);
  EXPECT_EQ(lobby.Hints.Current(), Hint::None);
  EXPECT_EQ(Up(), "");
  EXPECT_FALSE(HasToast());
  EXPECT_FALSE(Seen("TopHud/Deal") || Seen("Footer/Gifts/Badge") || Seen("Footer/Rush"));
  Deliver("InviteRewardReceived", R"({"type": "Invite", "id": "own"})");
  Settle();
  EXPECT_TRUE(Seen("Toasts/Toast_Gifting_InviteReward")) << "The next one's first toast is their own.";
}

TEST_F(PlayerChange, ADealThatTheLastOneBoughtStaysOnOfferToTheNext) {
  lobby.Purchases.BuyDeal("deal", "store.deal");
  Settle();
  host.HandleTransactionFailure("deal", "USER_CANCELLED");
  BeginLogin();
  FinishLogin();
  Deliver("StoreInventoryUpdate", R"({"dealButton": {}})");
  Deliver("PurchaseValidationSuccess", R"({"productId": "deal"})");
  Advance(6);
  EXPECT_TRUE(Seen("TopHud/Deal"));
}

TEST_F(PlayerChange, AnotherNewPlayerIsLedFromTheStartToo) {
  lobby.Hints.Complete(Hint::Gifts);
  Deliver("account/login/guest", R"({"isNewPlayer": true, "player": {"accountId": "2"}})");
  EXPECT_EQ(lobby.Hints.Current(), Hint::Gifts);
}

TEST_F(PlayerChange, WhatComesAheadOfTheLoginsReplyIsTheNextOnes) {
  BeginLogin();
  Deliver("DailyBonusMysteryHit");
  DeliverEvent("EmailVerified", R"({"type": "Verified", "coinReward": 200})");
  Deliver("PiggyBankData", R"({"total": 7000})");
  DeliverEvent("WelcomeBonusPromo", R"({"coins": 50, "player": {"accountId": "1"}})");
  FinishLogin();

  EXPECT_EQ(lobby.Balance.Shown(), 300);
  EXPECT_EQ(Up(), "Popup_Reward_EmailVerification");
  EXPECT_TRUE(lobby.Views.Find(LobbyView::PiggyBank)->CanBeRendered());
  Choose("Popup_Reward_EmailVerification/CTA");
  EXPECT_EQ(lobby.Balance.Shown(), 500);
  EXPECT_EQ(Up(), "");
  EXPECT_TRUE(HasToast());
}

// A server takes its time, and meanwhile the socket is the last player's.
TEST_F(PlayerChange, NewsThatCameLongBeforeTheLoginsReplyIsNotForTheNextOneUnlessItNamesThem) {
  BeginLogin();
  Deliver("DailyBonusMysteryHit");
  DeliverEvent("EmailVerified", R"({"type": "Verified", "coinReward": 200})");
  Deliver("PiggyBankData", R"({"total": 7000, "player": {"accountId": "2"}})");
  Advance(1);
  FinishLogin();
  EXPECT_EQ(lobby.Balance.Shown(), 500);
  EXPECT_FALSE(HasToast() || !Up().empty()) << Up();
  EXPECT_TRUE(lobby.Views.Find(LobbyView::PiggyBank)->CanBeRendered());
}

TEST_F(PlayerChange, WhatComesWhileThePlayerIsAtTheSocialNetworkIsStillTheirs) {
  lobby.Logins.ExecuteFacebookLogin();
  DeliverEvent("EmailVerified", R"({"type": "Verified", "coinReward": 200})");
  lobby.Logins.FacebookLoginSent({});
  Deliver("account/login/facebook", R"({"player": {"accountId": "2", "coins": 500}})");
  Advance(3);
  EXPECT_EQ(lobby.Balance.Shown(), 500);
  EXPECT_EQ(Up(), "");
}

TEST_F(PlayerChange, ARefusedLoginLeavesEverythingToTheLastOne) {
  BeginLogin();
  DeliverEvent("EmailVerified", R"({"type": "Verified", "coinReward": 200})");
  Refuse("account/login/email");
  lobby.Logins.FacebookLoginSent({});
  Deliver("account/login/facebook", R"({"player": {"accountId": "2", "coins": 500}})");
  Advance(3);
  EXPECT_EQ(lobby.Balance.Shown(), 500);
  EXPECT_EQ(Up(), "");
}

TEST_F(PlayerChange, OfALoginWhoseReplyWasLostNothingStaysWithTheLastOne) {
  BeginLogin();
  DeliverEvent("EmailVerified",
               R"({"type": "Verified", "coinReward": 200, "player": {"accountId": "2", "coins": 500}})");
  Deliver("account/authenticate", R"({"player": {"accountId": "1", "coins": 900}})");
  Advance(3);
  EXPECT_EQ(lobby.Balance.Shown(), 900);
}

}  // namespace
}  // namespace Pelzo::Casino
