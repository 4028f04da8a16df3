#include "casino/lobby/carousel/controls/ControlsPanel.h"

#include "casino/lobby/carousel/HorizontalView.h"

namespace Pelzo::Casino {

PELZO_REGISTER(ControlsPanel);

void ControlsPanel::Describe(Description<ControlsPanel>& d) {
  d.Field("LeftArrow", &ControlsPanel::LeftArrow, Required)
      .Field("RightArrow", &ControlsPanel::RightArrow, Required)
      .Field("LeftArrowJump", &ControlsPanel::LeftArrowJump, Required)
      .Field("RightArrowJump", &ControlsPanel::RightArrowJump, Required)
      .Field("PageIndicator", &ControlsPanel::pageIndicator, Required)
      .Field("ArrowsPadding", &ControlsPanel::ArrowsPadding);
}

void ControlsPanel::Init(const Camera& cam) {
  const HorizontalView view = HorizontalView::Of(cam);
  InitArrow(*LeftArrow, view.left + ArrowsPadding, OnLeftArrowClick);
  InitArrow(*LeftArrowJump, view.left + ArrowsPadding, OnLeftArrowJumpClick);
  InitArrow(*RightArrow, view.right - ArrowsPadding, OnRightArrowClick);
  InitArrow(*RightArrowJump, view.right - ArrowsPadding, OnRightArrowJumpClick);
  pageIndicator->OnClick += {this, [this](int page) { OnPageIndicatorClick(page); }};
}

void ControlsPanel::Disable() {
  for (const auto& arrow : {LeftArrow, RightArrow, LeftArrowJump, RightArrowJump}) arrow->Owner().SetActive(false);
  pageIndicator->Owner().SetActive(false);
}

void ControlsPanel::ShowLeftArrows(bool show, bool animate) {
  LeftArrow->Show(show, animate);
  LeftArrowJump->Show(show, animate);
}

void ControlsPanel::ShowRightArrows(bool show, bool animate) {
  RightArrow->Show(show, animate);
  RightArrowJump->Show(show, animate);
}

void ControlsPanel::InitArrow(Arrow& arrow, float x, Event<>& relay) {
  SetWorldX(arrow.Owner(), x);
  arrow.OnClick += {this, [&relay] { relay(); }};
}

}  // namespace Pelzo::Casino
