#include <nlohmann/json.hpp>

#include "casino/social/gifting/FriendListItems.h"
#include "casino/social/gifting/GiftingPopup.h"
#include "host/services/ExternalServicesManager.h"
#include "host/services/desktop/DesktopServices.h"
#include "host/services/desktop/DesktopSocialNetwork.h"
#include "tests/casino/LobbyStage.h"
#include "tests/support/Gestures.h"

namespace Pelzo::Casino {
namespace {

using nlohmann::json;
using testing::ElementsAre;
using testing::IsEmpty;

/// Its sender has the gift's id for a name.
json GiftRecord(const std::string& type, const std::string& id, const std::string& from = "") {
  return {{"type", type}, {"id", id}, {"coins", 2500}, {"fromName", id}, {"fromFbId", from}};
}

/// Named "f1" and so on.
json FriendRecords(int count, bool canAskForHelp = false) {
  json records = json::array();
  for (int i = 1; i <= count; ++i) {
    const std::string id = fmt::format("f{}", i);
    records.push_back({{"fbId", id}, {"name", id}, {"canGift", i != 2}, {"canAskForHelp", canAskForHelp}});
  }
  return records;
}

class GiftsAndFriends : public LobbyStage {
 protected:
  GiftsAndFriends() { LogIn(); }

  void Arrive(std::vector<json> gifts, json friends = FriendRecords(0), std::string_view login = "facebook",
              int allowed = 30) {
    const auto isCasinos = [](const json& gift) { return gift.value("type", "") == "CasinoGift"; };
    const json gifting = {{"maxCollectsPerDay", 30},
                          {"numAllowedToCollect", allowed},
                          {"numCasinoGifts", std::ranges::count_if(gifts, isCasinos)},
                          {"gifts", gifts},
                          {"playingFriends", friends}};
    if (login == "facebook") lobby.Logins.FacebookPermissionsEvent({"user_friends"});
    Deliver(fmt::format("account/login/{}", login), json{{"gifting", gifting}}.dump());
  }

  void Open(GiftingTab tab) {
    lobby.Actions.ShowGifting(tab);
    Settle();
    TakeAsked();
  }

  Object& Body(const std::string& path) const { return Part("Popups/Popup_Gifting/Body/" + path); }
  bool Allows(const std::string& button) const { return Body(button).Find<Pressable>()->EnabledState(); }
  ScrollView& List() const { return *Body("Page/List").Find<ScrollView>(); }

  /// Those in sight, from the top.
  std::vector<GenericFriendListItem*> Rows() const {
    auto rows = Body("Page/List").FindAllInChildren<GenericFriendListItem>();
    std::erase_if(rows, [](auto* row) { return !row->IsActiveAndEnabled(); });
    std::ranges::sort(rows, std::greater(), [](auto* row) { return row->GetTransform().position.y; });
    return rows;
  }
  Texts Ids() const {
    Texts ids;
    for (const auto* row : Rows()) ids.push_back(row->Model()->ItemId);
    return ids;
  }
  Object& InRow(int row, std::string_view path = "Button_CTA") const {
    return *Ref(Rows().at(row)->Owner().FindChild(path));
  }
  std::string Details(int row) const {
    return InRow(row, "Layer_Foreground/Text_ItemDetails/Text_Details/Txl_Details").Find<Label>()->Text();
  }

  static int BadgeOf(Object& button) {
    const Object& badge = *button.FindChild("Badge");
    return badge.IsActive() ? badge.Find<NotificationCount>()->Count() : 0;
  }
  int FooterBadge() const { return BadgeOf(Part("Casino/FooterContainer/Footer/Body/Gifts")); }

