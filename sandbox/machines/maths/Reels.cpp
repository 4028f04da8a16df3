/*
 * Turns strips, lines and a pay table into drawn stops and line wins. The constructor checks that
 * the lines and the paying symbols fit the strips, and the later lookups by reel and row rely on
 * it. Draw picks a stop for each reel, SymbolAt reads the window from those stops, and LineWins
 * compares, on each line, the wilds' own win with that of the symbol after them.
 */
#include "sandbox/machines/maths/Reels.h"

#include <iterator>
#include <nlohmann/json.hpp>
#include <sstream>

#include "sandbox/machines/maths/Entry.h"

namespace Pelzo::Sandbox {
namespace {

template <class List>
Json Numbered(const List& list) {
  Json object = Json::object();
  for (const auto& each : list) object[std::to_string(object.size())] = each;
  return object;
}

// "!WD" grants any symbol but WD, "WD" only that one, and "?" whatever shows.
bool Grants(const std::string& wish, const std::string& symbol) {
  return wish == "?" || (wish.starts_with('!') ? wish.substr(1) != symbol : wish == symbol);
}

}  // namespace

std::vector<std::string> WordsOf(const std::string& text) {
  std::istringstream stream(text);
  return {std::istream_iterator<std::string>(stream), {}};
}

Reels::Reels(const Json& file) {
  const Entry entry(file);
  rows = entry.at("rows");
  wild = entry.value("wild", std::string("WD"));
  pays = entry.at("pays");
  for (const std::string strip : entry.at("strips")) strips.push_back(WordsOf(strip));
  for (const auto& [symbol, prizes] : pays) {
    if (!HasSymbol(symbol)) throw std::runtime_error("The strips lack " + symbol + ", which pays.");
  }
  for (const std::string& digits : WordsOf(entry.at("lines"))) {
    // One character is one row, so with 3 rows "0" to "2" pass, and a line can tell ten rows apart
    // at most.
    const auto isRow = [this](char digit) { return digit >= '0' && digit < '0' + rows; };
    if (digits.size() != strips.size() || !std::ranges::all_of(digits, isRow)) {
      throw std::runtime_error("The line " + digits + " must name one row for each reel.");
    }
    lines.emplace_back();
    for (const char digit : digits) lines.back().push_back(digit - '0');
  }
  entry.RefuseUnknownKeys();
}

bool Reels::HasSymbol(const std::string& symbol) const {
  return std::ranges::any_of(strips, [&](const auto& strip) { return std::ranges::count(strip, symbol) > 0; });
}

Json Reels::Info() const {
  return {{"Reels", {{"Strips", Numbered(strips)}, {"Rows", rows}}},
          {"Paylines", {{"Count", lines.size()}, {"Patterns", Numbered(lines)}}}};
}

Stops Reels::Draw(Chance& chance, std::span<const std::string> wishes) const {
  Stops stops(strips.size());
  for (int reel = 0; reel < Count(); ++reel) {
    const std::string wish = reel < std::ssize(wishes) ? wishes[reel] : "?";
    // Checked first, because the loop below ends only once the wish is granted. The strip wraps
    // round, so a symbol anywhere on it can reach the first line.
    if (std::ranges::none_of(strips[reel], std::bind_front(Grants, std::cref(wish)))) {
      throw std::runtime_error("No symbol of reel " + std::to_string(reel) + " grants the wish " + wish + ".");
    }
    do {
      stops[reel] = chance.Below(strips[reel].size());
    } while (!Grants(wish, SymbolAt(stops, reel, lines[0][reel])));
  }
  return stops;
}

const std::string& Reels::SymbolAt(const Stops& stops, int reel, int row) const {
  const int length = static_cast<int>(strips[reel].size());
  // Adding the length keeps the index from going negative: on a strip of 30, stop 0 and row -1
  // give 29, while stop 29 and row 2 wrap to 1.
  return strips[reel][(stops[reel] + row + length) % length];
}

std::vector<Cell> Reels::CellsOf(const Stops& stops, const std::string& symbol) const {
  std::vector<Cell> cells;
  for (int reel = 0; reel < Count(); ++reel) {
    for (int row = 0; row < rows; ++row) {
      if (SymbolAt(stops, reel, row) == symbol) cells.push_back({reel, row});
    }
  }
  return cells;
}

int Reels::CountOn(int reel, const Stops& stops, const std::string& symbol) const {
  int count = 0;
  for (int row = 0; row < rows; ++row) count += SymbolAt(stops, reel, row) == symbol;
  return count;
}

std::vector<Cell> Reels::RunOf(const Stops& stops, int line, const std::string& symbol) const {
  // The symbol is passed as its own substitute, so a wild ends the run of another symbol.
  return StartOf(line, LengthOfRun(stops, line, symbol, symbol));
}

std::vector<Win> Reels::LineWins(const Stops& stops, std::int64_t lineBet) const {
  std::vector<Win> wins;
  for (int line = 0; line < LineCount(); ++line) {
    // Wilds at the start of a line either pay as themselves or join the symbol after them.
    const int wilds = LengthOfRun(stops, line, wild, wild);
    std::optional<Win> best = wilds > 0 ? WinOf(stops, line, wild, lineBet) : std::nullopt;
    // On five reels that show WD WD A A B, the wilds alone run for 2 and A runs for 4, and the
    // larger base pay is kept. A tie stays with the wilds. A line full of wilds has no symbol
    // after them to look up.
    if (wilds < Count()) {
      auto joined = WinOf(stops, line, SymbolAt(stops, wilds, lines[line][wilds]), lineBet);
      if (joined && (!best || joined->basePay > best->basePay)) best = std::move(joined);
    }
    if (best) wins.push_back(std::move(*best));
  }
  return wins;
}

std::vector<Cell> Reels::StartOf(int line, int length) const {
  std::vector<Cell> cells;
  for (int reel = 0; reel < length; ++reel) cells.push_back({reel, lines[line][reel]});
  return cells;
}

int Reels::LengthOfRun(const Stops& stops, int line, const std::string& symbol, const std::string& substitute) const {
  for (int reel = 0; reel < Count(); ++reel) {
    const std::string& shown = SymbolAt(stops, reel, lines[line][reel]);
    if (shown != symbol && shown != substitute) return reel;
  }
  return Count();
}

std::optional<Win> Reels::WinOf(const Stops& stops, int line, const std::string& symbol, std::int64_t lineBet) const {
  const auto row = pays.find(symbol);
  if (row == pays.end()) return {};
  const int length = LengthOfRun(stops, line, symbol, wild);
  // Counts back from the last entry. With five reels and pays of 10, 40 and 100, a run of 4 gives
  // 3 - 1 - 1 = 1, which pays 40, and a run of 2 gives -1, which is no win. The index must stay
  // signed for that test.
  const auto entry = std::ssize(row->second) - 1 - (Count() - length);
  if (entry < 0 || row->second[entry] == 0) return {};
  return Win{.name = symbol, .line = line, .cells = StartOf(line, length), .basePay = row->second[entry] * lineBet};
}

}  // namespace Pelzo::Sandbox
