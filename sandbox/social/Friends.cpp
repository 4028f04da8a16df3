#include "sandbox/social/Friends.h"

#include <algorithm>

#include "sandbox/WebHost.h"

namespace Pelzo::Sandbox {
namespace {

/// What the player has done today, and the answers that are still to come.
constexpr auto TodayTopic = "friends/today";
constexpr auto AnswersTopic = "friends/answers";

const char* PushThatTellsOf(const std::string& giftType) {
  if (giftType == "HelpRequest") return "HelpRequestReceived";
  return giftType.starts_with("Invite") ? "InviteRewardReceived" : "GiftReceived";
}

}  // namespace

Friends::Friends(House& house, const WebHost& web, Thanks& thanks) : house(house), web(web), gifts(house, web, thanks) {
  house.commands.Add({
      {"gift/send", {.play = {this, &Friends::SendGifts}}},
      {"gift/ask", {.play = {this, &Friends::AskForHelp}}},
      {"invite/send", {.play = {this, &Friends::Invite}}},
  });
  house.LoggedIn += {this, &Friends::RewardConnecting};
  house.Authenticated += {this, &Friends::Welcome};
  house.TierReached += {this, &Friends::PromiseInviteBonus};
  house.Ticked += {this, &Friends::Tick};
}

Json Friends::Of(PlayerId player) {
  return house.memory.Recall(player, "friends").value("connected", false) ? rules.at("people") : Json::array();
}

int Friends::NewcomersFor(PlayerId player) {
  const auto invited = [&](const char* topic) {
    return static_cast<int>(At(house.memory.Recall(player, topic), "invited").size());
  };
  const int everybody = static_cast<int>(rules.at("newcomers").size()) - invited("friends");
  const int perDay = rules.at("invitesPerDay");
  return std::min(everybody, IsNewDay(player) ? perDay : perDay - invited(TodayTopic));
}

void Friends::RewardConnecting(Call& call) {
  if (At(house.players.Record(call.player), "alreadyMerged") != true || CountOf(call.player) > 0) return;
  house.memory.Keep(call.player, "friends", {{"connected", true}});
  const std::int64_t coins = rules.at("connectCoins");
  house.players.AddCoins(call.player, coins);
  house.events.StoreAndPushBeforeReply(call, {{"command", "AccountMergeReward"}, {"data", {{"coins", coins}}}});
  Leave(call.player, "Invite", rules.at("people").front());
  // Otherwise the friends' first gifts come with the start of the day.
  if (!IsNewDay(call.player)) LeaveDailyGifts(call.player);
}

void Friends::Welcome(Call& call) {
  if (IsNewDay(call.player)) StartDay(call.player);
  PromiseInviteBonus(call);
  call.data["gifting"] = GiftingOf(call.player);
}

// It depends on the player's tier.
void Friends::PromiseInviteBonus(Call& call) {
  house.players.Amend(call.player, {{"nextLevel", {{"inviteBonus", InviteBonusOf(call.player)}}}});
}

void Friends::Tick(Call& call) {
  if (IsNewDay(call.player)) {
    const std::vector<Json> fresh = StartDay(call.player);
    call.Push({{"type", "UPDATE"}, {"command", "GiftingUpdate"}, {"data", {{"gifting", GiftingOf(call.player)}}}});
    // The lists have them by now, but the footer's badge and the toasts hear only of these pushes.
    for (const Json& gift : fresh) PushGift(call, gift);
  }
  PushAnswers(call);
}

void Friends::Approach(Call& call, const char* way, const char* answerType) {
  const Json people = Of(call.player);
  call.data["results"] = Json::array();
  for (const std::string& id : IdsIn(call)) {
    const auto found = std::find_if(people.begin(), people.end(), [&](const Json& each) { return each["fbId"] == id; });
    const bool success = found != people.end() && CanApproach(call.player, way, id);
    call.data["results"].push_back({{"fbId", id}, {"success", success}});
    if (!success) continue;
    Json today = house.memory.Recall(call.player, TodayTopic);
    today[way][id] = true;
    house.memory.Keep(call.player, TodayTopic, today);
    AnswerLater(call.player, answerType, *found);
  }
}

bool Friends::CanApproach(PlayerId player, const char* way, const std::string& friendId) {
  return !At(house.memory.Recall(player, TodayTopic), way).contains(friendId);
}

void Friends::Invite(Call& call) {
  if (CountOf(call.player) == 0) throw Refused("The player has not connected.");
  const Json& newcomers = rules.at("newcomers");
  Json state = house.memory.Recall(call.player, "friends");
  Json today = house.memory.Recall(call.player, TodayTopic);
  for (const std::string& id : IdsIn(call)) {
    const std::size_t joined = state["invited"].size();
    const bool nobodyAccepts = joined >= newcomers.size() || today["invited"].size() >= rules.at("invitesPerDay");
    if (nobodyAccepts || state["invited"].contains(id)) continue;
    Json newcomer = newcomers[joined];
    newcomer["fbId"] = id;
    state["invited"][id] = today["invited"][id] = true;
    AnswerLater(call.player, "InviteAccepted", newcomer);
  }
  house.memory.Keep(call.player, "friends", state);
  house.memory.Keep(call.player, TodayTopic, today);
}

bool Friends::IsNewDay(PlayerId player) {
  return At(house.memory.Recall(player, TodayTopic), "day") != house.time.Today();
}

std::vector<Json> Friends::StartDay(PlayerId player) {
  house.memory.Keep(player, TodayTopic, {{"day", house.time.Today()}});
  std::vector<Json> fresh = LeaveDailyGifts(player);
  if (Json gift = gifts.LeaveCasinoGift(player); !gift.is_null()) fresh.push_back(std::move(gift));
  return fresh;
}

// The friends take turns.
std::vector<Json> Friends::LeaveDailyGifts(PlayerId player) {
  const Json people = Of(player);
  if (people.empty()) return {};
  std::vector<Json> records;
  for (std::size_t turn = house.time.Today(); const Json& type : rules.at("daily")) {
    records.push_back(Leave(player, type, people[++turn % people.size()]));
  }
  return records;
}

void Friends::AnswerLater(PlayerId player, const char* type, const Json& sender) {
  Json answers = AnswersFor(player);
  const std::int64_t due = house.clock() + rules.at("answerSeconds").get<std::int64_t>() * 1000;
  answers.push_back({{"due", due}, {"type", type}, {"sender", sender}});
  house.memory.Keep(player, AnswersTopic, {{"coming", answers}});
}

void Friends::PushAnswers(Call& call) {
  for (Json answers = AnswersFor(call.player); !answers.empty() && answers[0]["due"] <= house.clock();) {
    const Json answer = answers[0];
    answers.erase(0);
    house.memory.Keep(call.player, AnswersTopic, {{"coming", answers}});
    PushGift(call, Leave(call.player, answer["type"], answer["sender"]));
    if (answer["type"] == "InviteAccepted") house.InvitationAccepted(call);
  }
}

Json Friends::Leave(PlayerId player, const std::string& type, const Json& sender) {
  if (type == "HelpRequest") return gifts.Leave(player, type, sender);
  if (type.starts_with("Invite")) return gifts.Leave(player, type, sender, InviteBonusOf(player));
  return gifts.Leave(player, type, sender, house.WithVipExtra(player, "friendGiftBonus", rules.at("giftCoins")));
}

void Friends::PushGift(Call& call, Json gift) {
  const std::string sender = gift["fromFbId"];
  gift["canGift"] = !sender.empty() && CanApproach(call.player, "gifted", sender);
  call.Push({{"type", "UPDATE"}, {"command", PushThatTellsOf(gift["type"])}, {"data", gift}});
}

// The friends always come with the gifts, as the client empties its list of help when it reads them.
Json Friends::GiftingOf(PlayerId player) {
  Json gifting = {{"playingFriends", Json::array()}, {"pendingInvites", Json::array()}};
  for (Json person : Of(player)) {
    person["avatarUrl"] = web.AvatarUrlOf(person);
    person["canGift"] = CanApproach(player, "gifted", person["fbId"]);
    person["canAskForHelp"] = CanApproach(player, "asked", person["fbId"]);
    person.erase("picture");
    gifting["playingFriends"].push_back(person);
  }
  for (const Json& answer : AnswersFor(player)) {
    if (answer["type"] == "InviteAccepted") gifting["pendingInvites"].push_back(answer["sender"]["fbId"]);
  }
  gifts.Describe(player, gifting);
  return gifting;
}

Json Friends::AnswersFor(PlayerId player) {
  return house.memory.Recall(player, AnswersTopic).value("coming", Json::array());
}

std::int64_t Friends::InviteBonusOf(PlayerId player) {
  return house.WithVipExtra(player, "invitePercentExtra", rules.at("inviteCoins"));
}

}  // namespace Pelzo::Sandbox
