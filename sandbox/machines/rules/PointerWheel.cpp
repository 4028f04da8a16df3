/*
 * Counts the wheel's pointers over a run of free games and then pays the wedges they read. The
 * round's notes "symbols" and "points" carry the count from one request to the next: Play sets
 * them when the games are won and adds to the points in each game. When the games end, Play sends
 * the round to the wheel, and Wheel::Play turns it at the next request and calls Pay.
 */
#include "sandbox/machines/rules/PointerWheel.h"

namespace Pelzo::Sandbox {
namespace {

// Steps in wedges from the stop, in the order in which pointers are gained: three pointers read
// the stop and the wedges two to either side.
constexpr std::array PointerOffsets{0, 2, -2, 4, -4};
constexpr int MayhemBets = 400;

/// What a round has gathered for the wheel.
struct Gathered {
  static Gathered By(const Round& round) { return {round.notes.at("symbols"), round.notes.at("points")}; }

  /// The trigger's pointers count as four points each.
  int Quarters() const { return 4 * (symbols - 2) + points; }
  // Three symbols and five points make 4 * 1 + 5 = 9 quarters, so two pointers, and the odd
  // quarter waits for more points.
  int Pointers() const { return std::min<int>(Quarters() / 4, PointerOffsets.size()); }
  bool IsMayhem() const { return Quarters() >= 52; }

  int symbols;
  int points;
};

void AddPointsAndReport(Spin& spin, int added) {
  // The old count must be read before the notes change, since the pointers awarded are the
  // difference.
  const Gathered before = Gathered::By(spin.round), now{before.symbols, before.points + added};
  spin.round.notes["points"] = now.points;
  spin.reply["SpinResult"]["FreeGamesParameters"].update({{"WheelPoints", now.points},
                                                          {"WheelPointsAwardedForSpin", added},
                                                          {"TriggeredSymbols", now.symbols},
                                                          {"MayhemTriggered", now.IsMayhem()}});
  spin.reply["SpinResult"]["WheelPointersParameters"] = {
      {"WheelPointers", now.Pointers()}, {"WheelPointersAwardedForSpin", now.Pointers() - before.Pointers()}};
}

}  // namespace

void PointerWheel::Play(Spin& spin) const {
  if (spin.marks.contains("FreeGames")) {
    const int symbols = CountShown(spin);
    spin.marks.insert("Symbols" + std::to_string(symbols));
    spin.round.notes.update({{"symbols", symbols}, {"points", 0}});
    AddPointsAndReport(spin, 0);
  } else if (spin.location.scene == "FreeGames") {
    const int points = CountShown(spin);
    if (points > 0) spin.marks.insert("point");
    if (points >= 4) spin.marks.insert("stack");
    AddPointsAndReport(spin, points);
    // The rule of the free games has set this back after the last game. The spin's own location is
    // still the games, so the call below does not turn the wheel yet.
    if (spin.round.at.IsBaseGame()) spin.round.at = Home;
  }
  Wheel::Play(spin);
}

void PointerWheel::Pay(Spin& spin, int stop, Json& parameters) const {
  const Gathered gathered = Gathered::By(spin.round);
  const int size = static_cast<int>(wedges.size());
  int bets = gathered.IsMayhem() ? MayhemBets : 0;
  for (int pointer = 0; pointer < gathered.Pointers(); ++pointer) {
    // Adding the size keeps the index from going negative: stop 1 with offset -4 on 20 wedges
    // gives 17.
    const std::string& wedge = wedges[(stop + PointerOffsets[pointer] + size) % size];
    if (spin.pots.contains(wedge)) {
      spin.wins.push_back(
          {.kind = Win::Kind::Scatter, .name = wedge, .basePay = spin.TakeJackpot(wedge), .jackpot = wedge});
    } else {
      bets += std::stoi(wedge);
    }
  }
  spin.prize = bets * spin.round.bet.total;
  spin.marks.insert("Pointers" + std::to_string(gathered.Pointers()));
  spin.marks.insert("Jackpots" + std::to_string(spin.wins.size()));
  if (gathered.IsMayhem()) spin.marks.insert("Mayhem");
  parameters["MayhemTriggered"] = gathered.IsMayhem();

  // A player who comes back has only this reply to go by, for the wheel's look and for the round's total.
  spin.reply["SpinResult"]["FreeGamesParameters"]["TotalFreeGamesWin"] = spin.round.won - spin.round.deferred;
  AddPointsAndReport(spin, 0);
}

}  // namespace Pelzo::Sandbox
