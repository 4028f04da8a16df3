#include "engine/slot/reels/ReelColumns.h"

#include "runtime/core/Object.h"
#include "runtime/core/UiRect.h"

namespace Pelzo::Games {

PELZO_REGISTER(ReelColumns);

void ReelColumns::WakeStep() {
  const float count = Owner().ChildCount();
  for (std::size_t i = 0; i < Owner().ChildCount(); ++i) {
    if (UiRect* column = Owner().Child(i).GetRect()) column->anchor = {{i / count, 0}, {(i + 1) / count, 1}};
  }
}

}  // namespace Pelzo::Games
