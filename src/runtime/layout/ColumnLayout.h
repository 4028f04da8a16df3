#pragma once

#include "runtime/core/Component.h"

namespace Pelzo {

/// Stacks the active children that have a `UiRect` from the top down, and makes its own rectangle as tall as they need.
/// Rows keep their height, their width and their place across.
class ColumnLayout : public Component {
 public:
  static void Describe(Description<ColumnLayout>& d);

  float spacing = 0;
  /// The room above the first row and below the last.
  float padding = 0;

  /// Lays out now, for a caller that needs the result. It happens by itself before every drawing.
  void Arrange();

 protected:
  void EnableStep() override;
};

}  // namespace Pelzo
