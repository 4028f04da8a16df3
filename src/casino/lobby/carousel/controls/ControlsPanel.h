#pragma once

#include "casino/lobby/carousel/controls/Arrow.h"
#include "casino/lobby/carousel/controls/PageIndicator.h"
#include "runtime/drawing/Camera.h"

namespace Pelzo::Casino {

/// The carousel's controls for paging: at each side an arrow for a page and one for the end, and the dots.
class ControlsPanel : public Component {
 public:
  static void Describe(Description<ControlsPanel>& d);

  Event<> OnLeftArrowClick;
  Event<> OnRightArrowClick;
  Event<> OnLeftArrowJumpClick;
  Event<> OnRightArrowJumpClick;
  Event<int> OnPageIndicatorClick;

  void Init(const Camera& cam);
  /// Switches the arrows and the dots off.
  void Disable();

  void ShowLeftArrows(bool show, bool animate);
  void ShowRightArrows(bool show, bool animate);
  void SetPageCount(int count) { pageIndicator->SetPageCount(count); }
  void SelectPage(int pageNumber) { pageIndicator->SelectPage(pageNumber); }

 private:
  void InitArrow(Arrow& arrow, float x, Event<>& relay);

  Ref<Arrow> LeftArrow;
  Ref<Arrow> RightArrow;
  Ref<Arrow> LeftArrowJump;
  Ref<Arrow> RightArrowJump;
  Ref<PageIndicator> pageIndicator;
  /// From the view's edges.
  float ArrowsPadding = 200;
};

}  // namespace Pelzo::Casino
