#include "casino/lobby/AspectRatioAdjuster.h"

#include "integration/ICabinetManager.h"
#include "model/ApplicationState.h"
#include "runtime/core/Screen.h"

namespace Pelzo::Casino {

PELZO_REGISTER(AspectRatioAdjuster);

void AspectRatioAdjuster::Describe(Description<AspectRatioAdjuster>& d) {
  using Self = AspectRatioAdjuster;
  d.Field("UICamera", &Self::UICamera)
      .Field("LoadScreenContainer", &Self::LoadScreenContainer)
      .Field("CasinoContainer", &Self::CasinoContainer)
      .Field("OverlayContainers", &Self::OverlayContainers)
      .Field("RatioPrecision", &Self::RatioPrecision)
      .Field("TargetAspect", &Self::TargetAspect)
      .Field("NarrowestAspect", &Self::NarrowestAspect)
      .Field("WidestAspect", &Self::WidestAspect)
      .Field("CasinoContainerMatchFactor", &Self::CasinoContainerMatchFactor);
}

void AspectRatioAdjuster::PreserveAspectRatio(float scaleFactor, float dockFactor) {
  ScreenAspect = Screen::Instance().size;
  const float screenRatio = RatioOf(ScreenAspect);
  // A window that is minimised has no shape.
  if (!std::isnormal(screenRatio)) return;
  const float narrowest = RatioOf(NarrowestAspect.value_or(TargetAspect));
  const float fittedRatio = std::min(std::max(screenRatio, narrowest), RatioOf(WidestAspect.value_or(TargetAspect)));
  AdjustCamera(screenRatio, fittedRatio, scaleFactor, dockFactor);
  AdjustContainers(screenRatio, fittedRatio, scaleFactor);
  UpdateGameWindowSize();
}

void AspectRatioAdjuster::UpdateGameWindowSize() const {
  if (ApplicationState::Instance().InGame()) Instance<ICabinetManager>().SetGameWindowParentRect(viewport);
}

void AspectRatioAdjuster::FrameStep() {
  if (ScreenAspect != Screen::Instance().size) PreserveAspectRatio();
}

float AspectRatioAdjuster::RatioOf(Vec2 aspect) const {
  return std::trunc(aspect.x / aspect.y * RatioPrecision) / RatioPrecision;
}

void AspectRatioAdjuster::AdjustCamera(float screenRatio, float fittedRatio, float scaleFactor, float dockFactor) {
  const float dock = (1 - scaleFactor) * dockFactor;
  const float share = std::min(screenRatio, fittedRatio) / std::max(screenRatio, fittedRatio) * scaleFactor;
  const float bar = (1 - share) / 2;
  viewport = screenRatio == fittedRatio  ? Rect{0, 0, 1, 1}
             : screenRatio > fittedRatio ? Rect{bar, dock, share, scaleFactor}
                                         : Rect{dock, bar, scaleFactor, share};
  if (UICamera) UICamera->viewport = viewport;
}

void AspectRatioAdjuster::AdjustContainers(float screenRatio, float fittedRatio, float scaleFactor) {
  const float targetRatio = RatioOf(TargetAspect);
  const float weight = screenRatio > targetRatio ? 1 : 0;
  const Vec2 shrink(screenRatio < fittedRatio ? scaleFactor : 1, screenRatio > fittedRatio ? scaleFactor : 1);
  Adjust(LoadScreenContainer, fittedRatio > targetRatio ? 1 : 0, Vec2(scaleFactor));
  Adjust(CasinoContainer, CasinoContainerMatchFactor != 0 ? CasinoContainerMatchFactor : weight, shrink);
  for (const Ref<Canvas>& container : OverlayContainers) Adjust(container, weight, shrink);
}

void AspectRatioAdjuster::Adjust(const Ref<Canvas>& container, float matchWeight, Vec2 shrink) {
  if (!container) return;
  const Vec2 original = originalResolutions.try_emplace(container.Get(), container->referenceResolution).first->second;
  container->referenceResolution = original / shrink;
  container->matchWeight = matchWeight;
  container->viewport = viewport;
}

}  // namespace Pelzo::Casino
