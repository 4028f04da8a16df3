#pragma once

#include "runtime/core/Component.h"

namespace Pelzo {

/// Cuts the figures on its object and below it, for the eye and the pointer, to the upright box around the object's
/// `UiRect`. It works before a camera as on a canvas.
class RectMask : public Component {};

}  // namespace Pelzo
