/*
 * Lets a pooled symbol be copied, blurred and brought to rest between uses. Enabling and disabling
 * it switches its ClipPlayer too, if it has one. SetBlur works from a stored list of pictures,
 * while PrepareBlur searches the children anew.
 */
#include "engine/slot/reels/Symbol.h"

#include "engine/slot/reels/symbols/SymbolPicture.h"
#include "runtime/animation/ClipPlayer.h"

namespace Pelzo::Games {

PELZO_REGISTER(Symbol);

Symbol& Symbol::Clone(Object* parent) const {
  Symbol& clone = Instantiate(*this, parent);
  clone.Owner().SetName(SymbolName());
  return clone;
}

void Symbol::PrepareBlur() {
  for (SymbolPicture* picture : Owner().FindAllInChildren<SymbolPicture>()) picture->PrepareBlur();
}

void Symbol::SetBlur(float amount) {
  for (const Ref<SymbolPicture>& picture : pictures) {
    if (picture) picture->blur = amount;
  }
}

void Symbol::ComeToRest() {
  SetBlur(0);
  if (auto* player = Owner().Find<ClipPlayer>()) player->JumpToEnd();
}

void Symbol::EnableStep() {
  // Filled only while empty, so later enablings skip the search, and SetBlur reaches no picture
  // before the first.
  if (pictures.empty()) std::ranges::copy(Owner().FindAllInChildren<SymbolPicture>(), std::back_inserter(pictures));
  if (auto* player = Owner().Find<ClipPlayer>()) player->SetEnabled(true);
}

void Symbol::DisableStep() {
  if (auto* player = Owner().Find<ClipPlayer>()) player->SetEnabled(false);
}

}  // namespace Pelzo::Games
