#pragma once

#include "runtime/core/Component.h"

namespace Pelzo {

/// Fades all that is drawn on its object and below it. The pointer still hits what has faded.
class OpacityGroup : public Component {
 public:
  static void Describe(Description<OpacityGroup>& d);

  float opacity = 1;
};

}  // namespace Pelzo