  /// The social network's dialogs never end, as there is no session to report them in.
  DesktopSocialNetwork& Network() {
    ExternalServicesManager::Instance().Init();
    auto& network = dynamic_cast<DesktopSocialNetwork&>(Instance<ISocialNetwork>());
    network.appRequest = {Outcome::NeverAnswer};
    Advance(ExternalServicesManager::FacebookStartDelay + 0.1);
    return network;
  }
};

TEST_F(GiftsAndFriends, RecordsAreSortedIntoTheListsByKindAndTakenOnce) {
  Arrive(
      {GiftRecord("InviteAccepted", "accepted"), GiftRecord("HelpRequest", "request"), GiftRecord("Invite", "invite"),
       GiftRecord("Gift", "gift"), GiftRecord("Gift", "gift"), GiftRecord("Bouquet", "unknown"), json::object(),
       GiftRecord("HelpGift", "help"), GiftRecord("CasinoGift", "casino")},
      FriendRecords(1, true), "facebook", 23);
  Open(GiftingTab::CollectGifts);
  EXPECT_THAT(Ids(), ElementsAre("casino", "gift", "invite", "accepted"));
  EXPECT_EQ(Details(1), R"(Sent you <sprite name="Coin">2,500 free coins!)");
  EXPECT_EQ(Body("Page/Counter/Figures").Find<Label>()->Text(), "7 / 30");
  EXPECT_EQ(BadgeOf(Body("CollectTab")), 4);
  EXPECT_EQ(BadgeOf(Body("HelpTab")), 2);
  Tap(Body("HelpTab"));
  EXPECT_THAT(Ids(), ElementsAre("help", "request", "f1"));
}

TEST_F(GiftsAndFriends, AGuestSeesOnlyWhatNeedsNoFriendsAndAnOverlayUnlessARewardWaits) {
  Arrive({GiftRecord("CasinoGift", "casino"), GiftRecord("Gift", "gift"), GiftRecord("Invite", "invite")},
         FriendRecords(1), "guest");
  Open(GiftingTab::CollectGifts);
  EXPECT_THAT(Ids(), ElementsAre("casino", "invite"));
  EXPECT_EQ(BadgeOf(Body("CollectTab")), 2);
  EXPECT_FALSE(Body("ConnectOverlay").IsActive());
  EXPECT_FALSE(Body("ProcessAll").IsActive());

  Tap(Body("SendTab"));
  EXPECT_THAT(Ids(), IsEmpty());
  Tap(Body("ConnectOverlay/Connect"));
  EXPECT_THAT(TakeAsked(), ElementsAre("connect false"));
}

TEST_F(GiftsAndFriends, CollectingAllLeavesEachRowAsItsResultSays) {
  Arrive({GiftRecord("Gift", "taken"), GiftRecord("Gift", "left")});
  Open(GiftingTab::CollectGifts);
  Tap(Body("ProcessAll"));
  Tap(Body("ProcessAll"));
  EXPECT_THAT(TakeAsked(), ElementsAre("send gift/collect"));
  EXPECT_THAT(sent.back().List<std::string>("params.ids"), ElementsAre("", "taken", "left"));

  Deliver("gift/collect", R"({"numAllowedToCollect": 0, "results": [{"giftId": "", "success": false},
      {"giftId": "taken", "success": true}, {"giftId": "left", "success": false}]})");
  EXPECT_THAT(Ids(), ElementsAre("", "left"));
  EXPECT_EQ(Details(0), FriendListItemModel::CantCollectDescription);
  EXPECT_EQ(BadgeOf(Body("CollectTab")), 1);
  EXPECT_TRUE(Allows("ProcessAll"));
}

TEST_F(GiftsAndFriends, ARefusedRequestOffersItsRowsAgain) {
  Arrive({GiftRecord("CasinoGift", "casino"), GiftRecord("HelpRequest", "request")});
  for (const auto& [tab, command] :
       {std::pair{GiftingTab::CollectGifts, "gift/collect"}, {GiftingTab::AskForHelp, "gift/response"}}) {
    Open(tab);
    Tap(tab == GiftingTab::CollectGifts ? Body("ProcessAll") : InRow(0));
    EXPECT_FALSE(InRow(0).Find<Pressable>()->EnabledState());
    Refuse(command);
    EXPECT_TRUE(InRow(0).Find<Pressable>()->EnabledState());
  }
}

