/*
 * Checks how cameras follow a rectangle on the canvas: the area a viewport gives them, the
 * handover from one viewport to the next, and a controller that switches on the camera whose shape
 * fits best. Viewports and cameras find each other by number, and the results are read from the
 * cameras as fractions of the screen. A change of layout shows within the call, a change of screen
 * size after a frame, and a handover takes the new viewport's transition time.
 */
#include "runtime/core/Screen.h"
#include "runtime/drawing/Canvas.h"
#include "tests/support/Picture.h"
#include "tests/support/Rects.h"
#include "tests/support/Stage.h"
#include "toolkit/viewports/VirtualCameraAspectRatioController.h"
#include "toolkit/viewports/VirtualViewport.h"

namespace Pelzo {
namespace {

// Compares the four values together as one vector, which absorbs rounding errors.
MATCHER_P4(Covers, x, y, width, height, "") {
  return glm::distance(Vec4(arg.x, arg.y, arg.width, arg.height), Vec4(x, y, width, height)) < 1e-4f;
}

/// The canvas is 1280 by 720.
class Viewports : public Stage {
 protected:
  static constexpr float Wide = 16.f / 9;

  VirtualViewport& AddViewport(Vec2 size, Vec2 at = {}, float transitionTime = 0) {
    auto& viewport = AddRect(&canvas, size, at).Add<VirtualViewport>();
    viewport.transitionTime = transitionTime;
    return viewport;
  }

  Camera& AddCamera(float aspectRatio, int number = 0, Object* parent = nullptr) {
    // Created inactive so that shape and number are set before the camera wakes and looks for its
    // viewport.
    Object& object = Object::Create("Camera", parent, false);
    auto& follower = object.Add<VirtualCamera>();
    follower.aspectRatio = aspectRatio;
    follower.viewportNumber = number;
    auto& camera = object.Add<Camera>();
    object.SetActive(true);
    return camera;
  }

  /// A controller with a camera for each shape as its children, which wake after it.
  VirtualCameraAspectRatioController& AddController(std::initializer_list<float> shapes) {
    Object& object = Object::Create("Controller", nullptr, false);
    auto& controller = object.Add<VirtualCameraAspectRatioController>();
    // An empty entry comes first, which the controller has to skip. The cameras therefore start at
    // index 1.
    controller.camerasToManage.emplace_back();
    for (const float shape : shapes) {
      controller.camerasToManage.emplace_back(AddCamera(shape, 0, &object).Owner().Find<VirtualCamera>());
    }
    object.SetActive(true);
    return controller;
  }

  static std::vector<float> ShapesOn(const Component& controller) {
    std::vector<float> shapes;
    for (const auto* each : controller.Owner().FindAllInChildren<VirtualCamera>()) {
      // The cameras all exist from the start; what the controller changes is whether they are
      // enabled.
      if (each->CameraToAdjust()->IsActiveAndEnabled()) shapes.push_back(each->aspectRatio);
    }
    return shapes;
  }

