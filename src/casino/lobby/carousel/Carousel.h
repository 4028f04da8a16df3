#pragma once

#include "casino/lobby/carousel/BackgroundPanel.h"
#include "casino/lobby/carousel/ItemsPanel.h"
#include "casino/lobby/carousel/controls/ControlsPanel.h"

namespace Pelzo::Casino {

/// The root of a carousel's skin: the strip, the scenery that moves with it, and the controls for paging.
class Carousel : public Component {
 public:
  static void Describe(Description<Carousel>& d);

  /// Only the first call counts.
  void Init(Camera& cam);
  /// Replaces the tiles, and puts the strip and the scenery back to their start.
  void SetDataModel(const std::vector<ItemModelPointer>& dataModel);

  ItemsPanel& Strip() const { return *strip; }

 private:
  void AttachControls();
  void GoToPage(int pageNumber);
  void CountPages();
  void ShowArrows(BoundProximity proximity);

  Ref<BackgroundPanel> background;
  Ref<ItemsPanel> strip;
  Ref<ControlsPanel> controls;
  /// The lobby's skin leaves its arrows and dots off, as players drag.
  bool usesControls = false;

  bool isInitialized = false;
  int currentPageNumber = 0;
};

}  // namespace Pelzo::Casino
