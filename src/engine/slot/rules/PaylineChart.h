#pragma once

#include "engine/flow/forwarders/PaylinesForwarder.h"
#include "engine/slot/rules/CardSpread.h"
#include "engine/slot/wins/paylines/PaylineContainer.h"
#include "runtime/drawing/Drawable.h"

namespace Pelzo::Games {

/// A small grid in its rectangle, with the cells of one line lit.
class PaylineDiagram : public Drawable {
 public:
  void Draw(IGeometrySink& sink) override;

  std::vector<int> litRows;
  int rowCount = 3;
};

/// A card for each of the lines that the server names, in the colour that it has on the reels.
class PaylineChart : public CardSpread {
 public:
  static void Describe(Description<PaylineChart>& d);

 protected:
  void Deal() override;

 private:
  /// It is switched off, and has a `PaylineDiagram` and a label for the number.
  Ref<Object> card;
  Ref<PaylinesForwarder> paylinesForwarder;
  Ref<PaylineContainer> paylineContainer;
  int dealt = 0;
};

}  // namespace Pelzo::Games
