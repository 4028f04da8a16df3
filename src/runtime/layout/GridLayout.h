#pragma once

#include "runtime/core/Component.h"

namespace Pelzo {

/// Puts the active children that have a `UiRect` into cells of one size, from the top left corner of its own rectangle.
class GridLayout : public Component {
 public:
  static void Describe(Description<GridLayout>& d);

  Vec2 cellSize{100};
  Vec2 spacing{0};
  /// Its lines are columns, filled from the top. Otherwise they are rows, filled from the left.
  bool byColumns = false;
  /// 0 takes as many as fit.
  int cellsPerLine = 0;
  /// Makes its own rectangle just hold all lines, as the content of a scroll view needs.
  bool growsToFit = false;

  /// Lays out now, for a caller that needs the result. It happens by itself before every drawing.
  void Arrange();

 protected:
  void EnableStep() override;

 private:
  int CellsPerLine(float lineLength, int axis) const;
};

}  // namespace Pelzo
