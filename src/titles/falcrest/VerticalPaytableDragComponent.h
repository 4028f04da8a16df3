#pragma once

#include "engine/flow/contract/FlowStep.h"
#include "engine/flow/forwarders/WinsForwarder.h"
#include "engine/slot/wins/IWinCycleController.h"
#include "runtime/animation/ClipPlayer.h"
#include "runtime/drawing/Camera.h"
#include "runtime/pointer/PointerTargets.h"
#include "toolkit/buttons/AnalyticButton.h"

namespace Pelzo::Games {

/// A column of pay rows that is dragged, or paged with two arrows. It moves its own object, upwards from a height of 0.
/// As a step it brings the row of the spin's first win to the centre, and that row lights up whenever a win is shown.
class VerticalPaytableDragComponent : public FlowStep, public IDragTarget {
 public:
  struct WinAnimation {
    static void Describe(Description<WinAnimation>& d);

    /// The win's name and its number of symbols, as in "H1.3".
    std::string WinName;
    /// On the row's object, a child of the table. One with "prog" in its name is a jackpot's.
    Ref<ClipPlayer> Animation;
  };

  static void Describe(Description<VerticalPaytableDragComponent>& d);

  /// Jumps to the top, also in mid-scroll.
  void ResetScrollPosition();
  /// Puts the last win's row out, and forgets that win.
  void ResetPayAnimation();

 protected:
  void WakeStep() override;
  void DisableStep() override { closestIndex.reset(); }
  void Perform() override;
  void Interrupt() override { StopRoutines(); }
  void DragBegan(const PointerState& pointer) override;
  void Dragged(const PointerState& pointer) override;

 private:
  static constexpr int PAYTABLE_ITEMS_TO_SCROLL = 3;

  float Height() const { return GetTransform().position.y; }
  /// Of the table, when that row is at the centre.
  float HeightFor(const ClipPlayer& row) const { return centeredItemYOffset - row.GetTransform().position.y; }
  void MoveBy(float yOffset);
  Routine ScrollTo(float goal);
  Routine ShowRow(float goal);
  void StopScrolling();
  void Page(int rows);
  int Centrable(int index) const;
  int FindClosestIndex() const;
  ClipPlayer* RowOfWin() const;
  void WinDisplayed();

  Ref<Pelzo::Camera> camera;
  Ref<WinsForwarder> winsForwarder;
  Ref<IWinCycleController> winCycleController;
  float MaxScrollDistance = 825;
  float AutoScrollTime = 1;
  AssetRef<Clip> WinAnimationClip;
  AssetRef<Clip> ProgressiveAnimationClip;
  AssetRef<Clip> winAnimationOff;
  /// From the top.
  std::vector<WinAnimation> winsByName;
  Ref<AnalyticButton> upArrow;
  Ref<AnalyticButton> downArrow;
  float arrowDisableThreshold = 30;
  float centeredItemYOffset = -45;
  /// The rows at either end that cannot be brought to the centre.
  int itemsUntilCentered = 2;
  /// The rows that the arrows reach; -1 for all.
  int elementsInWindow = -1;

  /// Empty after a spin without wins.
  std::string currentWinKey;
  /// Where the arrows have left the table.
  std::optional<int> closestIndex;
  float previousPointerY = 0;
};

}  // namespace Pelzo::Games
