#include "runtime/drawing/Canvas.h"
#include "tests/support/Gestures.h"
#include "tests/support/Stage.h"
#include "toolkit/controls/PlainToggle.h"
#include "toolkit/controls/RecyclingList.h"

namespace Pelzo {
namespace {

/// Every tenth row is a tall heading, and the others are tick boxes. A row's object is named after its index.
struct NumberedRows : RecyclingList {
  Template<UiRect> TemplateOfRow(int index) const override { return index % 10 ? box : heading; }
  void RowCreated(Object&) override { ++created; }
  void FillRow(Object& view, int index) override {
    EXPECT_EQ(view.Find<PlainToggle>() != nullptr, index % 10 != 0);
    view.SetName(std::to_string(index));
  }

  Template<UiRect> box, heading;
  int created = 0;
};

/// A view of 600 by 360 in the middle of the screen, with rows 60 apart and headings 120.
class ScrollViews : public Stage {
 protected:
  ScrollViews() {
    list.scrollView = view;
    list.spacing = 4;
    list.box = Template<UiRect>(LoadAsset<TemplateAsset>("Toggle_Tick"));
    list.heading = Author("Heading: { rect: { size: [400, 116] } }").LoadTemplate<UiRect>("Heading");
    list.ResetRows(5000);
    Step();
  }

  Object* Row(int index) {
    const auto rows = view.content->Owner().Children();
    const auto found = std::ranges::find_if(
        rows, [&](Object* row) { return row->IsActive() && row->Name() == std::to_string(index); });
    return found == rows.end() ? nullptr : *found;
  }

  float TopOf(int index) { return Row(index) ? Row(index)->GetRect()->WorldRect().Max().y : NAN; }

  static constexpr float ViewTop = 540;
  ScrollView& view = Place<ScrollView>("Scroll_Upright", &Spawn<Canvas>().Owner());
  NumberedRows& list = view.Owner().Add<NumberedRows>();
};

TEST_F(ScrollViews, FollowsAFingerWithoutClickingAndStaysWhereItRested) {
  auto& box = *Row(3)->Find<PlainToggle>();
  const Vec2 start = Spot(box).point;
  Press(start);
  MoveTo(start + Vec2(0, 130));
  Advance(0.5);
  Release();
  Advance(1);
  EXPECT_NEAR(Spot(box).point.y, start.y + 130, 0.1f);
  EXPECT_FALSE(box.IsOn());
  Tap(box);
  EXPECT_TRUE(box.IsOn());
}

TEST_F(ScrollViews, GlidesOnAfterAFlingUntilAPressStopsIt) {
  Drag({400, 200}, {400, 500}, 6);
  Advance(0.2);
  EXPECT_GT(view.Offset(), 500);
  Press({400, 300});
  const float stopped = view.Offset();
  Advance(1);
  EXPECT_EQ(view.Offset(), stopped);
}

TEST_F(ScrollViews, SpringsBackFromBeyondItsEndsAndThenFallsSilent) {
  Drag({400, 500}, {400, 200});
  EXPECT_LT(view.Offset(), 0);
  Advance(1);
  EXPECT_EQ(TopOf(0), ViewTop);

  list.ResetRows(8);
  Drag({400, 200}, {400, 330}, 3);
  Advance(2);
  EXPECT_EQ(view.Offset(), view.MostOffset());
  view.ScrolledEvent += [] { ADD_FAILURE() << "It rests."; };
  Advance(1);
}

TEST_F(ScrollViews, TheWheelScrollsItOnlyUnderTheMouseAndNotPastItsEnds) {
  const auto turn = [this](Vec2 point, float notches) {
    TurnWheel(point, notches);
    Advance(1);
    return view.Offset();
  };
  EXPECT_EQ(turn({10, 10}, -2), 0);
  EXPECT_EQ(turn({640, 360}, -2), 180);
  EXPECT_EQ(turn({640, 360}, 9), 0);
}

TEST_F(ScrollViews, ALongListKeepsAFewObjectsAndReusesThemOnlyForTheirOwnKind) {
  for (int index = 0; index < 4990; index += 37) {
    list.ScrollToRow(index);
    ASSERT_NEAR(TopOf(index), ViewTop, 0.1f) << index;
    ASSERT_TRUE(Row(index + 4));
  }
  EXPECT_LE(list.created, 8);

  list.ResetRows(2);
  Step();
  EXPECT_EQ(TopOf(1), ViewTop - 120);
  EXPECT_FALSE(Row(2));
  EXPECT_FALSE(view.Owner().FindChild("Track")->IsActive());
}

TEST_F(ScrollViews, ATickBoxReportsChangesByCodeTooAndIgnoresTapsWhileNotInteractive) {
  auto& box = *Row(1)->Find<PlainToggle>();
  std::vector<bool> heard;
  box.ValueChangedEvent += [&](bool on) { heard.push_back(on); };
  Tap(box);
  EXPECT_TRUE(box.Owner().FindChild("Mark")->IsActive());
  box.SetOn(true);
  box.SetInteractive(false);
  box.SetOn(false);
  Tap(box);
  EXPECT_THAT(heard, testing::ElementsAre(true, false));
}

}  // namespace
}  // namespace Pelzo
