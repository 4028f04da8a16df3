/*
 * Plays gestures of mouse and fingers on a small scene and compares the order of the events that
 * its objects hear. Listeners append to one shared journal, so a single string shows the order
 * across objects, and Heard() empties it between gestures. The pointer works in frames: input is
 * queued, a step finds the object under it, and the event goes to the nearest enabled target from
 * there upwards. Other tests ask HitAt directly which object is on top, or poll the pointer's
 * state.
 */
#include "runtime/pointer/Pointer.h"

#include "runtime/core/BackgroundLoads.h"
#include "runtime/drawing/Camera.h"
#include "runtime/drawing/Canvas.h"
#include "runtime/drawing/RectMask.h"
#include "runtime/drawing/SpriteRenderer.h"
#include "runtime/pointer/Collider.h"
#include "tests/support/Gestures.h"
#include "tests/support/Rects.h"
#include "tests/support/Stage.h"

namespace Pelzo {
namespace {

/// Writes what it hears into a shared journal, as "name:event".
struct Listener : Component {
  Listener(std::string name, std::string& journal) : name(std::move(name)), journal(journal) {}

  void Note(const std::string& event, const PointerState& state) {
    journal += (journal.empty() ? "" : " ") + name + ":" + event;
    last = state;
    // Comes last because a reaction may throw or destroy the listener; by then the journal and the
    // state are written.
    if (event == reactsTo) reaction();
  }

  std::string name;
  std::string& journal;
  PointerState last;
  std::string reactsTo;
  std::function<void()> reaction;
};

struct Button : Listener, IHoverTarget, IPressTarget, IClickTarget {
  using Listener::Listener;
  void PointerEntered(const PointerState& state) override { Note("enter", state); }
  void PointerExited(const PointerState& state) override { Note("exit", state); }
  void PointerPressed(const PointerState& state) override { Note("down", state); }
  void PointerReleased(const PointerState& state) override { Note("up", state); }
  void PointerClicked(const PointerState& state) override { Note("click", state); }
};

struct Scroller : Listener, IDragTarget {
  using Listener::Listener;
  void DragBegan(const PointerState& state) override { Note("begin", state); }
  void Dragged(const PointerState& state) override { Note("drag", state); }
  void DragEnded(const PointerState& state) override { Note("end", state); }
};

/// Two buttons of 100 units on a list: "a" in the middle of the screen, and "b" to its right.
class Pointing : public Stage {
 protected:
  // Returns what was heard since the last call and leaves the journal empty.
  std::string Heard() { return std::exchange(journal, ""); }

