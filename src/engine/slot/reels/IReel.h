#pragma once

#include "engine/slot/reels/ReelState.h"
#include "engine/slot/reels/Symbol.h"

namespace Pelzo::Games {

/// The instances of one reel, top first. An empty place is absent.
using SymbolColumn = std::vector<Ref<Symbol>>;

/// One reel, as listeners see it. The symbols are those of its stop from the moment that it lands.
class IReel {
 public:
  virtual ~IReel() = default;

  virtual ReelState State() const = 0;
  virtual int ReelHeight() const = 0;
  /// The names in the rows at the reel's stop.
  virtual std::vector<std::string> ReelStopStrip() const = 0;
  /// Null for an empty place. Rows -1 and `ReelHeight()` are the places above and below the window.
  virtual Symbol* GetSymbol(int row) const = 0;

  virtual SymbolColumn DisplayingSymbols() const { return Rows(0, ReelHeight()); }
  /// With the place above the window first, and the one below it last.
  virtual SymbolColumn DisplayingSymbolsWithHalfStops() const { return Rows(-1, ReelHeight() + 1); }

 private:
  SymbolColumn Rows(int first, int end) const {
    SymbolColumn column;
    for (int row = first; row < end; ++row) column.emplace_back(GetSymbol(row));
    return column;
  }
};

}  // namespace Pelzo::Games
