#include "engine/slot/reels/Symbol.h"

#include "runtime/animation/ClipPlayer.h"

namespace Pelzo::Games {

PELZO_REGISTER(Symbol);

Symbol& Symbol::Clone(Object* parent) const {
  Symbol& clone = Instantiate(*this, parent);
  clone.Owner().SetName(SymbolName());
  return clone;
}

void Symbol::EnableStep() {
  if (auto* player = Owner().Find<ClipPlayer>()) player->SetEnabled(true);
}

void Symbol::DisableStep() {
  if (auto* player = Owner().Find<ClipPlayer>()) player->SetEnabled(false);
}

}  // namespace Pelzo::Games
