/*
 * Tests several small widgets, each on its own, on a shared popup stage. Most place a widget, call
 * its setters, let stepped time pass and read back what is shown. Where order matters, handlers
 * append words to the events string, and TakeEvents hands over what has gathered so that the next
 * check starts afresh.
 */
#include "model/CasinoModel.h"
#include "tests/toolkit/popups/PopupStage.h"
#include "toolkit/widgets/NotificationCount.h"
#include "toolkit/widgets/ProgressBar.h"
#include "toolkit/widgets/PromoWidget.h"
#include "toolkit/widgets/SimpleAnimatedComponent.h"
#include "toolkit/widgets/TapShield.h"
#include "toolkit/widgets/TrophyIcon.h"

namespace Pelzo {
namespace {

using Casino::CasinoModel;

class WidgetsTest : public PopupStage {};

TEST_F(WidgetsTest, APromoWidgetIsLockedAsAWholeAndRemembersWhetherItCanSwitch) {
  auto& widget = Place<PromoWidget>("Widget_Promo", &canvas);
  // The number is how many messages had been sent when the click was raised. The first tap gives
  // Click0, so the event precedes the widget's own message, and the second gives Click1.
  widget.ClickEvent += {this, [this] { events += fmt::format("Click{} ", server.sent.size()); }};
  Note(widget.SwitchViewClickEvent, "Switch");
  ShowFully(widget);
  const auto tapBoth = [&] {
    Tap(*widget.SwitchViewButton);
    Tap(widget);
    return TakeEvents();
  };

  widget.EnableSwitchViewButton();
  // The lock covers both buttons, but lifting it restores the switch button to its earlier state:
  // enabled here, disabled in the second round.
  widget.DisableAllInteraction();
  EXPECT_EQ(tapBoth(), "");
  widget.EnableAllInteraction();
  EXPECT_EQ(tapBoth(), "Switch Click0 ");

  widget.DisableSwitchViewButton();
  widget.DisableAllInteraction();
  widget.EnableAllInteraction();
  EXPECT_EQ(tapBoth(), "Click1 ");
  EXPECT_EQ(server.sent.size(), 2);
}

TEST_F(WidgetsTest, AShieldGivesWayAlsoToWhoNeverStopsTapping) {
  // Its high canvas order and huge collider put the shield over the button, so taps reach the
  // button only once the shield gives way.
  Author("Shield: { components: [Canvas: { order: 999 }, BoxCollider: { size: [9999, 9999] }, TapShield] }");
  auto& button = Place<Pressable>("Button_Green", &canvas);
  Note(button.ClickEvent, "Click");
  Tap(button);
  EXPECT_EQ(TakeEvents(), "Click ");
  Place<TapShield>("Shield").Raise();
  int taps = 0;
  // Each round is 0.1 seconds, so about 12 taps mean the shield yields after some 1.2 seconds
  // although tapping goes on. The cap of 100 ends the loop if it never does.
  for (; events.empty() && taps < 100; ++taps) {
    Advance(0.1);
    Tap(button);
  }
  EXPECT_NEAR(taps, 12, 2);
}

TEST_F(WidgetsTest, ABarFillsOnFromWhereItIsOrAnewFromEmpty) {
  auto& bar = Place<ProgressBar>("ProgressBar_Green", &canvas);
  const Image& image = *bar.Owner().FindChild("Fill")->Find<Image>();
  bar.SetBarProgress(0.4f);
  bar.SetBarProgress(0.8f, 1);
  Advance(0.5);
  // Halfway from 0.4 to 0.8 is 0.6: a higher target fills on from the current value.
  EXPECT_NEAR(image.Fill(), 0.6, 0.01);

  // A target below the current fill starts again from empty rather than running backwards.
  bar.SetBarProgress(0.2f, 0.1f);
  EXPECT_EQ(image.Fill(), 0);
  Advance(0.15);
  EXPECT_EQ(image.Fill(), 0.2f);
  Advance(1);
  EXPECT_EQ(image.Fill(), 0.2f);

  bar.SetBarProgress(0.9f, 1);
  canvas.SetActive(false);
  // Deactivation in mid-fill jumps to the target, and a timed call made while inactive sets its
  // value at once.
  EXPECT_EQ(image.Fill(), 0.9f);
  bar.SetBarProgress(0.3f, 1);
  EXPECT_EQ(image.Fill(), 0.3f);
}

TEST_F(WidgetsTest, ATrophyShowsForTheFirstThreePlacesAlsoWhenRankedBeforeWaking) {
  // The trophy is placed under an inactive canvas so that its rank is set before it wakes; waking
  // must not lose that rank.
  canvas.SetActive(false);
  auto& trophy = Place<TrophyIcon>("Icon_Trophy", &canvas);
  const auto shown = [&] { return trophy.Owner().IsActive() ? trophy.Owner().Find<Image>()->sprite->Name() : ""; };
  trophy.SetRank(2);
  canvas.SetActive(true);
  EXPECT_EQ(shown(), "Trophy_Second");

  // Hidden and visible ranks alternate, so each picture must also reappear after the icon was
  // switched off.
  const std::pair<int, const char*> cases[] = {{4, ""}, {3, "Trophy_Third"}, {0, ""}, {1, "Trophy_First"}, {-1, ""}};
  for (const auto& [rank, picture] : cases) {
    trophy.SetRank(rank);
    EXPECT_EQ(shown(), picture) << rank;
  }
}

TEST_F(WidgetsTest, ABadgeWritesItsCountInEitherKindOfTextAndShowsOnlyWhenTold) {
  Author(R"(
GlyphBadge: { template: GoldDigits, active: false, components: [NotificationCount: { countText: . }] }
)");
  for (const char* name : {"Badge_Count", "GlyphBadge"}) {
    auto& badge = Place<NotificationCount>(name, &canvas);
    badge.SetCount(1200);
    // SetCount leaves visibility alone. UpdateVisualState decides it: shown for 1,200, hidden for
    // 0.
    EXPECT_FALSE(badge.Owner().IsActive());
    badge.UpdateVisualState();
    EXPECT_TRUE(badge.Owner().IsActive());
    EXPECT_EQ(badge.Owner().FindInChildren<ITextSink>()->Text(), "1200");
    badge.SetCount(0);
    badge.UpdateVisualState();
    EXPECT_FALSE(badge.Owner().IsActive());
  }
}

TEST_F(WidgetsTest, AnAnimationHoldsTheLobbyUntilItEndsOrIsRemoved) {
  Author(R"(
Meter:
  components:
    - SimpleAnimatedComponent: { animator: . }
    - Animator:
        machine: { states: { Rest: ~, Fill: { clip: { events: { 0: AnimationStart, 1: AnimationComplete } } } } }
)");
  auto& meter = Place<SimpleAnimatedComponent>("Meter");
  // "free" means the lobby's hold was already released when the completion event fired.
  meter.OnAnimationComplete += {this, [this] { events += CasinoModel::WaitOnAnimation() ? "held " : "free "; }};
  const auto fill = [&] {
    meter.animator->Play("Fill", 0);
    // Advancing by zero fires the clip's event at time 0 without moving the animation on.
    meter.animator->Advance(0);
  };
  fill();
  // A second meter that never started is destroyed, which must not release the hold of the first.
  Place("Meter").Destroy();
  EXPECT_TRUE(CasinoModel::WaitOnAnimation());
  Advance(1.1);
  EXPECT_EQ(TakeEvents(), "free ");

  fill();
  // Removal in mid-animation both releases the hold and still raises the completion event.
  meter.Owner().Destroy();
  EXPECT_EQ(TakeEvents(), "free ");
}

}  // namespace
}  // namespace Pelzo
