/*
 * Lays out a row of dots by cloning a template dot, one for each page, and passes a dot's click on
 * as the index of its page. SetPageCount has to come before SelectPage, which can only light a dot
 * that exists.
 */
#include "casino/lobby/carousel/controls/PageIndicator.h"

namespace Pelzo::Casino {

PELZO_REGISTER(PageDot);
PELZO_REGISTER(PageIndicator);

void PageDot::Describe(Description<PageDot>& d) {
  d.Field("SelectState", &PageDot::SelectState).Field("DeselectState", &PageDot::DeselectState);
}

void PageDot::SetSelected(bool on) {
  selected = on;
  SetActive(SelectState, on);
  SetActive(DeselectState, !on);
}

void PageDot::PointerClicked(const PointerState&) {
  if (!selected) OnClick();
}

void PageIndicator::Describe(Description<PageIndicator>& d) {
  d.Field("PageDotRef", &PageIndicator::PageDotRef, Required)
      .Field("PageDotWidth", &PageIndicator::PageDotWidth)
      .Field("PageDotGap", &PageIndicator::PageDotGap);
}

void PageIndicator::SetPageCount(int count) {
  for (const auto& dot : std::exchange(dots, {})) dot->Owner().Destroy();
  for (int page = 0; page < count; ++page) {
    PageDot& dot = Instantiate(*PageDotRef, &Owner());
    // Centres the row on the parent's origin: 3 pages with the default width and gap stand at
    // -130, 0 and 130, and 2 pages at -65 and 65.
    dot.GetTransform().position = {(page - (count - 1) / 2.f) * (PageDotWidth + PageDotGap), 0, 0};
    dot.OnClick += {this, [this, page] { OnClick(page); }};
    dot.SetSelected(false);
    dot.Owner().SetActive(true);
    dots.emplace_back(&dot);
  }
}

void PageIndicator::SelectPage(int pageNumber) {
  if (pageNumber < 0 || pageNumber >= std::ssize(dots)) return;
  for (int page = 0; page < std::ssize(dots); ++page) dots[page]->SetSelected(page == pageNumber);
}

}  // namespace Pelzo::Casino
