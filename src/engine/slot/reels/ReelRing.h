#pragma once

#include "engine/slot/reels/symbols/SymbolPool.h"
#include "runtime/content/IChecked.h"

namespace Pelzo::Games {

/// What the player sees of a reel: its children are the mount points, which run down its rectangle as an endless belt
/// and carry one symbol each. Ring positions count from the top; the belt comes round outside the rectangle.
class ReelRing : public Component, public IChecked {
 public:
  static void Describe(Description<ReelRing>& d);

  int Size() const { return static_cast<int>(Owner().ChildCount()); }
  /// How many places fill the rectangle.
  int Rows() const { return rows; }
  /// The middle of a row in its own space. The row may be a fraction, and lie beyond the rectangle.
  Vec2 RowCenter(float row) const;

  /// Places the mount points after so many steps, with `firstRow` as the ring position of the top row.
  void LayOut(double steps, int firstRow);
  /// Call it every frame while the ring turns, and with 0 when it halts.
  void BlurFor(float stepsPerSecond);

  /// Null for an empty place.
  Symbol* SymbolOn(int mountPoint) const;
  /// Swaps the instance unless it has that name already, and says whether it did.
  bool Mount(int mountPoint, std::string_view symbolName, SymbolPool& pool);
  /// Gives each mount point, with its symbol, the number so many higher.
  void Renumber(std::int64_t by);
  /// Gives every symbol back, those that were authored here too.
  void Empty(SymbolPool& pool);

  void Check(const Report& report) override;

 private:
  int rows = 3;
  /// In places a second: symbols are sharp up to the first, and all streaks from the second.
  float blurFromSpeed = 6;
  float blurFullSpeed = 14;

  std::vector<Ref<Symbol>> reelSymbols;
  float blur = 0;
};

}  // namespace Pelzo::Games
