/*
 * Checks how a manager sums up several panels as one: it reports shown when the last of them is
 * shown and hidden when the last is gone. The fixture records the host's state events, while the
 * tests drive the host and its two panels separately. Because TakeEvents empties the record, the
 * strings also prove that nothing was reported twice.
 */
#include "toolkit/popups/SubCollectionManager.h"

#include "tests/toolkit/popups/PopupStage.h"
#include "toolkit/panels/AnimatedComponent.h"

namespace Pelzo {
namespace {

/// Holds the panels below it, and starts with the first.
class Screens : public SubCollectionManager {
 public:
  void Show() override { Show(false); }
  void Show(bool) override {
    Owner().SetActive(true);
    Owner().FindInChildren<AnimatedComponent>()->Show();
  }

 private:
  void RegisterSubComponents() override {
    for (auto* panel : Owner().FindAllInChildren<AnimatedComponent>()) RegisterSubComponent(*panel);
  }
};

class SubCollectionManagerTest : public PopupStage {
 protected:
  SubCollectionManagerTest() { NoteStates(host); }

  void ShowBoth() {
    host.Show();
    ShowFully(result);
    TakeEvents();
  }

  // The host must be declared before the panels, which are placed below it, and it starts
  // inactive.
  Screens& host = Object::Create("Host", &canvas, false).Add<Screens>();
  AnimatedComponent& wheel = Place<AnimatedComponent>("Panel_Base", &host.Owner());
  AnimatedComponent& result = Place<AnimatedComponent>("Panel_Base", &host.Owner());
};

TEST_F(SubCollectionManagerTest, ShowsWithTheFirstPanelAndIsShownAndHiddenWithTheLast) {
  host.Hide();
  for (int day = 0; day < 2; ++day) {
    host.Show();
    Advance(0.3);
    result.Show();
    // The wheel has had 0.6 seconds and the result only 0.3, so the host is still showing. Another
    // 0.3 seconds finishes the result too.
    Advance(0.3);
    EXPECT_EQ(TakeEvents(), "Showing ");
    EXPECT_TRUE(host.ShownOrShowing());
    Advance(0.3);
    EXPECT_EQ(TakeEvents(), "Shown ");

    host.Hide();
    EXPECT_EQ(TakeEvents(), "Hiding ");
    Advance(Settled);
    EXPECT_EQ(TakeEvents(), "Hidden ");
    EXPECT_FALSE(host.Owner().IsActive() || host.ShownOrShowing());
  }
}

TEST_F(SubCollectionManagerTest, APanelThatJoinsLaterMakesItShownAgain) {
  ShowFully(host);
  ShowFully(result);
  EXPECT_EQ(TakeEvents(), "Showing Shown Shown ");
}

TEST_F(SubCollectionManagerTest, PanelsThatAreGoneAlreadyAreNotWaitedFor) {
  ShowBoth();
  HideFully(wheel);
  result.Owner().Destroy();
  // The frame lets the destruction take effect before the host counts its panels.
  Step();
  host.Hide();
  EXPECT_EQ(TakeEvents(), "Hiding Hidden ");
}

TEST_F(SubCollectionManagerTest, PanelsThatHideWithinTheCallAreAllHiddenAndReportedInOrder) {
  ShowBoth();
  // Each panel completes its animation from its own hiding event, so it is hidden before the
  // host's loop moves on. The host also calls Hide from within its hiding event. Neither may
  // double an event or put "Hidden" before "Hiding".
  for (auto* panel : {&wheel, &result}) panel->ComponentHidingEvent += {panel, &AnimatedComponent::AnimationComplete};
  host.ComponentHidingEvent += {&host, &Screens::Hide};
  host.Hide();
  EXPECT_EQ(TakeEvents(), "Hiding Hidden ");
  EXPECT_FALSE(wheel.Owner().IsActive() || result.Owner().IsActive());
}

TEST_F(SubCollectionManagerTest, PanelsThatAreSwitchedOffOnTheirWayOutCountAsHidden) {
  ShowBoth();
  host.Hide();
  // Switching a panel off cuts its hide animation short, so the host can't depend on that
  // animation's end.
  wheel.Owner().SetActive(false);
  result.Owner().SetActive(false);
  Step();
  EXPECT_EQ(TakeEvents(), "Hiding Hidden ");
}

}  // namespace
}  // namespace Pelzo
