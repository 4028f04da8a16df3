/*
 * Checks a manager that stands in for one current panel: it takes over the panel's state and
 * passes on its events, and it can chain from one panel to the next. The fixture makes the first
 * panel current and records only the host's events, so a change of panel inside a chain should
 * leave no trace in them.
 */
#include "toolkit/popups/SubComponentManager.h"

#include "tests/toolkit/popups/PopupStage.h"
#include "toolkit/popups/PopupComponent.h"

namespace Pelzo {
namespace {

using enum ComponentState;

// Makes the inherited members public so that the tests can set the panel and start chains
// directly.
struct Host : SubComponentManager {
  using SubComponentManager::ChainSubComponents;
  using SubComponentManager::CurrentSubComponent;
};

class SubComponentManagerTest : public PopupStage {
 protected:
  SubComponentManagerTest() {
    host.CurrentSubComponent = first;
    NoteStates(host);
  }

  Host& host = Spawn<Host>(&canvas);
  PopupComponent& first = Place<PopupComponent>("Popup_Base", &host.Owner());
  PopupComponent& second = Place<PopupComponent>("Popup_Base", &host.Owner());
};

TEST_F(SubComponentManagerTest, PassesForItsPanelAndReportsItsEndOnceHoweverOftenItWasShown) {
  host.Owner().SetActive(false);
  host.Show(true);
  host.Show(true);
  EXPECT_EQ(host.VisualState(), Showing);
  EXPECT_EQ(host.GetOpenAnalytic(), first.GetOpenAnalytic());
  // The panel is still open after its auto-close interval, so the hiding below comes from the tap
  // alone.
  Advance(first.AutoCloseInterval + 1);
  EXPECT_EQ(TakeEvents(), "Showing Shown ");

  Tap(*first.CloseButton);
  Advance(Settled);
  EXPECT_EQ(TakeEvents(), "Hiding Hidden ");
  EXPECT_FALSE(host.Owner().IsActive());
}

TEST_F(SubComponentManagerTest, RelaysEachMomentOnceWhenThePanelTurnsBackByItself) {
  ShowFully(host);
  // The panel starts to hide and is shown again before it is done. Relaying every panel event
  // would give the host a second "Showing Shown Hiding".
  first.Hide();
  ShowFully(first);
  HideFully(first);
  EXPECT_EQ(TakeEvents(), "Showing Shown Hiding Hidden ");
}

TEST_F(SubComponentManagerTest, WithoutAPanelItIsHiddenWithinTheCall) {
  host.CurrentSubComponent = nullptr;
  // Three calls without a panel give a single "Hidden ", and the host ends up inactive.
  host.Hide();
  host.Idle();
  host.Show();
  EXPECT_EQ(TakeEvents(), "Hidden ");
  EXPECT_FALSE(host.Owner().IsActive() || host.CanBeRendered() || host.ShownOrShowing());
}

TEST_F(SubComponentManagerTest, APanelThatWasDestroyedJustBeforeItsShowIsNotWaitedFor) {
  // No frame passes before the show, so the host meets a panel that is on its way out and must not
  // wait for its events.
  first.Owner().Destroy();
  ShowFully(host);
  EXPECT_EQ(TakeEvents(), "Hidden ");
}

TEST_F(SubComponentManagerTest, APanelThatPutsItsShowOffIsWaitedFor) {
  // Without its animator the panel can't begin its show. The host has to keep waiting until the
  // animator is back and the panel is shown directly.
  const Ref<Animator> animator = std::exchange(first.ComponentAnimator, nullptr);
  ShowFully(host);
  first.ComponentAnimator = animator;
  ShowFully(first);
  EXPECT_EQ(TakeEvents(), "Showing Shown ");
}

TEST_F(SubComponentManagerTest, AChainWaitsForTheFirstPanelAndReportsOnlyTheEndOfTheSecond) {
  ShowFully(host);
  TakeEvents();
  host.ChainSubComponents(second, true);
  Step(2);
  EXPECT_EQ(std::pair(first.VisualState(), second.VisualState()), std::pair(Hiding, Hidden));

  // Switching the canvas off and on interrupts the first panel's hide halfway; the chain must
  // still reach the second panel.
  canvas.SetActive(false);
  canvas.SetActive(true);
  Advance(2 * Settled);
  EXPECT_EQ(std::pair(first.VisualState(), second.VisualState()), std::pair(Hidden, Shown));
  EXPECT_EQ(TakeEvents(), "");
  Advance(second.AutoCloseInterval);
  EXPECT_EQ(TakeEvents(), "Hiding Hidden ");
}

TEST_F(SubComponentManagerTest, AChainFromAHiddenPanelMovesOnWithinTheCall) {
  // The first panel was never shown, so there is no hide to wait for.
  host.ChainSubComponents(second, false);
  EXPECT_EQ(second.VisualState(), Showing);
}

TEST_F(SubComponentManagerTest, HidingInTheMiddleOfAChainEndsIt) {
  ShowFully(host);
  host.ChainSubComponents(second, false);
  // The first panel is still hiding for the chain. Hiding the host now must drop the follow-up, or
  // the second panel would appear afterwards.
  host.Hide();
  HideFully(host);
  EXPECT_EQ(TakeEvents(), "Showing Shown Hiding Hidden ");
  EXPECT_EQ(second.VisualState(), Hidden);
}

}  // namespace
}  // namespace Pelzo
