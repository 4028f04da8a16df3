#pragma once

#include "engine/slot/reels/IReelContainer.h"
#include "engine/slot/rules/CardSpread.h"
#include "runtime/text/ITextSink.h"

namespace Pelzo::Games {

/// A card for each symbol that pays, with the coins that it wins at the player's present bet.
class PayTable : public CardSpread {
 public:
  /// By symbol, in line bets, as in the machine's file: the last is for a full line, the one before for one less.
  using Pays = Named<std::vector<int>>;

  static void Describe(Description<PayTable>& d);
  const Pays& AllPays() const { return pays; }

 protected:
  void Deal() override;

 private:
  Pays pays;
  /// It is switched off, and has a `SymbolPortrait` and the labels "Counts" and "Prizes".
  Ref<Object> card;
  Ref<IReelContainer> reelContainer;
  Ref<ITextSink> lineBetLabel;
  std::vector<Ref<Object>> cards;
};

}  // namespace Pelzo::Games