  std::string journal;
  // Members are initialised in the order they are declared, so the loads are asked for before the
  // pointer. The test with a load that hides a button builds on that order.
  BackgroundLoads& olderThanThePointer = BackgroundLoads::Instance();
  Pointer& pointer = Pointer::Instance();
  Object& canvas = Spawn<Canvas>().Owner();
  Object& list = AddRect(&canvas, {600, 600});
  // On the screen of 1280 x 720, "a" covers x from 590 to 690 and "b" from 790 to 890, both around
  // y = 360.
  Button& a = AddImage(&list, {100, 100}).Owner().Add<Button>("a", journal);
  Button& b = AddImage(&list, {100, 100}, {200, 0}).Owner().Add<Button>("b", journal);
};

TEST_F(Pointing, FingerLeavesAsItLiftsAndTheMouseStays) {
  Tap(a);
  EXPECT_EQ(Heard(), "a:enter a:down a:up a:click a:exit");
  Tap(a, With::Mouse);
  EXPECT_EQ(Heard(), "a:enter a:down a:up a:click");
  // Moves "b" under the resting mouse. Hovering has to follow the scene even when no input
  // arrives.
  list.GetTransform().position.x = -200;
  Step(2);
  EXPECT_EQ(Heard(), "a:exit b:enter");
}

TEST_F(Pointing, ReleaseReachesThePressedObjectButClicksOnlyOverIt) {
  Drag(a, b, 1);
  EXPECT_EQ(Heard(), "a:enter a:down a:exit b:enter a:up b:exit");
  EXPECT_EQ(a.last.hitAtPress, &a.Owner());
  // The last thing "a" heard is the release, which tells both where the press began and what lay
  // under the pointer at its end.
  EXPECT_EQ(a.last.hitNow, &b.Owner());

  Press(a);
  // Leaving does not forfeit the click: what counts is where the pointer is when it lifts.
  MoveTo({0, 0});
  Release(a);
  EXPECT_EQ(Heard(), "a:enter a:down a:exit a:enter a:up a:click a:exit");
}

TEST_F(Pointing, EventsRiseToTheNearestObjectWithAnEnabledTarget) {
  auto& icon = AddImage(&a.Owner(), {20, 20});
  icon.Owner().Add<Button>("icon", journal).SetEnabled(false);
  list.Add<Button>("list", journal);
  // The drag ends off the icon, which reaches only to x = 650, but still over "a". The click
  // compares the targets and not the objects hit, so it goes through.
  Drag(icon, {680, 360}, 1);
  EXPECT_EQ(Heard(), "a:enter a:down a:up a:click a:exit");
}

TEST_F(Pointing, ListTakesTheDragFromAButtonBeyondAWobble) {
  auto& scroller = list.Add<Scroller>("list", journal);
  // 5 pixels still count as a tap. The 20 below are a drag, at which the button gets its release
  // without a click.
  Drag(a, {645, 360});
  EXPECT_EQ(Heard(), "a:enter a:down a:up a:click a:exit");

  Press(a);
  MoveTo({660, 360});
  EXPECT_EQ(Heard(), "a:enter a:down list:begin a:up list:drag");
  // The first drag event covers the whole way since the press, including the part before the drag
  // was recognised; later ones cover only the last move.
  EXPECT_EQ(scroller.last.delta, Vec2(20, 0));
  Step();
  MoveTo({657, 361});
  EXPECT_EQ(scroller.last.delta, Vec2(-3, 1));
  Release();
  EXPECT_EQ(Heard(), "list:drag list:end a:exit");
}

TEST_F(Pointing, ObjectThatTakesItsOwnDragKeepsItsPress) {
  a.Owner().Add<Scroller>("a", journal);
  Drag(a, {660, 360}, 1);
  EXPECT_EQ(Heard(), "a:enter a:down a:begin a:drag a:up a:click a:end a:exit");
}

TEST_F(Pointing, EveryTargetHearsThoughTheFirstHidesTheObjectAndFails) {
  a.Owner().Add<Button>("twin", journal);
  a.reactsTo = "click";
  // The first of two targets on one object both hides that object and throws. The second must
  // still hear the click, so neither may cut the delivery short.
  a.reaction = [this] {
    a.Owner().SetActive(false);
    throw std::runtime_error("Broken button");
  };
  Tap(a);
  EXPECT_THAT(Heard(), testing::EndsWith("a:up twin:up a:click twin:click"));
  EXPECT_TRUE(TookError("Broken button"));
}

TEST_F(Pointing, TargetsMayGoInMidPress) {
  Press(b);
  // An object that is switched off while pressed hears neither a release nor an exit.
  b.Owner().SetActive(false);
  Release();
  EXPECT_EQ(Heard(), "b:enter b:down");

  list.Add<Scroller>("list", journal);
  a.reactsTo = "down";
  // Destroys the whole list, both buttons and the scroller included, from within the event being
  // delivered. The rest of the drag must find nobody.
  a.reaction = [this] { list.Destroy(); };
  Drag(a, {0, 0});
  EXPECT_EQ(Heard(), "a:enter a:down");
}

TEST_F(Pointing, PressThatIsTakenAwayEndsWithoutAClick) {
  Press(a, With::Mouse);
  pointer.Queue({PointerInput::Kind::Leave});
  Step();
  EXPECT_FALSE(pointer.IsHeld());
  EXPECT_EQ(Heard(), "a:enter a:down a:up a:exit");
}

TEST_F(Pointing, WhoLooksAwayHasLiftedNothing) {
  const auto lookAway = [] { App().FocusChangedEvent(false); };
  const auto pause = [] { App().PauseChangedEvent(true); };
  for (const std::function<void()>& interrupt : {std::function<void()>(lookAway), std::function<void()>(pause)}) {
    Press(a, With::Mouse);
    Press(b, With::SecondFinger);
    EXPECT_EQ(pointer.Presses().size(), 2);
    interrupt();
    Step();
    EXPECT_EQ(Heard(), "a:enter a:down b:enter b:down a:up a:exit b:up b:exit");
    // The release names no object under the pointer, which is how a target can tell an
    // interruption from a lift.
    EXPECT_FALSE(a.last.hitNow || b.last.hitNow);
    EXPECT_TRUE(pointer.Presses().empty());
    EXPECT_FALSE(pointer.IsHeld() || pointer.WasReleasedThisFrame());
    // The finger lifts after its press has already ended. It touches the button in passing,
    // without a second release or a click.
    Release(b, With::SecondFinger);
    EXPECT_EQ(Heard(), "b:enter b:exit");
  }
}

TEST_F(Pointing, FingersActApartAndPollsFollowTheFirst) {
  Press(a);
  EXPECT_TRUE(pointer.WasPressedThisFrame());
  Heard();
  Tap(b, With::SecondFinger);
  EXPECT_EQ(Heard(), "b:enter b:down b:up b:click b:exit");
  EXPECT_EQ(b.last.id, 1);
  // The second finger has pressed and released meanwhile, but the polled state belongs to the
  // first, which is still down.
  EXPECT_FALSE(pointer.WasPressedThisFrame() || pointer.WasReleasedThisFrame());
  EXPECT_EQ(pointer.Position(), Vec2(640, 360));

  Release();
  EXPECT_EQ(Heard(), "a:up a:click a:exit");
  EXPECT_TRUE(pointer.WasReleasedThisFrame());
  Step();
  EXPECT_FALSE(pointer.WasReleasedThisFrame());
}

TEST_F(Pointing, TapWithinOneFrameArrivesWholeBeforeTheFrameSteps) {
  struct Poller : Listener {
    using Listener::Listener;
    void FrameStep() override {
      if (Pointer::Instance().WasPressedThisFrame() && Pointer::Instance().WasReleasedThisFrame()) Note("polled", {});
    }
  };
  canvas.Add<Poller>("step", journal);
  // Both inputs wait in the queue for the same frame. The press must not be swallowed by the
  // release, and both polls must be true by the time components step.
  pointer.Queue({PointerInput::Kind::Press, {640, 360}});
  Release(a, With::Mouse);
  EXPECT_EQ(Heard(), "a:enter a:down a:up a:click step:polled");
}

TEST_F(Pointing, APressMeetsWhatTheLastFrameHasShownThoughALoadTakesItAway) {
  // Lets a frame show the button first. The load then hides it in the same frame as the press,
  // which still has to land on what the player saw.
  Step();
  olderThanThePointer.Begin({&a, [this] { a.Owner().SetActive(false); }});
  Press(a);
  EXPECT_EQ(Heard(), "a:enter a:down");
  EXPECT_FALSE(a.Owner().IsActive());
}

TEST_F(Pointing, CollidersAndImagesShareOneStack) {
  Spawn<Camera>().viewport = {0, 0, 0.5f, 0.5f};
  auto& wheel = Spawn<CircleCollider>();
  auto& bar = Spawn<BoxCollider>();
  bar.size = {2000, 20};
  bar.GetTransform().rotation.z = 90;
  // Both colliders cover the camera's centre at (320, 180), and the one spawned later wins. Turned
  // by 90 degrees, the bar is narrow across the screen, so 20 pixels to the right only the wheel
  // is left.
  EXPECT_EQ(pointer.HitAt({320, 180}), &bar.Owner());
  EXPECT_EQ(pointer.HitAt({340, 180}), &wheel.Owner());
  // About 28 pixels from the centre along the diagonal, outside the circle though inside its
  // bounding box.
  EXPECT_EQ(pointer.HitAt({340, 200}), nullptr) << "The corner of the circle's box.";
  EXPECT_EQ(pointer.HitAt({320, 400}), nullptr) << "Beyond the camera's rectangle.";

  // The collider takes its place in the stack from the renderer on the same object.
  wheel.Owner().Add<SpriteRenderer>().order = 1;
  EXPECT_EQ(pointer.HitAt({320, 180}), &wheel.Owner());
  wheel.SetEnabled(false);
  EXPECT_EQ(pointer.HitAt({320, 180}), &bar.Owner());

  // A fully transparent image still catches the pointer, and a canvas lies above the world; only
  // catchesPointer lets the pointer through.
  auto& dim = AddImage(&canvas, {1280, 720}, {}, "#00000000");
  EXPECT_EQ(pointer.HitAt({320, 180}), &dim.Owner());
  dim.catchesPointer = false;
  EXPECT_EQ(pointer.HitAt({320, 180}), &bar.Owner());
}

TEST_F(Pointing, WhatIsMaskedOrScaledToNothingIsNotHit) {
  list.Add<RectMask>();
  // The mask now ends at x = 640 + 200 = 840, in the middle of "b".
  list.GetRect()->size.x = 400;
  EXPECT_EQ(pointer.HitAt({830, 360}), &b.Owner());
  EXPECT_EQ(pointer.HitAt({850, 360}), nullptr);
  a.GetTransform().scale = Vec3(0);
  EXPECT_EQ(pointer.HitAt({640, 360}), nullptr);
}

}  // namespace
}  // namespace Pelzo
