#include "devtools/plays/titles/Ledger.h"

#include "sandbox/Files.h"
#include "sandbox/Folders.h"
#include "sandbox/house/Memory.h"
#include "sandbox/house/Players.h"
#include "sandbox/machines/maths/Machine.h"

namespace Pelzo::Plays {

using Sandbox::At;
using Sandbox::Json;

Json Ledger::FileOf(const std::string& title) {
  return Json::parse(Sandbox::ReadFile(Sandbox::SourceFolder() / "machines/titles" / (title + ".json")).value());
}

std::int64_t Ledger::Coins() { return Sandbox::Players(database, {}).Record(player).at("coins"); }

int Ledger::PurchasesHeldForOthers() {
  const auto held = database.Run(
      "SELECT id FROM heldEvents JOIN events USING (id) "
      "WHERE heldEvents.player <> ? AND json_extract(message, '$.command') LIKE 'Purchase%'",
      {player});
  return static_cast<int>(held.size());
}

Sandbox::Round Ledger::RoundOf(const std::string& title) { return Sandbox::Round::Restore(At(SeatAt(title), "round")); }

std::vector<std::int64_t> Ledger::WinsOf(const std::string& title) {
  std::vector<std::int64_t> wins{RoundOf(title).won};
  const Json spin = At(SeatAt(title), "lastSpin");
  const Json total = At(spin, "SpinResult.Winnings.Total");
  if (total.is_number() && At(spin, "Location.Scene") == "BaseGame") wins.push_back(total);
  return wins;
}

std::vector<std::vector<std::string>> Ledger::WindowOf(const std::string& title) {
  const Sandbox::Machine machine(title, FileOf(title));
  const Sandbox::Reels* reels = machine.ReelsAt({});
  const Json spin = At(SeatAt(title), "lastSpin");
  const Json stops = At(spin, "SpinResult.ReelStops");
  if (!reels || !stops.is_array() || At(spin, "Location.Scene") != "BaseGame") return {};

  std::vector<std::vector<std::string>> window(reels->Count());
  for (int reel = 0; reel < reels->Count(); ++reel) {
    for (int row = 0; row < reels->Rows(); ++row) window[reel].push_back(reels->SymbolAt(stops, reel, row));
  }
  return window;
}

Json Ledger::SeatAt(const std::string& title) { return Sandbox::Memory(database).Recall(player, "seat/" + title); }

}  // namespace Pelzo::Plays
