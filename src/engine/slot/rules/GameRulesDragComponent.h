#pragma once

#include "runtime/Runtime.h"
#include "runtime/drawing/Camera.h"
#include "runtime/pointer/PointerTargets.h"

namespace Pelzo::Games {

/// Lays the pages of the rules out in a row across its rectangle, and moves them with swipes that end on a page.
/// The pages must be its children, and lengths are in its own units.
class GameRulesDragComponent : public Component, public IPressTarget, public IDragTarget {
 public:
  static void Describe(Description<GameRulesDragComponent>& d);

  Event<> currentPageUpdated;
  // A finger came down on the pages, and left them. With only one page neither is raised.
  Event<> InputDown;
  Event<> InputUp;

  int PageCount() const { return static_cast<int>(rulePagesContainers.size()); }
  bool HasPage(int index) const { return index >= 0 && index < PageCount(); }
  /// -1 until the pages are set up.
  int CurrentPageIndex() const { return currentPageIndex; }

  /// Shows the first page.
  void SetupPages();
  /// Jumps to the next page or the one before, if there is one.
  void GoToPage(bool nextPage);
  void UpdateCurrentPageIndex(int newIndex);

 protected:
  void WakeStep() override;
  void FrameStep() override;

  void PointerPressed(const PointerState&) override;
  void PointerReleased(const PointerState&) override;
  void DragBegan(const PointerState& pointer) override;
  void Dragged(const PointerState& pointer) override;
  void DragEnded(const PointerState& pointer) override;

 private:
  bool AcceptsPointer() const { return PageCount() > 1 && !dragId; }
  float PointerX(const PointerState& pointer) const;
  float PageX(int index) const { return overallXPosition + index * pageSeparation; }
  /// Whether a move this way pulls the first or the last page further from its place.
  bool PullsPastEnd(float movement, float tolerance) const;
  void RestOnCurrentPage();
  void MovePagesTo(float x);

  std::vector<Ref<Object>> rulePagesContainers;
  /// The camera that shows the pages. Under a canvas they need none.
  Ref<Camera> gameRulesCamera;
  float pageWidth = 1590;
  /// A release that is so far ahead of the pages turns one, however little they have moved.
  float fastSwipeThreshold = 50;

  int currentPageIndex = -1;
  std::optional<int> dragId;
  float pageSeparation = 0;
  float overallXPosition = 0;
  /// The pages move as the first follows the second: after the pointer, or from a page's offset to 0.
  float smoothedX = 0;
  float targetX = 0;
  float movementVelocity = 0;
};

}  // namespace Pelzo::Games
