#include "sandbox/tournaments/Tournaments.h"

#include <algorithm>

namespace Pelzo::Sandbox {
namespace {

constexpr auto EntryTopic = "tournament";
constexpr auto SeatedTopic = "tournamentSeat";
constexpr auto SecretTopic = "tournamentSecret";
constexpr auto PartyType = "CoinburstPartyQT";
constexpr int WinningRanks = 3;
constexpr std::int64_t RivalsMoveEvery = 5'000;
/// The results and the pause are told this late, so that the client has time to say that it is counting.
constexpr std::int64_t CountingTime = 3'000;
/// The client's panel stands still while its reels turn, but not beside a wheel, whose win the new score would tell. So
/// long after the request, every wheel has stopped.
constexpr std::int64_t WheelTime = 15'000;

Json PositionUpdate(bool pays) {
  return {{"type", "UPDATE"}, {"command", "TournamentPositionChanged"}, {"data", {{"inPayingPosition", pays}}}};
}

}  // namespace

Tournaments::Tournaments(House& house, Calendar& calendar, const Rivals& rivals)
    : house(house), calendar(calendar), rivals(rivals) {
  house.LoggedIn += {this, &Tournaments::Unseat};
  house.Authenticated += {this, &Tournaments::MarkTiles};
  house.MachineEntered += {this, &Tournaments::Seat};
  house.MachineLeft += {this, &Tournaments::Unseat};
  house.RoundEnded += {this, &Tournaments::Score};
  house.Ticked += {this, &Tournaments::Follow};
  // Its tick comes after ours, as the client shows a change of position with the update that follows it.
  update.emplace(house, "TournamentUpdate", Handler<Json&>{this, &Tournaments::ComposeUpdate});
}

// The client may still hold the paying position of a tournament that ended while its panel was away.
void Tournaments::Seat(Call& call, const std::string&) {
  house.memory.Keep(call.player, SeatedTopic, true);
  if (!CurrentEntry(call.player).pays) call.Push(PositionUpdate(false));
  Follow(call);
}

// Whoever leaves has seen their win, and the next title must not ask a winner to enter.
void Tournaments::Unseat(Call& call) {
  house.memory.Keep(call.player, SeatedTopic, false);
  house.memory.Keep(call.player, SecretTopic, nullptr);
}

void Tournaments::MarkTiles(Call& call) {
  const Json party = calendar.Running(call.player, "Party");
  if (party.is_null() || !call.data.contains("carouselData")) return;
  for (Json& slot : call.data["carouselData"]["slots"]) {
    if (!TextAt(slot, "type").ends_with("Slot")) continue;
    slot["data"].update({{"tournamentType", PartyType}, {"tournamentExpiry", party.at("expiryTime")}});
  }
}

void Tournaments::Score(Call& call, const FinishedRound& round) {
  SettleIfOver(call);
  Entry entry = CurrentEntry(call.player);
  // Whoever has played another round has seen what the last one won.
  house.memory.Keep(call.player, SecretTopic, {entry.score, round.endedOffReels ? house.clock() + WheelTime : 0});
  if (round.won == 0 || house.clock() >= EndOf(entry.number)) return;
  const std::int64_t score = (round.won + round.wager - 1) / round.wager;
  if (score <= entry.score) return;
  entry.score = score;
  Keep(call.player, entry);
  Follow(call);
}

void Tournaments::Follow(Call& call) {
  SettleIfOver(call);
  Entry entry = CurrentEntry(call.player);
  const Entry told = AsTold(call.player, entry);
  if (told.score > 0 && entry.pays != (PrizeFor(RankOf(call.player, told), told) > 0)) {
    entry.pays = !entry.pays;
    Keep(call.player, entry);
    call.Push(PositionUpdate(entry.pays));
  }
  update->PushIfChanged(call);
}

// A player without a prize gets no event, as the client has no popup for a loss.
void Tournaments::SettleIfOver(Call& call) {
  const Json kept = house.memory.Recall(call.player, EntryTopic);
  if (!kept.is_array() || house.clock() < EndOf(kept[0]) + CountingTime) return;
  house.memory.Keep(call.player, EntryTopic, Json::object());

  const Entry entry{kept[0], kept[1], kept[2]};
  const int rank = RankOf(call.player, entry);
  const std::int64_t prize = PrizeFor(rank, entry);
  if (prize == 0) return;
  Json event = house.Sample("events/TournamentComplete");
  event["data"]["playerResult"] = {
      {"rank", rank}, {"reward", prize}, {"result", rank <= WinningRanks ? "TournamentWin" : "TournamentPlaced"}};
  house.events.Award(call, prize, event);
}

void Tournaments::ComposeUpdate(Call& call, Json& data) {
  if (house.memory.Recall(call.player, SeatedTopic) != true) return;
  const Entry entry = AsTold(call.player, CurrentEntry(call.player));
  const std::int64_t sinceEnd = house.clock() - EndOf(entry.number);
  if (sinceEnd >= CountingTime) data = {{"startTime", (entry.number + 1) * period}};
  if (sinceEnd >= 0) return;

  const std::vector<Json> standings = Standings(call.player, entry);
  const auto [lowest, highest] =
      std::ranges::minmax(standings, {}, [](const Json& each) { return each["level"].get<int>(); });
  data = {{"type", entry.prizeFactor > 1 ? PartyType : "Quick"},
          {"endTime", EndOf(entry.number)},
          {"numPlayers", standings.size()},
          {"minLevel", lowest["level"]},
          {"maxLevel", highest["level"]},
          {"topX", standings},
          {"nearby", standings}};
  std::int64_t pool = 0;
  for (int rank = 1; PrizeFor(rank, entry) > 0; ++rank) {
    data["currentPrizePools"].push_back({{"ranks", std::to_string(rank)}, {"amount", PrizeFor(rank, entry)}});
    pool += PrizeFor(rank, entry);
  }
  data["prizePool"] = pool;
}

// A party that ends midway still pays what the player saw when they first scored.
Tournaments::Entry Tournaments::CurrentEntry(PlayerId player) {
  const std::int64_t number = house.clock() / period;
  const Json kept = house.memory.Recall(player, EntryTopic);
  if (kept.is_array() && kept[0] == number) return {number, kept[1], kept[2], kept[3]};
  return {.number = number, .prizeFactor = PrizeFactor(player)};
}

void Tournaments::Keep(PlayerId player, const Entry& entry) {
  house.memory.Keep(player, EntryTopic, {entry.number, entry.score, entry.prizeFactor, entry.pays});
}

Tournaments::Entry Tournaments::AsTold(PlayerId player, Entry entry) {
  const Json secret = house.memory.Recall(player, SecretTopic);
  // The entry may have been settled meanwhile.
  if (secret.is_array() && house.clock() < secret[1]) entry.score = std::min<std::int64_t>(entry.score, secret[0]);
  return entry;
}

std::vector<Json> Tournaments::Standings(PlayerId player, const Entry& entry) {
  const std::int64_t moves = (house.clock() - entry.number * period) / RivalsMoveEvery + 1;
  const double share = static_cast<double>(moves * RivalsMoveEvery) / static_cast<double>(playTime);
  // It is below 0 after the clock was set back.
  const double progress = std::clamp(share, 0.0, 1.0);
  std::vector<Json> entries = rivals.In(entry.number, progress);

  const Json record = house.players.Record(player);
  const Json own = {{"type", "Player"},
                    {"currentPlayer", true},
                    {"name", TextAt(record, "name")},
                    {"avatarUrl", TextAt(record, "avatarUrl")},
                    {"level", record.at("level")},
                    {"vipLevel", record.at("vipLevel")},
                    {"score", entry.score}};
  // The player stands first among equals, but last until they have won.
  entries.insert(entry.score > 0 ? entries.begin() : entries.end(), own);
  std::ranges::stable_sort(entries, std::greater(), [](const Json& each) { return each["score"].get<std::int64_t>(); });
  for (int rank = 1; auto& each : entries) each["rank"] = rank++;
  return entries;
}

int Tournaments::RankOf(PlayerId player, const Entry& entry) {
  const std::vector<Json> standings = Standings(player, entry);
  return std::ranges::find_if(standings, [](const Json& each) { return each.contains("currentPlayer"); })->at("rank");
}

std::int64_t Tournaments::PrizeFor(int rank, const Entry& entry) const {
  const Json& prizes = rules.at("prizes");
  return rank <= std::ssize(prizes) ? prizes[rank - 1].get<std::int64_t>() * entry.prizeFactor : 0;
}

int Tournaments::PrizeFactor(PlayerId player) {
  const Json party = calendar.Running(player, "Party");
  return party.is_null() ? 1 : party.at("prizeFactor").get<int>();
}

}  // namespace Pelzo::Sandbox