TEST_F(GiftsAndFriends, ARefusedRequestOpensNoGiftBeyondTheDaysLimit) {
  Arrive({GiftRecord("Gift", "gift"), GiftRecord("HelpGift", "help"), GiftRecord("HelpRequest", "request")},
         FriendRecords(0), "facebook", 0);
  Open(GiftingTab::AskForHelp);
  for (const auto& [row, command] : {std::pair{0, "gift/collect"}, {1, "gift/response"}}) {
    Tap(InRow(row));
    Refuse(command);
    EXPECT_TRUE(InRow(row).Find<Pressable>()->EnabledState());
    EXPECT_EQ(BadgeOf(Body("CollectTab")), 0);
  }
}

TEST_F(GiftsAndFriends, ARequestThatWasLostWithTheLinkCanBeMadeAgain) {
  const json gift = GiftRecord("CasinoGift", "casino");
  Arrive({gift});
  Open(GiftingTab::CollectGifts);
  Tap(Body("ProcessAll"));
  EXPECT_FALSE(Allows("ProcessAll"));
  Deliver("account/authenticate", json{{"gifting", {{"gifts", json::array({gift})}}}}.dump());
  EXPECT_TRUE(Allows("ProcessAll"));
}

TEST_F(GiftsAndFriends, HelpIsGivenBackOnceAndOnlyToAFriendWhoCanStillGetAGift) {
  const auto& dialogs = Network().appRequests;
  Arrive({GiftRecord("HelpGift", "h1", "f1"), GiftRecord("HelpGift", "h2", "f2"),
          GiftRecord("HelpGift", "h3", "stranger")},
         FriendRecords(2));
  Open(GiftingTab::AskForHelp);
  for (const int row : {0, 0, 1, 2}) Tap(InRow(row));
  EXPECT_EQ(TakeAsked().size(), 3);
  ASSERT_EQ(dialogs.size(), 1);
  EXPECT_THAT(dialogs[0].recipients, ElementsAre("f1"));
}

TEST_F(GiftsAndFriends, HelpIsNotGivenBackToAFriendWhoHasHadAGiftMeanwhile) {
  const auto& dialogs = Network().appRequests;
  Arrive({GiftRecord("HelpGift", "h1", "f1"), GiftRecord("HelpGift", "h3", "f3")}, FriendRecords(3));
  Open(GiftingTab::AskForHelp);
  Deliver("gift/send", R"({"results": [{"fbId": "f1", "success": true}, {"fbId": "f3", "success": false}]})");
  Settle();
  EXPECT_FALSE(InRow(0, "Button_CTA/GiftBack").IsActive());
  EXPECT_TRUE(InRow(1, "Button_CTA/GiftBack").IsActive());
  for (const int row : {0, 1}) Tap(InRow(row));
  ASSERT_EQ(dialogs.size(), 1);
  EXPECT_THAT(dialogs[0].recipients, ElementsAre("f3"));
}

TEST_F(GiftsAndFriends, BeyondTheDaysLimitTheServerDecidesOnAFriendsGiftAndHelp) {
  Arrive({GiftRecord("Gift", "gift"), GiftRecord("HelpGift", "help")}, FriendRecords(0), "facebook", 0);
  for (const auto& [tab, row] : {std::pair{GiftingTab::CollectGifts, 1}, {GiftingTab::AskForHelp, 0}}) {
    Open(tab);
    Tap(InRow(row));
    EXPECT_THAT(TakeAsked(), ElementsAre("send gift/collect"));
  }
}

TEST_F(GiftsAndFriends, ADeclinedRequestGoesBeforeAnyReply) {
  Arrive({GiftRecord("HelpRequest", "first"), GiftRecord("HelpRequest", "second")});
  Open(GiftingTab::AskForHelp);
  Tap(InRow(0, "Button_X"));
  EXPECT_THAT(Ids(), ElementsAre("second"));
  EXPECT_THAT(sent.back().List<std::string>("params.ids"), ElementsAre("first"));
  EXPECT_TRUE(sent.back().Bool("params.declined"));
}

