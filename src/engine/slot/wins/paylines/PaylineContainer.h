#pragma once

#include "engine/slot/wins/IPaylineContainer.h"
#include "engine/slot/wins/paylines/Payline.h"

namespace Pelzo::Games {

/// The paylines of a scene, and the boxes for wins that lie on none. Numbers and cells that it lacks are passed over.
class PaylineContainer : public Component, public IPaylineContainer {
 public:
  static void Describe(Description<PaylineContainer>& d);

  // With the line's number. They are raised only for a real change.
  Event<int> PaylineShown;
  Event<int> PaylineHidden;
  Event<> AllPaylinesShown;
  Event<> AllPaylinesHidden;

  /// By number.
  std::vector<Ref<Payline>> paylines;
  /// One for each cell, reel after reel.
  std::vector<Ref<LineRenderer>> winBoxes;
  /// The boxes of each reel. With 0 none is ever shown.
  int reelHeight = 0;

  /// Also lights the line's boxes on the reels of those cells.
  virtual bool ShowPayline(int paylineNumber, const std::vector<SymbolLocation>& winIndexes);
  virtual bool HidePayline(int paylineNumber);
  bool ShowAllPaylines() override;
  bool HideAllPaylines(bool hideAllWinBoxes) override;
  /// That of the first line for a number that it lacks.
  virtual Color GetPaylineColor(int paylineNumber) const;

  /// In the colour of the line that has the win's index.
  virtual void ShowWinBoxes(int winIndex, const std::vector<SymbolLocation>& winLocations);
  virtual void HideWinBoxes(const std::vector<SymbolLocation>& winLocations);
  virtual void HideAllWinBoxes();

 protected:
  void StartStep() override { HideAllPaylines(true); }

 private:
  Payline* Line(int number) const;
  LineRenderer* BoxAt(SymbolLocation cell) const;
};

}  // namespace Pelzo::Games
