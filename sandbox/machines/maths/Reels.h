#pragma once

#include <map>
#include <optional>

#include "sandbox/Json.h"
#include "sandbox/machines/maths/Chance.h"
#include "sandbox/machines/maths/Win.h"

namespace Pelzo::Sandbox {

/// For each reel, the place of its strip that shows in the top row.
using Stops = std::vector<int>;

/// The strips, lines and pay table of one scene. It pays what the window shows, and nothing else.
class Reels {
 public:
  explicit Reels(const Json& file);

  int Count() const { return static_cast<int>(strips.size()); }
  int LengthOf(int reel) const { return static_cast<int>(strips[reel].size()); }
  int Rows() const { return rows; }
  int LineCount() const { return static_cast<int>(lines.size()); }
  /// Whether any reel can show it.
  bool HasSymbol(const std::string& symbol) const;
  /// The scene's part of the reply to "machine/info".
  Json Info() const;

  /// A wish is the symbol that its reel shall show on the first line, "!" and one that it shall not, or "?".
  Stops Draw(Chance& chance, std::span<const std::string> wishes = {}) const;
  /// Rows above and below the window count too.
  const std::string& SymbolAt(const Stops& stops, int reel, int row) const;
  std::vector<Cell> CellsOf(const Stops& stops, const std::string& symbol) const;
  int CountOn(int reel, const Stops& stops, const std::string& symbol) const;
  /// The cells of a line from the left, for as long as they show this very symbol.
  std::vector<Cell> RunOf(const Stops& stops, int line, const std::string& symbol) const;
  /// The best win of each line that has one.
  std::vector<Win> LineWins(const Stops& stops, std::int64_t lineBet) const;

 private:
  std::vector<Cell> StartOf(int line, int length) const;
  int LengthOfRun(const Stops& stops, int line, const std::string& symbol, const std::string& substitute) const;
  std::optional<Win> WinOf(const Stops& stops, int line, const std::string& symbol, std::int64_t lineBet) const;

  int rows;
  std::string wild;
  std::vector<std::vector<std::string>> strips;
  /// The row on each reel.
  std::vector<std::vector<int>> lines;
  /// In line bets. The last entry is for all reels alike, the one before it for one less, and so on.
  std::map<std::string, std::vector<int>> pays;
};

/// The words of a text, as a machine's file writes strips, wishes and marks.
std::vector<std::string> WordsOf(const std::string& text);

}  // namespace Pelzo::Sandbox