TEST_F(GiftsAndFriends, AnAnswerMovesNoRowFromUnderAFinger) {
  Arrive({GiftRecord("Gift", "g1"), GiftRecord("Gift", "g2"), GiftRecord("Gift", "g3"), GiftRecord("Gift", "g4")});
  Open(GiftingTab::CollectGifts);
  Tap(InRow(1));
  Press(InRow(2));
  Press(InRow(3), With::SecondFinger);
  Deliver("gift/collect", R"({"numAllowedToCollect": 29, "results": [{"giftId": "g1", "success": true}]})");
  Deliver("GiftReceived", GiftRecord("Gift", "g5").dump());
  EXPECT_EQ(Body("Page/Counter/Figures").Find<Label>()->Text(), "1 / 30");
  for (const auto& [row, finger, id] : {std::tuple{2, With::Finger, "g2"}, {3, With::SecondFinger, "g3"}}) {
    EXPECT_THAT(Ids(), ElementsAre("", "g1", "g2", "g3", "g4"));
    Release(InRow(row), finger);
    EXPECT_THAT(sent.back().List<std::string>("params.ids"), ElementsAre(id));
  }
  EXPECT_THAT(Ids(), ElementsAre("", "g2", "g3", "g4", "g5"));
}

TEST_F(GiftsAndFriends, AFingerOnTheListKeepsNoOtherTabWaiting) {
  Arrive({GiftRecord("Gift", "gift")}, FriendRecords(3));
  Open(GiftingTab::CollectGifts);
  Press(InRow(1));
  Tap(Body("SendTab"), With::SecondFinger);
  EXPECT_THAT(Ids(), ElementsAre("f1", "f2", "f3"));
}

TEST_F(GiftsAndFriends, TicksOutlastScrollingThroughThousandsOfFriendsAndAPush) {
  const auto& dialogs = Network().appRequests;
  Arrive({}, FriendRecords(5000));
  Open(GiftingTab::SendGifts);
  EXPECT_FALSE(Allows("ProcessAll"));
  Tap(InRow(0, "Layer_Foreground/Button_Toggle"));
  List().ScrollTo(List().MostOffset());
  Step();
  Deliver("GiftReceived", GiftRecord("Gift", "gift").dump());
  EXPECT_EQ(Ids().back(), "f5000");
  EXPECT_EQ(Details(static_cast<int>(Rows().size()) - 1), "5000th");
  EXPECT_LE(List().content->Owner().ChildCount(), 6);

  Tap(Body("ProcessAll"));
  Tap(Body("SelectAll"));
  Tap(Body("ProcessAll"));
  ASSERT_EQ(dialogs.size(), 2);
  EXPECT_THAT(dialogs[0].recipients, ElementsAre("f1"));
  EXPECT_EQ(dialogs[1].recipients.size(), 4999);
  EXPECT_TRUE(Body("SelectAll/Nobody").IsActive());
  Tap(Body("SelectAll"));
  EXPECT_FALSE(Allows("ProcessAll"));
}

TEST_F(GiftsAndFriends, APressOnInviteFriendsSendsNoGiftsWhenAnotherFingerTurnsToTheirTab) {
  const auto& dialogs = Network().appRequests;
  Arrive({}, FriendRecords(1));
  Open(GiftingTab::SendGifts);
  Tap(Body("SelectAll"));
  Tap(Body("InviteTab"));
  Press(Body("ProcessAll"));
  Tap(Body("SendTab"), With::SecondFinger);
  Release(Body("ProcessAll"));
  EXPECT_THAT(dialogs, IsEmpty());
  Tap(Body("ProcessAll"));
  EXPECT_EQ(dialogs.size(), 1);
}

