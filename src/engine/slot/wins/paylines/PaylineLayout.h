#pragma once

#include "engine/flow/forwarders/PaylinesForwarder.h"
#include "engine/slot/wins/paylines/PaylineContainer.h"

namespace Pelzo::Games {

/// Fills a container with the lines that the server names, and with a box for every cell, so that content draws none.
/// The cells share its rectangle evenly. The container's `reelHeight` tells their rows.
class PaylineLayout : public Component {
 public:
  static void Describe(Description<PaylineLayout>& d);

 protected:
  void WakeStep() override;

 private:
  void LayOut(const PaylinePatterns& patterns);
  Payline& MakeLine(int number, const std::vector<int>& rows);
  /// Moves the left end of a line, with its marker, to where it covers no other marker. Where there is no such place,
  /// the marker is away.
  void PlaceMarker(int number);
  std::optional<float> NearestPlace(float wanted, const std::vector<float>& taken) const;
  LineRenderer& MakeBox(SymbolLocation cell, Object& parent) const;
  Vec2 CellSize() const;
  Vec2 CellCenter(SymbolLocation cell) const;

  Ref<PaylineContainer> paylineContainer;
  Ref<IPaylinesForwarder> paylinesForwarder;
  int reelCount = 5;
  // The originals, which are switched off. A child "Marker" of the line goes to its left end, in its colour and with
  // its number.
  Ref<Payline> line;
  Ref<LineRenderer> box;
  /// The lines take them in turn.
  std::vector<Color> colors{Color()};
  /// How far a box keeps from the edges of its cell.
  float boxInset = 5;
  /// Lines take turns to run so much higher and lower, so that those which share cells can be told apart.
  float spread = 7;
  float markerHeight = 38;

  std::vector<Ref<Object>> made;
};

}  // namespace Pelzo::Games
