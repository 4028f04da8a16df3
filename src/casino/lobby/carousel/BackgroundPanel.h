#pragma once

#include "casino/lobby/carousel/BackgroundLayer.h"

namespace Pelzo::Casino {

/// The scenery behind the carousel's strip. It hands each call to all its layers.
class BackgroundPanel : public Component {
 public:
  static void Describe(Description<BackgroundPanel>& d) { d.Field("layers", &BackgroundPanel::layers); }

  void Init(Camera& cam);
  void TranslateX(float step);
  void ResetX();

 private:
  std::vector<Ref<BackgroundLayer>> layers;
};

}  // namespace Pelzo::Casino
