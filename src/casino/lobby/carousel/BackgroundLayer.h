#pragma once

#include "casino/lobby/carousel/HorizontalView.h"

namespace Pelzo::Casino {

/// One depth of the carousel's scenery: pictures side by side, which move by a share of the strip's way.
class BackgroundLayer : public Component {
 public:
  static void Describe(Description<BackgroundLayer>& d);

  void Init(Camera& cam);
  /// With a step of the strip.
  void TranslateX(float step);
  void ResetX();

 private:
  void LayOut();

  std::vector<Ref<Object>> tiles;
  /// 0 stands still, and 1 moves with the strip.
  float speed = 0;
  /// A tile is active while it is within this of the view.
  float tileWidthFactor = 300;
  /// The distance after which its pictures look the same again. With one, a few tiles serve a strip of any length.
  std::optional<float> period;

  Ref<Camera> camera;
  std::vector<float> originalXs;
  float offset = 0;
};

}  // namespace Pelzo::Casino
