#include "casino/lobby/carousel/BackgroundLayer.h"

#include <cmath>

namespace Pelzo::Casino {

PELZO_REGISTER(BackgroundLayer);

void BackgroundLayer::Describe(Description<BackgroundLayer>& d) {
  d.Field("tiles", &BackgroundLayer::tiles)
      .Field("speed", &BackgroundLayer::speed)
      .Field("tileWidthFactor", &BackgroundLayer::tileWidthFactor)
      .Field("period", &BackgroundLayer::period);
}

void BackgroundLayer::Init(Camera& cam) {
  camera = &cam;
  for (const auto& tile : tiles) originalXs.push_back(tile->GetTransform().WorldPosition().x);
  LayOut();
}

void BackgroundLayer::TranslateX(float step) {
  offset += speed * step;
  if (period) offset = std::remainder(offset, *period);
  LayOut();
}

void BackgroundLayer::ResetX() {
  offset = 0;
  LayOut();
}

void BackgroundLayer::LayOut() {
  const HorizontalView view = HorizontalView::Of(*camera);
  for (std::size_t i = 0; i < tiles.size(); ++i) view.Place(*tiles[i], originalXs[i] + offset, tileWidthFactor);
}

}  // namespace Pelzo::Casino
