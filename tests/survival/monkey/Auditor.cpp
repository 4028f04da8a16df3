#include "tests/survival/monkey/Auditor.h"

#include <fmt/ranges.h>

#include "casino/lobby/Lobby.h"
#include "host/network/messages/ServerCommands.h"
#include "host/network/messages/ServerEvents.h"
#include "runtime/text/NumberFormat.h"
#include "sandbox/house/Clock.h"
#include "sandbox/house/Scenario.h"

namespace Pelzo::Plays {
namespace {

using Sandbox::At;
using Sandbox::Json;
using Sandbox::TextAt;

/// Where each event or reply that pays tells how much. A feature that pays in a new way adds a row.
const std::map<std::string, std::string> Awards = {
    {"AccountMergeReward", "data.coins"},
    {"EmailVerified", "data.coinReward"},
    {"LevelUp", "data.totalCoinRewards"},
    {"PurchaseCoins", "data.delivered.coins"},
    {"PurchaseHourlyBonus", "data.delivered.coins"},
    {"PurchasePiggyBank", "data.delivered.coins"},
    {"TournamentComplete", "data.playerResult.reward"},
    {"TriggerPromoBOGORewardPopup", "data.coins"},
    {"TriggerPromoGoodieBagReward", "data.coinReward"},
    {"TriggerPromoInviteFriendsRewardPopup", "data.inviteReward"},
    {"TriggerPromoSpinToWinRewardPopup", "data.spinReward"},
    {"TriggerStickerCardPopup", "data.coins"},
    {"WelcomeBonusPromo", "data.coins"},
    {"minigame/play/HourlyBonusMinigame", "data.delivered.total"},
};

std::int64_t CoinsAt(const Json& message, std::string_view path) {
  const Json& coins = At(message, path);
  return coins.is_number() ? coins.get<std::int64_t>() : 0;
}

/// Gifts come in lists and one by one, in several kinds of message.
void NoteGifts(const Json& node, std::map<std::string, std::int64_t>& offered) {
  if (!node.is_structured()) return;
  if (node.contains("fromName") && node.contains("id")) offered[TextAt(node, "id")] = CoinsAt(node, "coins");
  for (const Json& child : node) NoteGifts(child, offered);
}

/// The request itself, which may have been sent before, and the events and gifts that it is about.
std::vector<std::string> ThingsNamedIn(const Sandbox::Request& request) {
  const Json params = At(Sandbox::ParseObject(request.text), "params");
  std::vector<std::string> things{request.requestId, TextAt(params, "passThrough.eventId")};
  for (const Json& id : At(params, "ids")) things.push_back(id);
  return things;
}

}  // namespace

Auditor::Auditor(Outing& outing, const std::string& scenarioName) : outing(outing) {
  const Sandbox::Scenario scenario(scenarioName);
  const bool setsCoins = scenario["player.coins"].is_number();
  startingCoins = setsCoins ? CoinsAt(scenario["player"], "coins") : CoinsAt(scenario.Rules(), "newPlayer.coins");
  outing.Script().censor = [this](Sandbox::PlayerId player, Json& message, bool linkIsOpen) {
    if (At(message, "success") == false) refused.insert(TextAt(message, "requestId"));
    if (player == Sandbox::Nobody || At(message, "success") == false) return;
    // A session begins with all that the player has.
    toldNobody = !linkIsOpen || (toldNobody && !IsOneOf(TextAt(message, "command"), ServerCommands::SessionStarts));
    Hear(player, message);
  };
  outing.actor.theatre.FrameEndedEvent += {this, &Auditor::CheckRequests};
}

void Auditor::Hear(Sandbox::PlayerId player, const Json& message) {
  using namespace ServerCommands;
  Account& account = accounts[player];
  const std::string command = TextAt(message, "command"), id = TextAt(message, "requestId");
  for (const char* path : {"data.appToken", "passThrough.eventId"}) {
    if (const std::string thing = TextAt(message, path); !thing.empty()) belongings[thing] = {player, command};
  }
  if (outing.MayMessagesWait()) NoteWaiting(message);

  if (Awards.contains(command)) Enter(account, id, {command, CoinsAt(message, Awards.at(command))});
  if (IsOneOf(command, Logins)) outing.Note(fmt::format("$ Player {} is in.", player));
  if (IsOneOf(command, Spins)) HearSpin(account, message);
  HearGifts(account, message);
  for (const auto& [gift, coins] : account.giftsOffered) belongings[gift] = {player, "gift"};
  // The casino's own jackpots are no part of a spin's winnings.
  for (const Json& hit : At(message, "data.byTrigger.CasinoTriggered")) {
    if (command == ServerEvents::ProgressiveJackpotHit) Enter(account, id, {"casino jackpot", CoinsAt(hit, "amount")});
  }
  if (command == DailyBonusCollect) {
    const std::string day = fmt::format("day {}", CoinsAt(message, "data.serverTime") / Sandbox::Day);
    Enter(account, day, {"daily bonus", CoinsAt(message, "data.delivered.total")});
  }
}

void Auditor::NoteWaiting(const Json& message) {
  waiting.insert(TextAt(message, "passThrough.eventId"));
  std::map<std::string, std::int64_t> gifts;
  NoteGifts(message, gifts);
  for (const auto& [gift, coins] : gifts) waiting.insert(gift);
}

void Auditor::HearSpin(Account& account, const Json& message) {
  const std::string id = TextAt(message, "requestId");
  if (account.entries.contains(id)) return;
  const std::string title = RequestOf(id).Param("machineId");
  // Two of one title that are answered at one moment have been on their way together. The spin of a title that was left
  // may well come beside one of the next. A refusal ends a spin's way for the client, though an earlier copy that was
  // held up may still be played.
  const bool isAwaited = !refused.contains(id);
  if (isAwaited && std::exchange(account.lastSpinIn[title], outing.Seconds()) == outing.Seconds())
    account.playedTwoSpinsAtOnce = true;

  const Json& result = At(message, "data.spinResult");
  const std::int64_t wager = account.titlesInMidRound.erase(title) ? 0 : CoinsAt(result, "BetInformation.TotalWager");
  if (At(result, "NextLocation.UseSameBet") == true) account.titlesInMidRound.insert(title);
  Enter(account, id, {title, CoinsAt(result, "SpinResult.Winnings.Total") - wager});
}

const Sandbox::Request& Auditor::RequestOf(const std::string& id) const {
  const auto& requests = outing.actor.Server().received.requests;
  return *std::ranges::find(requests.rbegin(), requests.rend(), id, &Sandbox::Request::requestId);
}

void Auditor::HearGifts(Account& account, const Json& message) {
  NoteGifts(message, account.giftsOffered);
  if (TextAt(message, "command") != ServerCommands::CollectGifts) return;
  for (const Json& result : At(message, "data.results")) {
    const std::string id = TextAt(result, "giftId");
    if (At(result, "success") == true) Enter(account, id, {"gift", account.giftsOffered[id]});
  }
}

void Auditor::Enter(Account& account, const std::string& id, Entry entry) {
  if (account.entries.emplace(id, entry).second) outing.Note(fmt::format("$ {}: {:+}", entry.kind, entry.coins));
}

void Auditor::Check() {
  Ledger ledger(outing.actor.theatre.StateFolder(), Outing::Player());
  const Account& account = accounts[Outing::Player()];
  if (account.playedTwoSpinsAtOnce) throw PlayError("The client asked for a spin while another was on its way.");
  std::int64_t reckoned = startingCoins;
  for (const auto& [id, entry] : account.entries) reckoned += entry.coins;
  // Some wins of a bonus are paid only at its end.
  for (const std::string& title : account.titlesInMidRound) reckoned -= ledger.RoundOf(title).Owed();

  const std::int64_t coins = ledger.Coins();
  if (coins != reckoned) throw PlayError("The server holds {}, but what it has told adds up to {}.", coins, reckoned);
  if (const Obstacle other = WhyNotTold()) throw PlayError("The top bar should say {}. {}", coins, *other);
  if (const int owed = PurchasesOwed()) throw PlayError("{} more purchases were paid than delivered.", owed);
}

Obstacle Auditor::WhyNotTold() const {
  std::int64_t coins = Ledger(outing.actor.theatre.StateFolder(), Outing::Player()).Coins();
  // A title's jackpot whose reply came only in the lobby waits there, with its coins, for the next title.
  const Casino::EventQueue& waiting = Outing::Lobby()->Model.Events;
  if (!waiting.EventsQueued()) coins -= waiting.TotalCoinsFromQueuedEvents();
  return Sight().WhyNotSaying("TopHud/Balance", {FormatNumber(coins, "n0")});
}

// An event that is still queued when somebody else logs in would be acknowledged in their name.
void Auditor::CheckRequests() {
  const auto& requests = outing.actor.Server().received.requests;
  for (; requestsChecked < requests.size(); ++requestsChecked) {
    const Sandbox::Request& request = requests[requestsChecked];
    const auto session = belongings.find(request.Param("appToken"));
    if (session == belongings.end()) continue;
    const Sandbox::PlayerId sender = session->second.owner;
    belongings.try_emplace(request.requestId, sender, request.command);
    const std::string title = request.Param("machineId");
    if (request.command == ServerCommands::GetMachineInfo) titlesOpenedBy[title] = sender;
    // Until the lobby hears of a login, it goes on for the last player.
    if (outing.MayMessagesWait()) continue;
    if (IsOneOf(request.command, ServerCommands::Spins) && titlesOpenedBy[title] != sender) {
      Log::Error("Player {} has spun in {}, which player {} has opened.", sender, title, titlesOpenedBy[title]);
    }
    for (const std::string& id : ThingsNamedIn(request)) {
      const auto thing = belongings.find(id);
      if (thing == belongings.end() || thing->second.owner == sender || waiting.contains(id)) continue;
      Log::Error("Player {} has sent \"{}\" for a \"{}\" that belongs to player {}.", sender, request.command,
                 thing->second.what, thing->second.owner);
    }
  }
}

int Auditor::PurchasesOwed() const {
  std::set<std::string> paid;
  for (const Sandbox::Request& request : outing.actor.Server().received.Of(ServerCommands::ValidateReceipt)) {
    paid.insert(request.Param("receipt"));
  }
  int delivered = Ledger(outing.actor.theatre.StateFolder(), Outing::Player()).PurchasesHeldForOthers();
  for (const auto& [kind, count] : Counts()) delivered += kind.starts_with("Purchase") ? count : 0;
  return std::ssize(paid) - delivered;
}

std::map<std::string, int> Auditor::Counts() const {
  std::map<std::string, int> counts;
  for (const auto& [player, account] : accounts) {
    for (const auto& [id, entry] : account.entries) ++counts[entry.kind];
  }
  return counts;
}

}  // namespace Pelzo::Plays
