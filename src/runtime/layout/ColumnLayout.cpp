#include "runtime/layout/ColumnLayout.h"

#include "runtime/core/Application.h"
#include "runtime/core/UiRect.h"

namespace Pelzo {

PELZO_REGISTER(ColumnLayout);

void ColumnLayout::Describe(Description<ColumnLayout>& d) {
  d.Field("spacing", &ColumnLayout::spacing).Field("padding", &ColumnLayout::padding);
}

void ColumnLayout::Arrange() {
  float used = padding;
  float gap = 0;
  for (Object* child : Owner().Children()) {
    UiRect* row = child->GetRect();
    if (!row || !child->IsActive()) continue;
    if (auto* inner = child->Find<ColumnLayout>(); inner && inner->IsEnabled()) inner->Arrange();
    const float height = row->Size().y;
    row->anchor.min.y = row->anchor.max.y = 1;
    row->size.y = height;
    used += std::exchange(gap, spacing) + height;
    child->GetTransform().position.y = row->pivot.y * height - used;
  }
  if (UiRect* own = Owner().GetRect()) own->SetSize({own->Size().x, used + padding});
}

void ColumnLayout::EnableStep() { whileEnabled.Add(App().PhaseEvent(Phase::Layout), {this, &ColumnLayout::Arrange}); }

}  // namespace Pelzo
