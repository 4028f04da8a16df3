/*
 * Builds a title's reels, pots, rules and cheats from its file and plays requests on them. Play
 * takes a wish from the round and draws until a result is neither void nor against the wish; only
 * then does SettleRound book it. Evaluate makes one draw: stops, the rules' Arrange, line wins,
 * the rules' Play, and the marks last, since they depend on the total. A draw works on its own
 * copy of the round, so the next one starts from the same state.
 */
#include "sandbox/machines/maths/Machine.h"

#include <fmt/ranges.h>

#include <ranges>

namespace Pelzo::Sandbox {
namespace {

/// A win of so many bets is marked "big".
constexpr int BigWinBets = 10;
// Bounds the search in Play, so that a wish which no draw meets ends in an exception and not in an
// endless loop.
constexpr int MostDraws = 500'000;

constexpr auto CommonCheats = R"({
  "Win.None": [{"is": "!win !feature !jackpot"}],
  "Win.Line": [{"is": "win !big !feature !jackpot"}],
  "Win.Big": [{"is": "big !feature !jackpot"}]
})";

/// A rule that waits for a symbol which no reel can show would never do anything.
void CheckSymbols(const Json& rules, const std::map<std::string, Reels>& reelsByScene) {
  for (const auto& [key, value] : rules.items()) {
    if (value.is_structured()) CheckSymbols(value, reelsByScene);
    if (key != "symbol") continue;
    const auto hasSymbol = [&](const Reels& reels) { return reels.HasSymbol(value); };
    if (std::ranges::any_of(std::views::values(reelsByScene), hasSymbol)) continue;
    throw std::runtime_error(fmt::format("No strip has the symbol {} of {:.200}.", value.dump(), rules.dump()));
  }
}

// Books the accepted draw. The payout is what was won now, plus what was owed before, less what is
// still owed. If 50 coins are won and deferred while the round stays open, it is 50 + 0 - 50 = 0;
// if the next request wins 200 and closes the round, it is 200 + 50 - 0 = 250.
void SettleRound(Spin& spin, std::int64_t owedBefore) {
  Round& round = spin.round;
  round.open = spin.goesOn || !round.at.IsBaseGame();
  round.won += spin.Total();
  round.hasJackpot |= spin.hasJackpot;
  for (const auto& [level, coins] : spin.hits) round.jackpots[level] += coins;
  for (const Win& win : spin.wins) round.deferredJackpots += win.jackpot.empty() ? 0 : win.Amount();
  // This comes after the jackpots are added and before the payout is reckoned, so a round that
  // closes owes nothing and pays them now.
  if (!round.open) round.deferred = round.deferredJackpots = 0;
  spin.payout = spin.Total() + spin.casinoPrize + owedBefore - round.Owed();
}

}  // namespace

Machine::Machine(std::string name, Json source)
    : id(std::move(name)), file(std::move(source)), cheats(Json::parse(CommonCheats)) {
  const Entry entry(file);
  overlayBetStop = entry.value("overlayBetStop", 0);
  premium = entry.value("premium", 1.0);
  for (const auto& [scene, own] : entry.find("reels").items()) {
    // With "like", a scene starts from another one's entry and replaces whole keys by its own. The
    // key is erased because Reels would refuse it, so a "like" in the borrowed entry is not
    // followed either.
    Json reels = own.contains("like") ? file["reels"].at(own["like"].get<std::string>()) : Json::object();
    reels.update(own);
    reels.erase("like");
    reelsByScene.emplace(scene, reels);
  }
  // "lineCount" is asked for only when the base game has no reels, so a file that has both is
  // refused below.
  lineCount = ReelsAt({}) ? ReelsAt({})->LineCount() : entry.at("lineCount").get<int>();
  for (const auto& [level, pot] : entry.find("jackpots").items()) pots.emplace(level, pot);
  for (const Json& rule : entry.find("rules")) rules.push_back(Rule::From(rule));
  if (!reelsByScene.empty()) CheckSymbols(entry.find("rules"), reelsByScene);
  cheats.update(entry.value("cheats", Json::object()));
  std::ignore = entry.contains("info");      // The server adds it to what the client gets on entering.
  std::ignore = entry.contains("promises");  // The simulation holds the machine to them.
  entry.RefuseUnknownKeys();
}

const Reels* Machine::ReelsAt(const Location& location) const {
  const auto found = reelsByScene.find(location.scene);
  return location.game == "Reels" && found != reelsByScene.end() ? &found->second : nullptr;
}

std::int64_t Machine::WagerOf(const Bet& bet) const {
  return IsEligible(bet) ? static_cast<std::int64_t>(bet.total * premium) : bet.total;
}

Json Machine::Info() const {
  Json info = Json::object();
  for (const auto& [scene, reels] : reelsByScene) info[scene] = reels.Info();
  if (premium != 1) info["bonusBetPremium"] = premium;
  for (const auto& [name, script] : cheats.items()) info["CheatCodes"].push_back({{"displayString", name}});
  for (const auto& rule : rules) rule->Describe(info);
  return info;
}

// Counts through the cheats in the order in which Info lists them, so both must walk the same
// object.
Json Machine::Cheat(std::size_t code) const { return code < cheats.size() ? *std::next(cheats.begin(), code) : Json(); }

Spin Machine::Play(Round round, const Json& choice, const Pots& currentPots, Chance& chance) const {
  const Wish wish = Wish::TakeFrom(round);
  std::set<std::string> drawnMarks;
  for (int draw = 0; draw < MostDraws; ++draw) {
    Spin spin{.machine = *this, .pots = currentPots, .choice = choice, .chance = chance, .round = round};
    Evaluate(spin, wish);
    if (!spin.isVoid && wish.IsGrantedBy(spin)) {
      SettleRound(spin, round.Owed());
      return spin;
    }
    drawnMarks.merge(spin.marks);
  }
  throw std::runtime_error(
      fmt::format("No draw of {} in {} gave what the cheat wants, which is \"{}\". The draws had {}. "
                  "If it is only rare, name its symbols under \"line\".",
                  id, round.at.Text(), fmt::join(wish.marks, " "), fmt::join(drawnMarks, ", ")));
}

Json Machine::Choose(const Round& round, Chance& chance) const {
  Json choice;
  for (const auto& rule : rules) rule->Choose(round, chance, choice);
  return choice;
}

void Machine::Evaluate(Spin& spin, const Wish& wish) const {
  spin.reels = ReelsAt(spin.location);
  if (spin.reels) {
    spin.stops = spin.reels->Draw(spin.chance, wish.line);
    for (const auto& rule : rules) rule->Arrange(spin);
    spin.wins = spin.reels->LineWins(spin.stops, spin.LineBet());
    // Set before the rules play, so wins that they add afterwards do not get the multiplier from
    // here.
    for (Win& win : spin.wins) win.multiplier = spin.multiplier;
  }
  for (const auto& rule : rules) rule->Play(spin);
  if (!spin.round.at.IsBaseGame()) spin.marks.insert("bonus");
  if (spin.Total() > 0) spin.marks.insert("win");
  if (spin.Total() >= BigWinBets * spin.round.bet.total) spin.marks.insert("big");
}

}  // namespace Pelzo::Sandbox
