#pragma once

#include "runtime/core/Object.h"
#include "runtime/pointer/PointerTargets.h"

namespace Pelzo::Casino {

/// The dot of one page. It takes clicks unless its page is the current one.
class PageDot : public Component, public IClickTarget {
 public:
  static void Describe(Description<PageDot>& d);

  Event<> OnClick;

  bool Selected() const { return selected; }
  void SetSelected(bool on);
  void PointerClicked(const PointerState&) override;

 private:
  Ref<Object> SelectState;
  Ref<Object> DeselectState;

  bool selected = false;
};

/// A centred row of dots, one for each page of the carousel.
class PageIndicator : public Component {
 public:
  static void Describe(Description<PageIndicator>& d);

  /// With the page of the dot.
  Event<int> OnClick;

  /// Makes new dots, of which none is selected.
  void SetPageCount(int count);
  /// Ignores a page that has no dot.
  void SelectPage(int pageNumber);

 protected:
  void WakeStep() override { PageDotRef->Owner().SetActive(false); }

 private:
  Ref<PageDot> PageDotRef;
  float PageDotWidth = 100;
  float PageDotGap = 30;

  std::vector<Ref<PageDot>> dots;
};

}  // namespace Pelzo::Casino
