#include "sandbox/social/Gifts.h"

#include <algorithm>

#include "sandbox/Crypto.h"
#include "sandbox/WebHost.h"

namespace Pelzo::Sandbox {
namespace {

bool IsCasinoGift(const Json& gift) { return gift["type"] == "CasinoGift"; }
bool IsHelpRequest(const Json& gift) { return gift["type"] == "HelpRequest"; }

}  // namespace

std::vector<std::string> IdsIn(const Call& call) {
  const Json& ids = At(call.params, "ids");
  if (!ids.is_array() || !std::ranges::all_of(ids, &Json::is_string)) throw Refused("ids must be a list of texts.");
  return ids;
}

Gifts::Gifts(House& house, const WebHost& web, Thanks& thanks) : house(house), web(web), thanks(thanks) {
  house.commands.Add({
      {"gift/collect", {.play = {this, &Gifts::Collect}}},
      {"gift/response", {.play = {this, &Gifts::AnswerHelpRequests}}},
  });
}

Json Gifts::Leave(PlayerId player, const std::string& type, const Json& sender, std::int64_t coins) {
  Json waiting = WaitingFor(player);
  waiting.push_back({{"id", RandomText()}, {"type", type}, {"coins", coins}, {"sender", sender}});
  house.memory.Keep(player, "gifts", {{"waiting", waiting}});
  return RecordOf(waiting.back());
}

Json Gifts::LeaveCasinoGift(PlayerId player) {
  if (std::ranges::any_of(WaitingFor(player), IsCasinoGift)) return nullptr;
  const int percent = thanks.PercentFor(player, Thanks::Gift);
  if (percent == 0) return nullptr;
  thanks.Give(player, Thanks::Gift, percent);
  return Leave(player, "CasinoGift", rules.at("casino"), rules.at("casinoCoins").get<std::int64_t>() * percent / 100);
}

void Gifts::Describe(PlayerId player, Json& into) {
  const Json waiting = WaitingFor(player);
  into["maxCollectsPerDay"] = rules.at("collectsPerDay");
  into["numAllowedToCollect"] = AllowedToCollect(player);
  into["numCasinoGifts"] = std::ranges::count_if(waiting, IsCasinoGift);
  into["gifts"] = Json::array();
  for (const Json& gift : waiting) into["gifts"].push_back(RecordOf(gift));
}

void Gifts::Collect(Call& call) {
  Take(call, [&](const Json& gift) { return Pay(call.player, gift); });
  call.data["player"] = house.players.CurrentRecord(call.player);
}

// Helping costs nothing and the friend is made up, so it is all one whether the player declines.
void Gifts::AnswerHelpRequests(Call& call) { Take(call, IsHelpRequest); }

void Gifts::Take(Call& call, const std::function<bool(const Json&)>& accept) {
  Json waiting = WaitingFor(call.player);
  call.data["results"] = Json::array();
  for (const std::string& id : IdsIn(call)) {
    const auto gift = std::find_if(waiting.begin(), waiting.end(), [&](const Json& each) { return each["id"] == id; });
    const bool success = gift != waiting.end() && accept(*gift);
    if (success) waiting.erase(gift);
    call.data["results"].push_back({{"giftId", id}, {"success", success}});
  }
  house.memory.Keep(call.player, "gifts", {{"waiting", waiting}});
  Describe(call.player, call.data);
}

bool Gifts::Pay(PlayerId player, const Json& gift) {
  if (IsHelpRequest(gift)) return false;
  // The rewards for invitations lie outside the day's limit.
  if (!TextAt(gift, "type").starts_with("Invite")) {
    const int allowed = AllowedToCollect(player);
    if (allowed <= 0) return false;
    house.memory.Keep(player, "collects", {{"day", house.time.Today()}, {"allowed", allowed - 1}});
  }
  house.players.AddCoins(player, gift["coins"]);
  return true;
}

int Gifts::AllowedToCollect(PlayerId player) {
  const Json collects = house.memory.Recall(player, "collects");
  return At(collects, "day") == house.time.Today() ? collects["allowed"] : rules.at("collectsPerDay");
}

Json Gifts::WaitingFor(PlayerId player) { return house.memory.Recall(player, "gifts").value("waiting", Json::array()); }

// The server's address may differ from one start to the next, so that of a picture is never stored.
Json Gifts::RecordOf(const Json& gift) const {
  const Json& sender = gift["sender"];
  return {{"id", gift["id"]},
          {"type", gift["type"]},
          {"coins", gift["coins"]},
          {"fromName", sender["name"]},
          {"fromFbId", TextAt(sender, "fbId")},
          {"fromAvatarUrl", web.AvatarUrlOf(sender)},
          {"level", sender.value("level", 0)},
          {"vipLevel", sender.value("vipLevel", "Bronze")}};
}

}  // namespace Pelzo::Sandbox
