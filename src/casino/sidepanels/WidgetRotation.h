#pragma once

#include <vector>

#include "toolkit/widgets/CasinoWidget.h"

namespace Pelzo::Casino {

/// Side widgets that take turns. The one that is shown may have left the rotation, and then stays until the next
/// switch.
class WidgetRotation {
 public:
  bool Contains(const CasinoWidget* widget) const;
  bool IsCurrent(const CasinoWidget* widget) const { return widget && currentWidget == widget; }

  /// At the end, unless it is there already or null.
  void Add(CasinoWidget* widget);
  void Remove(const CasinoWidget* widget);

  /// Shows the widget from the start of its animation, and takes the last away at once.
  void StartWith(CasinoWidget& widget);
  void SwitchTo(CasinoWidget& widget);
  /// To the next, or to the first from one that has left.
  void Switch();

  void AllowInteraction(bool allowed);

 private:
  void UpdateButtons();

  std::vector<Ref<CasinoWidget>> availableWidgets;
  Ref<CasinoWidget> currentWidget;
  bool interactionEnabled = true;
};

}  // namespace Pelzo::Casino
