#pragma once

#include "toolkit/buttons/LongPress.h"
#include "toolkit/buttons/SkinnableButton.h"

namespace Pelzo {

/// The button of a camera's world, drawn by a `SpriteRenderer` and hit by a `Collider`.
class SpriteButton : public SkinnableButton {};

class LongPressSpriteButton : public LongPress<SpriteButton> {};

}  // namespace Pelzo
