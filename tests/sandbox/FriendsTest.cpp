#include "tests/sandbox/SandboxGame.h"

namespace Pelzo::Sandbox {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::UnorderedElementsAre;

class SandboxFriends : public SandboxGame {
 protected:
  SandboxFriends() {
    now = ScenarioStartTime;
    Reopen("quiet");
    LogIn();
  }

  Game::Messages Connect() {
    return Ask("account/login/facebook", {{"userAccessToken", "me"}, {"uniqueDeviceId", "phone"}});
  }
  Json State() { return ReplyIn(Ask("account/authenticate"))["data"]; }
  std::int64_t Balance() { return State()["player"]["coins"]; }
  Json Request(const std::string& command, const Json& ids) { return ReplyIn(Ask(command, {{"ids", ids}}))["data"]; }

  static std::vector<Json> Each(const Json& records, const char* key) {
    std::vector<Json> values;
    for (const Json& record : records) values.push_back(record[key]);
    return values;
  }
  std::vector<Json> Waiting(const char* key = "type") { return Each(State()["gifting"]["gifts"], key); }
  std::vector<Json> Successes(const std::string& command, const Json& ids) {
    return Each(Request(command, ids)["results"], "success");
  }

  /// The gifts that are pushed after so long, each as "command type".
  std::vector<std::string> PushedAfter(std::int64_t time) {
    now += time;
    std::vector<std::string> gifts;
    for (const Json& push : game->Tick(seat)) {
      if (At(push, "data.fromName").is_string())
        gifts.push_back(TextAt(push, "command") + " " + TextAt(push, "data.type"));
    }
    return gifts;
  }
};

TEST_F(SandboxFriends, ConnectingPaysOnceAndBringsFriendsWithGifts) {
  EXPECT_THAT(Waiting(), ElementsAre("CasinoGift"));
  EXPECT_THAT(State()["gifting"]["playingFriends"], IsEmpty());
  const std::int64_t before = Balance();

  const auto commands = Commands(Connect());
  EXPECT_EQ(commands[0], "AccountMergeReward");
  EXPECT_THAT(commands, testing::Contains("AccountMergeReward").Times(1));
  Reopen("quiet");
  Connect();
  EXPECT_EQ(Balance(), before + 250'000);
  EXPECT_EQ(State()["gifting"]["playingFriends"].size(), 5);
  EXPECT_THAT(Waiting(), UnorderedElementsAre("CasinoGift", "Invite", "Gift", "Gift", "HelpRequest"));
}

TEST_F(SandboxFriends, AGiftIsPaidOnceAndARequestForHelpIsOnlyAnswered) {
  Connect();
  const std::int64_t before = Balance();
  const Json ids = Waiting("id");
  EXPECT_THAT(Successes("gift/response", {ids[0], ""}), ElementsAre(false, false));
  EXPECT_THAT(Successes("gift/collect", {ids[0], ids[0]}), ElementsAre(true, false));

  const Json reply = Request("gift/collect", ids);
  EXPECT_EQ(reply["player"]["coins"], before + 30'000 + 100'000 + 2 * 3000);
  EXPECT_EQ(reply["numAllowedToCollect"], 27);
  EXPECT_EQ(reply["numCasinoGifts"], 0);
  EXPECT_THAT(Each(reply["gifts"], "type"), ElementsAre("HelpRequest"));
  EXPECT_THAT(Request("gift/response", ids)["gifts"], IsEmpty());
}

TEST_F(SandboxFriends, OnlyThirtyGiftsADayAreCollectedAndTheCasinosDoNotPileUp) {
  Connect();
  for (int day = 0; day < 15; ++day) PushedAfter(Day);
  EXPECT_EQ(std::ranges::count(Waiting(), Json("CasinoGift")), 1);

  EXPECT_EQ(Request("gift/collect", Waiting("id"))["numAllowedToCollect"], 0);
  EXPECT_EQ(std::ranges::count(Waiting(), Json("Gift")), 3);
  EXPECT_THAT(PushedAfter(Day), UnorderedElementsAre("GiftReceived CasinoGift", "GiftReceived Gift",
                                                     "GiftReceived Gift", "HelpRequestReceived HelpRequest"));
  EXPECT_EQ(Request("gift/collect", Waiting("id"))["numAllowedToCollect"], 24);
}

TEST_F(SandboxFriends, EachFriendIsApproachedOnceADayAndAnswersAfterTwentySeconds) {
  EXPECT_THAT(Successes("gift/send", {"friend-1"}), ElementsAre(false));
  Connect();
  EXPECT_THAT(Successes("gift/send", {"friend-1", "friend-1", "stranger"}), ElementsAre(true, false, false));
  EXPECT_THAT(Successes("gift/ask", {"friend-1", "friend-1"}), ElementsAre(true, false));
  Request("invite/send", {"newcomer", "newcomer"});
  EXPECT_THAT(Each(State()["gifting"]["playingFriends"], "canGift"), ElementsAre(false, true, true, true, true));
  EXPECT_THAT(State()["gifting"]["pendingInvites"], ElementsAre("newcomer"));

  EXPECT_THAT(PushedAfter(19'999), IsEmpty());
  EXPECT_THAT(PushedAfter(1),
              ElementsAre("GiftReceived Gift", "GiftReceived HelpGift", "InviteRewardReceived InviteAccepted"));
  Request("invite/send", {"newcomer"});
  EXPECT_THAT(PushedAfter(Minute), IsEmpty());
  PushedAfter(Day);
  EXPECT_THAT(Successes("gift/send", {"friend-1"}), ElementsAre(true));
}

TEST_F(SandboxFriends, ThreeInvitationsADayAreAcceptedAlsoWhenTheClockIsSetBack) {
  Connect();
  const auto accepted = [this] {
    Request("invite/send", {"a", "b", "c", "d", "e", "f", "g"});
    return std::ranges::count(PushedAfter(Minute), "InviteRewardReceived InviteAccepted");
  };
  EXPECT_EQ(accepted(), 3);
  for (const std::int64_t jump : {std::int64_t{0}, -Day, Day}) {
    PushedAfter(jump);
    EXPECT_EQ(accepted(), 0);
  }
  PushedAfter(Day);
  EXPECT_EQ(accepted(), 3);
}

TEST_F(SandboxFriends, NobodyAcceptsASecondInvitationThatBearsAnotherId) {
  Connect();
  for (int day = 0; day < 10; ++day) {
    for (const char* way : {"mail", "text", "call"}) Request("invite/send", {way + std::to_string(day)});
    PushedAfter(Minute);
    PushedAfter(Day);
  }
  std::multiset<std::string> friends;
  const Json state = State();
  for (const Json& gift : state["gifting"]["gifts"]) {
    if (gift["type"] == "InviteAccepted") friends.insert(gift["fromName"]);
  }
  EXPECT_GE(friends.size(), 3);
  for (const std::string& name : friends) EXPECT_EQ(friends.count(name), 1) << name;
}

}  // namespace
}  // namespace Pelzo::Sandbox
