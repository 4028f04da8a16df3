/*
 * Lays out all rows as plain numbers first and gives objects only to those that overlap the view.
 * At each layout phase while enabled, the range in sight is worked out from the scroll offset,
 * rows outside it hand their objects to the spares of their template, and rows that entered take
 * one from there or instantiate a new one.
 */
#include "toolkit/controls/RecyclingList.h"

#include "runtime/Runtime.h"

namespace Pelzo {

void RecyclingList::Describe(Description<RecyclingList>& d) {
  d.Field("scrollView", &RecyclingList::scrollView, Required).Field("spacing", &RecyclingList::spacing);
}

void RecyclingList::ResetRows(int count) {
  while (!shown.empty()) PutAway(shown.begin()->first);
  // The shown rows must be put away before this, because `PutAway` looks up their template in
  // `rows`.
  rows.clear();
  for (int index = 0; index < count; ++index) {
    const Template<UiRect> look = TemplateOfRow(index);
    const float top = rows.empty() ? 0 : rows.back().bottom + spacing;
    rows.push_back({look, top, top + look->size.y});
  }
  UiRect& content = *scrollView->content;
  content.SetSize({content.Size().x, rows.empty() ? 0 : rows.back().bottom});
  // Scrolling to the present offset brings it within the ends of the new length.
  scrollView->ScrollTo(scrollView->Offset());
  ShowRowsInSight();
}

void RecyclingList::RefreshRows() {
  // Filling a row may reset the list.
  for (const auto& [index, view] : std::map(shown)) {
    if (shown.contains(index)) FillRow(shown[index]->Owner(), index);
  }
}

void RecyclingList::ScrollToRow(int index) {
  if (!rows.empty()) scrollView->ScrollTo(rows[std::clamp(index, 0, RowCount() - 1)].top);
  ShowRowsInSight();
}

void RecyclingList::EnableStep() {
  whileEnabled.Add(App().PhaseEvent(Phase::Layout), {this, &RecyclingList::ShowRowsInSight});
}

void RecyclingList::ShowRowsInSight() {
  const float top = scrollView->Offset(), bottom = top + scrollView->ViewLength();
  // Both searches rely on tops and bottoms that ascend. With rows 50 high and a spacing of 10, an
  // offset of 55 and a view of 100, row 1 is the first whose bottom lies below 55 and row 3 the
  // first whose top reaches 155, so rows 1 and 2 are shown.
  const int first = static_cast<int>(std::ranges::upper_bound(rows, top, {}, &Row::bottom) - rows.begin());
  const int end = static_cast<int>(std::ranges::lower_bound(rows, bottom, {}, &Row::top) - rows.begin());
  while (!shown.empty() && shown.begin()->first < first) PutAway(shown.begin()->first);
  while (!shown.empty() && shown.rbegin()->first >= end) PutAway(shown.rbegin()->first);
  // The count is read again on each turn, since filling a row may reset the list to fewer rows.
  for (int index = first; index < std::min(end, RowCount()); ++index) {
    if (!shown.contains(index)) Show(index);
  }
}

void RecyclingList::Show(int index) {
  const Row row = rows[index];
  auto& waiting = spares[row.look.GetAsset()];
  const bool isNew = waiting.empty();
  UiRect& view = isNew ? row.look.Instantiate(&scrollView->content->Owner()) : *waiting.back();
  if (!isNew) waiting.pop_back();
  // The row is entered before it is filled, so a reset from within `FillRow` finds it and puts it
  // away.
  shown[index] = view;
  view.anchor.min.y = view.anchor.max.y = 1;
  // The anchor is the content's top edge and y points up. A view 50 high with its pivot at 0.5 and
  // its bottom at 110 gets 25 - 110 = -85, its middle.
  view.GetTransform().position.y = view.pivot.y * view.size.y - row.bottom;
  view.Owner().SetActive(true);
  if (isNew) RowCreated(view.Owner());
  FillRow(view.Owner(), index);
}

void RecyclingList::PutAway(int index) {
  const Ref<UiRect> view = shown.extract(index).mapped();
  view->Owner().SetActive(false);
  spares[rows[index].look.GetAsset()].push_back(view);
}

}  // namespace Pelzo
