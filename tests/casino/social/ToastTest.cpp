#include <gmock/gmock.h>

#include "casino/social/toasts/ToastController.h"
#include "runtime/text/Label.h"
#include "tests/casino/LobbyStage.h"
#include "tests/support/Gestures.h"
#include "toolkit/widgets/VipIcon.h"

namespace Pelzo::Casino {
namespace {

class Toasts : public LobbyStage {
 protected:
  Toasts() { LogIn(); }

  void Connect() { Deliver("account/login/facebook"); }
  void Gift(const std::string& id) {
    Deliver("GiftReceived", R"({"id":")" + id + R"(","fromName":"<b>)" + id + R"("})");
  }
  ToastBase* Up() const {
    auto* toast = Part("Toasts").FindInChildren<ToastBase>();
    return toast && toast->ShownOrShowing() ? toast : nullptr;
  }
  Object& Card() const { return *Ref(Ref(Up())->Owner().FindChild("Body")); }
  /// The titles of the toasts that show until the queue is empty.
  Texts Watch() {
    Texts titles;
    for (int i = 0; i < 200; ++i, Advance(0.1)) {
      if (!Up()) continue;
      const std::string& title = Card().FindChild("Title")->Find<Label>()->Text();
      if (titles.empty() || titles.back() != title) titles.push_back(title);
    }
    return titles;
  }
  static std::string Plain(const std::string& id) { return Markup::Inert("<b>" + id); }
};

TEST_F(LobbyStage, AToastWaitsUntilTheLoadScreenHasGone) {
  Deliver("account/login/guest", R"({"player": {"accountId": "1"}})");
  Deliver("DailyBonusMysteryHit");
  Settle();
  EXPECT_FALSE(Part("Toasts").FindInChildren<ToastBase>());
  host.StartLobbyMusic();
  Settle();
  EXPECT_TRUE(Part("Toasts").FindInChildren<ToastBase>());
}

TEST_F(Toasts, ComeOneAfterAnotherUnlessTheyWereAnsweredOrNeedAConnection) {
  Gift("stranger");
  Connect();
  for (const char* id : {"a", "b", "c"}) Gift(id);
  Deliver("DailyBonusMysteryHit");
  Deliver("gift/collect", R"({"results":[{"giftId":"b","success":true},{"giftId":"c","success":false}]})");
  EXPECT_EQ(Watch(), (Texts{Plain("a"), Plain("c"), "MYSTERY BONUS!"}));
}

TEST_F(Toasts, ALogoutDropsThoseOfFriendsThatStillWait) {
  Connect();
  Gift("a");
  Gift("b");
  Deliver("InviteRewardReceived");
  Deliver("DailyBonusMysteryHit");
  lobby.Logins.FacebookLogout();
  EXPECT_EQ(Watch(), (Texts{Plain("a"), "MYSTERY BONUS!"}));
}

TEST_F(Toasts, APopupHoldsTheOneThatIsUpAndThoseBehindIt) {
  Deliver("DailyBonusMysteryHit");
  lobby.Locks.Take({Lock::Popup});
  Advance(20);
  lobby.Locks.Release({Lock::Popup});
  Advance(3.5);
  EXPECT_TRUE(Up());
  Advance(1);
  EXPECT_FALSE(Up());
}

TEST_F(Toasts, NeedNotWaitForTheReels) {
  EnterGame();
  host.SpinSequenceStarted(100, false);
  Deliver("DailyBonusMysteryHit");
  EXPECT_EQ(Watch(), Texts{"MYSTERY BONUS!"});
}

TEST_F(Toasts, AGiftIsCollectedOnceHoweverOftenItIsTappedAndNotBeyondTheLimit) {
  Connect();
  Gift("a");
  Settle();
  TakeAsked();
  Deliver("GiftingUpdate", R"({"gifting":{"numAllowedToCollect":0}})");
  const Spot card(Card());
  Tap(card);
  EXPECT_THAT(TakeAsked(), testing::IsEmpty());

  Deliver("GiftingUpdate", R"({"gifting":{"numAllowedToCollect":1}})");
  Tap(card);
  Tap(card);
  EXPECT_EQ(TakeAsked(), Texts{"send gift/collect"});
}

TEST_F(Toasts, AFriendWhoHasHadAGiftMeanwhileIsOfferedNoneInReturn) {
  Connect();
  for (const bool isUpMeanwhile : {false, true}) {
    if (!isUpMeanwhile) lobby.Locks.Take({Lock::Popup});
    Deliver("GiftReceived", R"({"id": "a", "fromFbId": "f1", "canGift": true})");
    Settle();
    EXPECT_EQ(Up() != nullptr, isUpMeanwhile);
    Deliver("gift/send", R"({"results": [{"fbId": "f1", "success": true}]})");
    lobby.Locks.Release({Lock::Popup});
    Settle();
    EXPECT_FALSE(Card().FindChild("Button/GiftBack")->IsActive());
    Advance(8);
  }
}

TEST_F(Toasts, AFriendWearsTheirTierAndNoneThatTheServerDoesNotName) {
  Connect();
  for (const auto& [data, tier] : {std::pair{R"({"id":"a","vipLevel":"Gold"})", true}, {R"({"id":"b"})", false}}) {
    Deliver("HelpRequestReceived", data);
    Settle();
    EXPECT_EQ(Card().FindInChildren<VipIcon>()->Owner().IsActive(), tier) << data;
    Advance(8);
  }
}

TEST_F(Toasts, AFloodLeavesTheNewestThirty) {
  Connect();
  lobby.Locks.Take({Lock::Popup});
  for (int i = 1; i <= 100; ++i) Gift(std::to_string(i));
  lobby.Locks.Release({Lock::Popup});
  EXPECT_EQ(Watch().front(), Plain("71"));
}

TEST_F(Toasts, OneThatNeverBecomesReadyIsDroppedUnseen) {
  Deliver("ProgressiveJackpotWinner", R"({"byTrigger":{"GameTriggered":{}},"winnerName":"Ann","machineId":"Dice"})");
  Deliver("DailyBonusMysteryHit");
  EXPECT_EQ(Watch(), Texts{"MYSTERY BONUS!"});
}

TEST_F(Toasts, OneThatWasNotReadyYetGoesWithItsPlayer) {
  Deliver("ProgressiveJackpotWinner", R"({"byTrigger":{"GameTriggered":{}},"winnerName":"Ann","machineId":"Dice"})");
  Deliver("account/login/email", R"({"player":{"accountId":"another"}})");
  Advance(2);
  Deliver("DailyBonusMysteryHit");
  EXPECT_EQ(Watch(), Texts{"MYSTERY BONUS!"});
}

TEST_F(Toasts, OutlastALostLinkUnlessTheyMayBeAnotherPlayers) {
  Connect();
  for (const bool isDoubted : {false, true}) {
    Gift("a");
    Settle();
    Gift("b");
    if (isDoubted) host.DoubtNews();
    Deliver("account/authenticate");
    Deliver("DailyBonusMysteryHit");
    const Texts all{Plain("a"), Plain("b"), "MYSTERY BONUS!"};
    EXPECT_EQ(Watch(), isDoubted ? Texts{"MYSTERY BONUS!"} : all);
  }
}

}  // namespace
}  // namespace Pelzo::Casino
