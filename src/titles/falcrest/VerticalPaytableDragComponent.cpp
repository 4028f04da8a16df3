#include "titles/falcrest/VerticalPaytableDragComponent.h"

#include <boost/algorithm/string/predicate.hpp>
#include <ranges>

#include "engine/flow/animation/Playable.h"

namespace Pelzo::Games {

namespace {

std::string PayRowKey(const WinList& wins) {
  return wins.empty() ? "" : fmt::format("{}.{}", wins.front().WinName, wins.front().SymbolLocations.size());
}

}  // namespace

PELZO_REGISTER(VerticalPaytableDragComponent);

void VerticalPaytableDragComponent::WinAnimation::Describe(Description<WinAnimation>& d) {
  d.Field("WinName", &WinAnimation::WinName, Required).Field("Animation", &WinAnimation::Animation, Required);
}

void VerticalPaytableDragComponent::Describe(Description<VerticalPaytableDragComponent>& d) {
  using Self = VerticalPaytableDragComponent;
  d.Field("Camera", &Self::camera, Required)
      .Field("winsForwarder", &Self::winsForwarder, Required)
      .Field("winCycleController", &Self::winCycleController)
      .Field("MaxScrollDistance", &Self::MaxScrollDistance)
      .Field("AutoScrollTime", &Self::AutoScrollTime)
      .Field("WinAnimationClip", &Self::WinAnimationClip, Required)
      .Field("ProgressiveAnimationClip", &Self::ProgressiveAnimationClip)
      .Field("winAnimationOff", &Self::winAnimationOff)
      .Field("winsByName", &Self::winsByName, Required)
      .Field("upArrow", &Self::upArrow)
      .Field("downArrow", &Self::downArrow)
      .Field("arrowDisableThreshold", &Self::arrowDisableThreshold)
      .Field("centeredItemYOffset", &Self::centeredItemYOffset)
      .Field("itemsUntilCentered", &Self::itemsUntilCentered)
      .Field("elementsInWindow", &Self::elementsInWindow);
}

void VerticalPaytableDragComponent::WakeStep() {
  if (elementsInWindow < 0 || elementsInWindow > std::ssize(winsByName)) elementsInWindow = std::ssize(winsByName);
  winsForwarder->ForwardWins += {this, [this](const WinList& wins) { currentWinKey = PayRowKey(wins); }};
  if (winCycleController) winCycleController->WinDisplayed += {this, &VerticalPaytableDragComponent::WinDisplayed};
  if (upArrow) upArrow->ClickEvent += {this, [this] { Page(-PAYTABLE_ITEMS_TO_SCROLL); }};
  if (downArrow) downArrow->ClickEvent += {this, [this] { Page(PAYTABLE_ITEMS_TO_SCROLL); }};
  MoveBy(0);
}

// Moving.

void VerticalPaytableDragComponent::MoveBy(float yOffset) {
  GetTransform().position.y = std::clamp(Height() + yOffset, 0.f, MaxScrollDistance);
  if (upArrow) upArrow->Owner().SetActive(Height() > arrowDisableThreshold);
  if (downArrow) downArrow->Owner().SetActive(Height() < MaxScrollDistance - arrowDisableThreshold);
}

Routine VerticalPaytableDragComponent::ScrollTo(float goal) {
  for (float current = Height(), velocity = 0; std::abs(current - goal) > 1;) {
    const float next = SmoothDamp(current, goal, velocity, AutoScrollTime * 0.2f, Time().Delta());
    MoveBy(next - std::exchange(current, next));
    co_await NextFrame();
  }
}

/// Whatever else moves the table goes before the win's row, and the chain that waits for that goes on.
void VerticalPaytableDragComponent::StopScrolling() {
  closestIndex.reset();
  FinishAtEndState();
}

void VerticalPaytableDragComponent::ResetScrollPosition() {
  StopScrolling();
  MoveBy(-Height());
}

void VerticalPaytableDragComponent::DragBegan(const PointerState& pointer) {
  previousPointerY = camera->ScreenToWorld(pointer.position).y;
  StopScrolling();
}

void VerticalPaytableDragComponent::Dragged(const PointerState& pointer) {
  const float y = camera->ScreenToWorld(pointer.position).y;
  MoveBy(y - std::exchange(previousPointerY, y));
}

void VerticalPaytableDragComponent::Page(int rows) {
  if (elementsInWindow == 0) return;
  const int from = closestIndex.value_or(FindClosestIndex());
  StopScrolling();
  closestIndex = Centrable(from + rows);
  Run(ScrollTo(HeightFor(*winsByName[*closestIndex].Animation)));
}

int VerticalPaytableDragComponent::Centrable(int index) const {
  return std::max(std::min(std::max(index, itemsUntilCentered), elementsInWindow - itemsUntilCentered - 1), 0);
}

int VerticalPaytableDragComponent::FindClosestIndex() const {
  const auto distance = [this](const WinAnimation& row) { return std::abs(HeightFor(*row.Animation) - Height()); };
  return Centrable(std::ranges::min_element(winsByName, {}, distance) - winsByName.begin());
}

// The win's row.

ClipPlayer* VerticalPaytableDragComponent::RowOfWin() const {
  if (currentWinKey.empty()) return nullptr;
  for (const WinAnimation& row : std::views::reverse(winsByName)) {
    if (row.WinName == currentWinKey) return row.Animation.Get();
  }
  Log::Error("Win name, {}, is not configured in the VerticalPaytableDragComponent.", currentWinKey);
  return nullptr;
}

void VerticalPaytableDragComponent::Perform() {
  const ClipPlayer* row = RowOfWin();
  if (!row) return FinishAtEndState();
  StopRoutines();
  closestIndex.reset();
  FinishAtEndStateAfter(ShowRow(HeightFor(*row)));
}

Routine VerticalPaytableDragComponent::ShowRow(float goal) {
  co_await ScrollTo(goal);
  co_await Seconds(WinAnimationClip->Length());
}

void VerticalPaytableDragComponent::WinDisplayed() {
  ClipPlayer* row = RowOfWin();
  if (!row) return;
  row->Rewind();
  const bool isJackpot = boost::icontains(row->Owner().Name(), "prog");
  Playable::Adding(row, isJackpot ? ProgressiveAnimationClip : WinAnimationClip).Play();
}

void VerticalPaytableDragComponent::ResetPayAnimation() {
  Playable::Adding(RowOfWin(), winAnimationOff).PoseLastFrame();
  currentWinKey.clear();
}

}  // namespace Pelzo::Games