// The row has shown somebody else before.
TEST_F(GiftsAndFriends, SendInARowReachesTheFriendWhoIsNamedThere) {
  const auto& dialogs = Network().appRequests;
  Arrive({}, FriendRecords(40));
  Open(GiftingTab::SendGifts);
  List().ScrollTo(List().MostOffset() / 2);
  Step();
  const std::string named = InRow(2, "Layer_Foreground/Text_ItemDetails/Txl_Name").Find<Label>()->Text();
  Tap(InRow(2));
  ASSERT_EQ(dialogs.size(), 1);
  EXPECT_THAT(dialogs[0].recipients, ElementsAre(named));
}

TEST_F(GiftsAndFriends, TheRowsSayWhichGiftsAreSent) {
  Arrive({}, FriendRecords(2));
  Open(GiftingTab::SendGifts);
  EXPECT_FALSE(InRow(0, "Button_CTA/Sent").IsActive());
  Deliver("gift/send", R"({"results": [{"fbId": "f1", "success": true}]})");
  EXPECT_TRUE(InRow(0, "Button_CTA/Sent").IsActive());
  EXPECT_FALSE(InRow(0, "Button_CTA/Label").IsActive());
}

TEST_F(GiftsAndFriends, TheListCanShowFriendsToInviteThoughThePopupHasNone) {
  Open(GiftingTab::CollectGifts);
  auto& list = *Body("Page/List").Find<GiftingScrollList>();
  Texts heard;
  list.SendInviteEvent += {this, [&](const std::string& id) { heard.push_back(id); }};
  list.EndOfListReachedEvent += {this, [&] { heard.push_back("end"); }};
  const auto row = std::make_shared<FriendListItemModel>(GiftListItemType::InviteFriend, "stranger");
  list.SetData({row});
  Step();
  Tap(InRow(0));
  Tap(InRow(0, "Layer_Foreground/Button_Toggle"));
  EXPECT_THAT(heard, ElementsAre("end", "stranger"));
  EXPECT_TRUE(row->Selected);
}

TEST_F(GiftsAndFriends, ALogoutLeavesWhatNeedsNoFriends) {
  Arrive({GiftRecord("CasinoGift", "casino"), GiftRecord("Gift", "gift"), GiftRecord("Invite", "invite")});
  EXPECT_EQ(FooterBadge(), 3);
  lobby.Logins.FacebookLogout();
  EXPECT_EQ(FooterBadge(), 2);
  Open(GiftingTab::CollectGifts);
  EXPECT_THAT(Ids(), ElementsAre("casino", "invite"));
  EXPECT_EQ(BadgeOf(Body("CollectTab")), 2);
}

TEST_F(GiftsAndFriends, TheFootersBadgeCountsWhatThePlayerCanReach) {
  ExternalServicesManager::Instance().Init();
  Arrive({GiftRecord("CasinoGift", "casino"), GiftRecord("Gift", "gift")}, FriendRecords(0), "guest");
  Deliver("GiftReceived", GiftRecord("Gift", "another").dump());
  Deliver("InviteRewardReceived", GiftRecord("InviteAccepted", "accepted").dump());
  Deliver("account/authenticate");
  EXPECT_EQ(FooterBadge(), 2);
  lobby.Logins.FacebookPermissionsEvent({"email", "user_friends"});
  EXPECT_EQ(FooterBadge(), 4);
  EXPECT_EQ(dynamic_cast<DesktopPushService&>(Instance<IPushService>()).badge, 4);
  Deliver("gift/collect", R"({"gifts": [], "numCasinoGifts": 0})");
  EXPECT_EQ(FooterBadge(), 0);

  // The same player comes in through the network, and then without it.
  for (const std::string login : {"facebook", "email"}) {
    Arrive({GiftRecord("CasinoGift", "casino"), GiftRecord("Gift", "gift")}, FriendRecords(0), login);
    EXPECT_EQ(FooterBadge(), login == "facebook" ? 2 : 1);
    EXPECT_EQ(lobby.Model.Player()->FacebookConnected, login == "facebook");
  }
}

}  // namespace
}  // namespace Pelzo::Casino