  Object& canvas = Spawn<Canvas>().Owner();
};

TEST_F(Viewports, RenderRectangleFitsZoomsShiftsAndStaysOnTheScreen) {
  // Overscan is in percent: z enlarges, x and y shift by half the element's size for each 100. An
  // element of 0.25 with z = 100 becomes 0.5 wide and starts at 0.25; x = 100 then adds 0.25 / 2,
  // giving 0.375. The element half off the canvas keeps a strip 320 by 360, into which a 16:9
  // picture fits at 320 by 180, or 0.25 by 0.25.
  const struct {
    const char* what;
    Vec2 size, at;
    Vec3 overscan;
    float aspectRatio;
    Rect expected;
    Rect parent{0, 0, 1, 1};
  } cases[] = {
      {"the canvas's own shape", {1280, 720}, {}, {}, Wide, {0, 0, 1, 1}},
      {"a wider picture", {1280, 720}, {}, {}, 2 * Wide, {0, 0.25f, 1, 0.5f}},
      {"a narrower picture", {1280, 720}, {}, {}, Wide / 2, {0.25f, 0, 0.5f, 1}},
      {"no shape", {1280, 720}, {}, {}, 0, {}},
      {"next to no room", {12, 720}, {}, {}, Wide, {}},
      {"a zoom", {320, 180}, {}, {0, 0, 100}, Wide, {0.25f, 0.25f, 0.5f, 0.5f}},
      {"a zoom that the canvas limits", {1280, 720}, {}, {0, 0, 100}, Wide, {0, 0, 1, 1}},
      {"a shift by the unzoomed size", {320, 180}, {}, {100, -50, 100}, Wide, {0.375f, 0.1875f, 0.5f, 0.5f}},
      {"a shift that the screen limits", {640, 360}, {}, {300, -300, 0}, Wide, {0.5f, 0, 0.5f, 0.5f}},
      {"an element off centre", {640, 360}, {-128, 72}, {}, Wide, {0.15f, 0.35f, 0.5f, 0.5f}},
      {"an element half off the canvas", {640, 360}, {640, 0}, {}, Wide, {0.75f, 0.375f, 0.25f, 0.25f}},
      {"a parent rectangle", {1280, 720}, {}, {}, 2 * Wide, {0.5f, 0.3f, 0.5f, 0.4f}, {0.5f, 0.1f, 0.5f, 0.8f}},
  };
  for (const auto& [what, size, at, overscan, aspectRatio, expected, parent] : cases) {
    auto& viewport = AddViewport(size, at);
    viewport.SetParentViewport(parent);
    EXPECT_THAT(viewport.CalculateRenderRectangle(overscan, aspectRatio),
                Covers(expected.x, expected.y, expected.width, expected.height))
        << what;
  }
  // Without a canvas above it there is nothing to measure against, so the result is empty.
  EXPECT_EQ(AddRect(nullptr, {640, 360}).Add<VirtualViewport>().CalculateRenderRectangle({}, Wide), Rect{});
}

TEST_F(Viewports, CamerasOfItsNumberFollowTheDriverWhileEnabled) {
  Camera& early = AddCamera(Wide);
  auto& viewport = AddViewport({640, 360});
  Camera& late = AddCamera(Wide);
  Camera& foreign = AddCamera(Wide, 7);
  EXPECT_THAT(early.viewport, Covers(0.25, 0.25, 0.5, 0.5));
  // A camera gets its area whether it woke before or after the viewport.
  EXPECT_EQ(late.viewport, early.viewport);
  EXPECT_THAT(foreign.viewport, Covers(0, 0, 1, 1));

  late.Owner().SetActive(false);
  viewport.Owner().GetRect()->SetSize({1280, 720});
  EXPECT_THAT(early.viewport, Covers(0, 0, 1, 1));
  // A disabled camera keeps the area it had when it was switched off.
  EXPECT_THAT(late.viewport, Covers(0.25, 0.25, 0.5, 0.5));

  viewport.SetParentViewport({0, 0.2f, 1, 0.8f});
  EXPECT_THAT(early.viewport, Covers(0, 0.2, 1, 0.8));
  // The screen is now twice as wide for its height, so a 16:9 picture fills only half the width.
  Screen::Instance().size = {2560, 720};
  Step();
  EXPECT_THAT(early.viewport, Covers(0.25, 0.2, 0.5, 0.8));
}

TEST_F(Viewports, NextViewportTakesOverInItsOwnTransitionTime) {
  Camera& camera = AddCamera(Wide);
  auto& first = AddViewport({640, 360}, {}, 9);
  AddViewport({100, 100}).SetEnabled(false);
  auto& second = AddViewport({1280, 720}, {}, 10 * FrameLength);
  // The first viewport stays in charge although others have joined since.
  Step();
  EXPECT_THAT(camera.viewport, Covers(0.25, 0.25, 0.5, 0.5));

  first.SetEnabled(false);
  // The disabled viewport is passed over. The second one's ten frames apply, not the first one's
  // nine seconds, and the first tenth is done within the call: 0.25 falls to 0.225 and 0.5 grows
  // to 0.55.
  EXPECT_THAT(camera.viewport, Covers(0.225, 0.225, 0.55, 0.55));
  Step(4);
  EXPECT_THAT(camera.viewport, Covers(0.125, 0.125, 0.75, 0.75));
  // Coming back does not reclaim the cameras; the running transition goes on to its end.
  first.SetEnabled(true);
  Step(5);
  EXPECT_THAT(camera.viewport, Covers(0, 0, 1, 1));

  // A transition shorter than one frame is finished within the call.
  first.transitionTime = FrameLength / 2;
  second.Owner().Destroy();
  EXPECT_THAT(camera.viewport, Covers(0.25, 0.25, 0.5, 0.5));
}

TEST_F(Viewports, ResizeEndsAtItsTargetWhenTheCameraGoesOffAndYieldsToANewLayout) {
  auto& first = AddViewport({640, 360});
  auto& second = AddViewport({1280, 720}, {}, 1);
  Camera& hidden = AddCamera(Wide);
  Camera& hiddenWithTheViewport = AddCamera(Wide, 0, &first.Owner());
  Camera& overtaken = AddCamera(Wide);
  // Starts a transition of one second, of which the test runs only ten frames. This also switches
  // off the camera below the first viewport.
  first.Owner().SetActive(false);
  Step(5);
  // A camera that goes off halfway jumps to the target, so it doesn't keep an area in between. It
  // goes off before the new layout and is left with the full screen.
  hidden.Owner().SetActive(false);
  // A new layout cancels the transition, and the remaining camera takes the new area without
  // gliding there.
  second.SetParentViewport({0, 0, 0.5f, 0.5f});
  Step(5);
  EXPECT_THAT(hidden.viewport, Covers(0, 0, 1, 1));
  EXPECT_THAT(hiddenWithTheViewport.viewport, Covers(0, 0, 1, 1));
  EXPECT_THAT(overtaken.viewport, Covers(0, 0, 0.5, 0.5));
}

TEST_F(Viewports, ControllerSwitchesOnTheClosestCameraOnly) {
  auto& controller = AddController({Wide, 4.f / 3, 1.5f});
  // Without a viewport there is no shape to compare with, so no camera is on.
  EXPECT_THAT(ShapesOn(controller), testing::IsEmpty());
  UiRect& rect = *AddViewport({100, 100}).Owner().GetRect();
  // The borders lie midway between neighbouring shapes: about 1.417 between 4:3 and 1.5, about
  // 1.639 between 1.5 and 16:9. Values beyond both ends take the outermost shape.
  const std::pair<float, float> cases[] = {{1.6f, 1.5f},     {1.63f, 1.5f}, {1.645f, Wide}, {1.421f, 1.5f},
                                           {1.41f, 4.f / 3}, {9, Wide},     {0.5f, 4.f / 3}};
  for (const auto& [shape, chosen] : cases) {
    rect.SetSize({shape * 100, 100});
    EXPECT_THAT(ShapesOn(controller), testing::ElementsAre(chosen)) << shape;
  }

  controller.SetEnabled(false);
  // The resize happens while the controller is off, so it has to catch up when enabled.
  rect.SetSize({1152, 720});
  EXPECT_THAT(ShapesOn(controller), testing::IsEmpty());
  controller.camerasToManage[3]->overscan.x = 10;
  controller.SetEnabled(true);
  EXPECT_THAT(ShapesOn(controller), testing::ElementsAre(1.5f));
  // The element is 1152 / 1280 = 0.9 wide and the 1.5 picture 1080 / 1280 = 0.84375, which centres
  // it at 0.078125. An overscan of 10 adds a tenth of half the element, 0.045, giving 0.123125.
  EXPECT_THAT(controller.camerasToManage[3]->CameraToAdjust()->viewport, Covers(0.123125, 0, 0.84375, 1));
}

TEST_F(Viewports, ControllerTakesTheWiderOfTwoAndKeepsItsChoiceWithinABand) {
  // 1.5 is equally far from both shapes, and the wider one wins.
  EXPECT_EQ(AddController({1, 2}).GetAspectRatio(1.5f, 0), 2);

  auto& controller = AddController({1, 2.004f});
  EXPECT_EQ(controller.GetAspectRatio(1.501f, 0), 1);
  // 2.004 is closer by 0.004 now, which is too little to give up the current choice. At 1.506 it
  // is closer by 0.008, and the controller switches. This keeps small size changes from toggling
  // cameras.
  EXPECT_EQ(controller.GetAspectRatio(1.504f, 0), 1);
  EXPECT_EQ(controller.GetAspectRatio(1.506f, 0), 2.004f);
  // No camera has this number, so there is no shape to return.
  EXPECT_EQ(controller.GetAspectRatio(1.5f, 7), 0);
}

}  // namespace
}  // namespace Pelzo
