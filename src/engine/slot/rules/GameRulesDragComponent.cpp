#include "engine/slot/rules/GameRulesDragComponent.h"

#include "runtime/core/UiRect.h"

namespace Pelzo::Games {
namespace {

constexpr float DragSmoothTime = 0.02f;
constexpr float SnapSmoothTime = 0.1f;
constexpr float OverthrowResistance = 0.05f;

}  // namespace

PELZO_REGISTER(GameRulesDragComponent);

void GameRulesDragComponent::Describe(Description<GameRulesDragComponent>& d) {
  d.Field("rulePagesContainers", &GameRulesDragComponent::rulePagesContainers)
      .Field("gameRulesCamera", &GameRulesDragComponent::gameRulesCamera)
      .Field("pageWidth", &GameRulesDragComponent::pageWidth)
      .Field("fastSwipeThreshold", &GameRulesDragComponent::fastSwipeThreshold);
}

void GameRulesDragComponent::WakeStep() {
  if (UiRect* rect = Owner().GetRect()) rect->SizeChangedEvent += {this, &GameRulesDragComponent::RestOnCurrentPage};
}

void GameRulesDragComponent::SetupPages() {
  dragId.reset();
  UpdateCurrentPageIndex(0);
  RestOnCurrentPage();
}

void GameRulesDragComponent::RestOnCurrentPage() {
  const float canvasWidth = Owner().GetRect() ? Owner().GetRect()->Size().x : pageWidth;
  // A neighbour begins just beyond the edge.
  const float pageGap = (canvasWidth - pageWidth) / 2 - 2;
  pageSeparation = canvasWidth - pageGap;
  if (!dragId) smoothedX = targetX = movementVelocity = 0;
  MovePagesTo(-std::max(currentPageIndex, 0) * pageSeparation);
}

void GameRulesDragComponent::GoToPage(bool nextPage) {
  const int step = nextPage ? 1 : -1;
  if (!HasPage(currentPageIndex + step)) return;
  MovePagesTo(overallXPosition - step * pageSeparation);
  UpdateCurrentPageIndex(currentPageIndex + step);
}

void GameRulesDragComponent::UpdateCurrentPageIndex(int newIndex) {
  currentPageIndex = newIndex;
  currentPageUpdated();
}

void GameRulesDragComponent::MovePagesTo(float x) {
  overallXPosition = x;
  for (int i = 0; i < PageCount(); ++i) rulePagesContainers[i]->GetTransform().position = {PageX(i), 0, 0};
}

void GameRulesDragComponent::FrameStep() {
  const float before = smoothedX;
  smoothedX = SmoothDamp(before, targetX, movementVelocity, dragId ? DragSmoothTime : SnapSmoothTime, Time().Delta());
  const float movement = smoothedX - before;
  if (movement == 0) return;
  MovePagesTo(overallXPosition + movement * (dragId && PullsPastEnd(movement, 0) ? OverthrowResistance : 1));
}

bool GameRulesDragComponent::PullsPastEnd(float movement, float tolerance) const {
  return (movement > 0 && PageX(0) >= -tolerance) || (movement < 0 && PageX(PageCount() - 1) <= tolerance);
}

float GameRulesDragComponent::PointerX(const PointerState& pointer) const {
  const Vec2 world = gameRulesCamera ? gameRulesCamera->ScreenToWorld(pointer.position) : pointer.position;
  return GetTransform().ToLocal(Vec3(world, 0)).x;
}

void GameRulesDragComponent::PointerPressed(const PointerState&) {
  if (AcceptsPointer()) InputDown();
}

void GameRulesDragComponent::PointerReleased(const PointerState&) {
  if (AcceptsPointer()) InputUp();
}

void GameRulesDragComponent::DragBegan(const PointerState& pointer) {
  if (!AcceptsPointer()) return;
  dragId = pointer.id;
  smoothedX = targetX = PointerX(pointer);
}

void GameRulesDragComponent::Dragged(const PointerState& pointer) {
  const float x = PointerX(pointer);
  if (dragId == pointer.id && !PullsPastEnd(x - smoothedX, 1)) targetX = x;
}

void GameRulesDragComponent::DragEnded(const PointerState& pointer) {
  if (dragId != pointer.id) return;
  dragId.reset();
  int page = 0;
  while (HasPage(page + 1) && std::abs(PageX(page + 1)) < std::abs(PageX(page))) ++page;
  const float lead = smoothedX - PointerX(pointer);
  // Whoever pulls a page half away and then back wants to keep it.
  const bool comesBack = lead * (pointer.position.x - pointer.pressPosition.x) > 0;
  const int neighbour = page + (lead > 0 ? 1 : -1);
  const bool turns = std::abs(lead) > fastSwipeThreshold && !comesBack && HasPage(neighbour);
  if (page == currentPageIndex && turns) page = neighbour;

  smoothedX = PageX(page);
  targetX = 0;
  UpdateCurrentPageIndex(page);
  // The release itself came while the drag still ran.
  InputUp();
}

}  // namespace Pelzo::Games
