#include "casino/lobby/carousel/BackgroundPanel.h"

namespace Pelzo::Casino {

PELZO_REGISTER(BackgroundPanel);

void BackgroundPanel::Init(Camera& cam) {
  for (const auto& layer : layers) layer->Init(cam);
}

void BackgroundPanel::TranslateX(float step) {
  for (const auto& layer : layers) layer->TranslateX(step);
}

void BackgroundPanel::ResetX() {
  for (const auto& layer : layers) layer->ResetX();
}

}  // namespace Pelzo::Casino
