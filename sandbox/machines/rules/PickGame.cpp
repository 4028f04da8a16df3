/*
 * Play holds the course that both kinds of pick bonus share: a paid spin that is awarded items
 * hides their prizes in the notes, and later requests in the bonus scene are answered from them.
 * Begin, Answer and Report supply what differs. Picks opens one item with each request, while
 * PickCycles settles all its cycles with one. As the prizes are fixed at the start, an answer only
 * uncovers them.
 */
#include "sandbox/machines/rules/PickGame.h"

#include <numeric>

#include "sandbox/house/Call.h"

namespace Pelzo::Sandbox {

PickGame::PickGame(const Entry& entry)
    : home(Location::Parse(entry.at("at"))),
      after(entry.value("after", "")),
      items(entry.value("items", 0)),
      prizes(entry.at("prizes").get<std::vector<int>>()) {
  if (entry.contains("trigger")) trigger.emplace(entry["trigger"]);
}

void PickGame::Play(Spin& spin) const {
  const int awarded = spin.paid ? ItemsAwarded(spin) : 0;
  if (awarded == 0 && spin.location != home) return;
  Json& notes = spin.round.notes["Pick"];
  if (awarded > 0) {
    spin.Trigger("Pick", home);
    spin.marks.insert(std::to_string(awarded) + "Items");
    spin.DeferWins();
    notes = Begin(spin, awarded);
    // Begin's notes replace the old ones whole, so the trigger's result can be stored only after
    // it.
    notes["trigger"] = spin.Result();
  } else {
    spin.reply["NextLocation"]["MachineState"] = notes["trigger"];
    // No value means that picks are still to come. A value, even 0, pays and ends the bonus.
    if (const auto coins = Answer(spin, notes)) {
      spin.prize += *coins;
      spin.round.at = {};
    }
  }
  Json& report = spin.reply["SpinResult"]["PickBonus"] = Report(notes);
  report["TotalBaseGameWin"] = spin.round.deferred;
}

int PickGame::ItemsAwarded(Spin& spin) const {
  const int symbols = trigger ? trigger->Fire(spin, "Pick") : spin.marks.count(after);
  // A fixed "items" takes the place of the symbol count: with 12 set, three symbols award 12
  // items, and without it 3.
  return symbols > 0 && items > 0 ? items : symbols;
}

std::vector<std::int64_t> PickGame::Hide(Spin& spin, int count) const {
  std::vector<std::int64_t> hidden(count);
  // Each item is drawn on its own, so several may hide the same prize.
  for (std::int64_t& coins : hidden) coins = spin.chance.OneOf(prizes) * spin.LineBet();
  return hidden;
}

Json Picks::Begin(Spin& spin, int items) const { return {{"hidden", Hide(spin, items)}, {"picked", Json::array()}}; }

std::optional<std::int64_t> Picks::Answer(Spin& spin, Json& notes) const {
  Json& picked = notes["picked"];
  const std::string pick = spin.Pick();
  int item = 0;
  while (item < std::ssize(notes["hidden"]) && std::to_string(item) != pick) ++item;
  // The pick is compared as text with each index, so it must be written just as "0" or "7". Other
  // words, numbers past the end and items already open are refused before the notes change.
  if (item == std::ssize(notes["hidden"]) || std::count(picked.begin(), picked.end(), item) > 0) {
    throw Refused("That is no item that can be picked.");
  }
  picked.push_back(item);
  if (std::ssize(picked) < picks) return std::nullopt;
  return Report(notes)["TotalBonusWin"].get<std::int64_t>();
}

Json Picks::Report(const Json& notes) const {
  const Json& hidden = notes["hidden"];
  // This reaches 0 with the last pick, and then the unopened items are shown as well. Until then
  // the reply holds the opened ones alone, and the total never counts the others.
  const int remaining = picks - static_cast<int>(notes["picked"].size());
  Json previous = Json::array(), values = Json::object();
  std::int64_t total = 0;
  for (const int item : notes["picked"]) {
    previous.push_back({{"PickIndex", item}});
    values[std::to_string(item)] = hidden[item];
    total += hidden[item].get<std::int64_t>();
  }
  for (int item = 0; remaining == 0 && item < std::ssize(hidden); ++item) values[std::to_string(item)] = hidden[item];
  return {{"PreviousPicks", previous}, {"PicksRemaining", remaining}, {"TotalBonusWin", total}, {"Values", values}};
}

/// No item is better than another before it is opened.
void Picks::Choose(const Round& round, Chance&, Json& choice) const {
  // The number of picks made so far is the next index, so a player who picks this way goes through
  // 0, 1, 2 and never repeats one.
  if (round.at == home) choice["ClientResponse"]["pick"] = std::to_string(At(round.notes, "Pick.picked").size());
}

// Each cycle gets its own list of as many prizes as items were awarded.
Json PickCycles::Begin(Spin& spin, int items) const {
  Json notes = {{"asked", false}};
  while (notes["hidden"].size() < cycles.size()) notes["hidden"].push_back(Hide(spin, items));
  return notes;
}

std::optional<std::int64_t> PickCycles::Answer(Spin& spin, Json& notes) const {
  // The object only has to be there under either spelling, and its contents do not affect the
  // prize.
  const bool asks = At(spin.choice, "powerhitData.PickedIndices").is_object() ||
                    At(spin.choice, "powerHitData.PickedIndices").is_object();
  if (!asks) throw Refused("The picks are missing.");
  notes["asked"] = true;
  return Report(notes)["TotalBonusWin"].get<std::int64_t>();
}

Json PickCycles::Report(const Json& notes) const {
  Json rounds;
  std::int64_t total = 0;
  for (std::size_t cycle = 0; cycle < cycles.size(); ++cycle) {
    const std::vector<std::int64_t> values = notes["hidden"][cycle];
    rounds.push_back({{"PicksPerCycle", cycles[cycle]}});
    // The last cycle's prizes are held back until the player has answered, while those of the
    // earlier cycles are shown from the start.
    if (cycle + 1 < cycles.size() || notes["asked"]) rounds.back()["AvailablePicks"] = values;
    // A cycle pays the first prizes of its list: cycles of 2 and 1 over 10, 20, 30 and 40, 50, 60
    // make 10 + 20 + 40 = 70. A list must not be shorter than its cycle's picks.
    total = std::accumulate(values.begin(), values.begin() + cycles[cycle], total);
  }
  return {{"Rounds", rounds}, {"TotalBonusWin", notes["asked"] ? total : 0}};
}

void PickCycles::Choose(const Round& round, Chance&, Json& choice) const {
  if (round.at == home) choice["powerhitData"]["PickedIndices"] = Json::object();
}

}  // namespace Pelzo::Sandbox
