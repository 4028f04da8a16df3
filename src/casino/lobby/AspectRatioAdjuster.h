#pragma once

#include <map>

#include "runtime/drawing/Camera.h"
#include "runtime/drawing/Canvas.h"

namespace Pelzo::Casino {

/// Fits the interface to the screen, at the start and whenever the window is resized. The interface stretches as far
/// as it was laid out to, and beyond that keeps its shape in the middle of the screen.
class AspectRatioAdjuster : public Component {
 public:
  static void Describe(Description<AspectRatioAdjuster>& d);

  /// The camera that shows the lobby's world, between the canvases.
  Ref<Camera> UICamera;
  Ref<Canvas> LoadScreenContainer;
  Ref<Canvas> CasinoContainer;
  /// Those of the popups, the dialogs, the spinner and the toasts.
  std::vector<Ref<Canvas>> OverlayContainers;

  /// Ratios are cut to so many parts, so that a screen which is a pixel off gets no bars.
  float RatioPrecision = 100;
  /// The shape that the interface was designed for, and those that it can stretch to. By default it does not stretch.
  Vec2 TargetAspect{16, 9};
  std::optional<Vec2> NarrowestAspect;
  std::optional<Vec2> WidestAspect;
  /// The casino container's match weight. With 0 that follows the screen's shape.
  float CasinoContainerMatchFactor = 0;

  /// `scaleFactor` shrinks an interface that has bars, and `dockFactor`, from 0 to 1, places it along them.
  void PreserveAspectRatio(float scaleFactor = 1, float dockFactor = 0.5f);
  /// Tells the cabinet, while a game runs, which part of the screen the interface takes.
  void UpdateGameWindowSize() const;

 protected:
  void WakeStep() override { PreserveAspectRatio(); }
  void FrameStep() override;

 private:
  float RatioOf(Vec2 aspect) const;
  void AdjustCamera(float screenRatio, float fittedRatio, float scaleFactor, float dockFactor);
  void AdjustContainers(float screenRatio, float fittedRatio, float scaleFactor);
  void Adjust(const Ref<Canvas>& container, float matchWeight, Vec2 shrink);

  Vec2 ScreenAspect{0};
  Rect viewport{0, 0, 1, 1};
  std::map<const Canvas*, Vec2> originalResolutions;
};

}  // namespace Pelzo::Casino
