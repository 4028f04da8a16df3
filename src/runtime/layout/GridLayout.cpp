#include "runtime/layout/GridLayout.h"

#include "runtime/core/Application.h"
#include "runtime/core/UiRect.h"

namespace Pelzo {

PELZO_REGISTER(GridLayout);

void GridLayout::Describe(Description<GridLayout>& d) {
  d.Field("cellSize", &GridLayout::cellSize)
      .Field("spacing", &GridLayout::spacing)
      .Field("byColumns", &GridLayout::byColumns)
      .Field("cellsPerLine", &GridLayout::cellsPerLine)
      .Field("growsToFit", &GridLayout::growsToFit);
}

void GridLayout::Arrange() {
  UiRect* own = Owner().GetRect();
  if (!own) return;
  const int along = byColumns ? 1 : 0, across = 1 - along;
  Vec2 size = own->Size();
  const int perLine = CellsPerLine(size[along], along);
  size[across] = 0;
  int count = 0;
  for (Object* child : Owner().Children()) {
    UiRect* cell = child->GetRect();
    if (!cell || !child->IsActive()) continue;
    Vec2 place;
    place[along] = static_cast<float>(count % perLine);
    place[across] = static_cast<float>(count++ / perLine);
    const Vec2 corner = place * (cellSize + spacing);
    cell->anchor = {{0, 1}, {0, 1}};
    cell->size = cellSize;
    Vec3& position = child->GetTransform().position;
    position = Vec3(Vec2(corner.x, -corner.y - cellSize.y) + cell->pivot * cellSize, position.z);
    size[across] = corner[across] + cellSize[across];
  }
  if (growsToFit) own->SetSize(size);
}

void GridLayout::EnableStep() { whileEnabled.Add(App().PhaseEvent(Phase::Layout), {this, &GridLayout::Arrange}); }

int GridLayout::CellsPerLine(float lineLength, int axis) const {
  // Cells that fill the line exactly must not be one too many through rounding.
  constexpr float Slack = 0.01f;
  if (cellsPerLine > 0) return cellsPerLine;
  return std::max(
      1, static_cast<int>((lineLength + spacing[axis] + Slack) / std::max(cellSize[axis] + spacing[axis], 1.f)));
}

}  // namespace Pelzo
