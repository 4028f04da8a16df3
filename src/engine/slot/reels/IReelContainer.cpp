#include "engine/slot/reels/IReelContainer.h"

namespace Pelzo::Games {

ReelState IReelContainer::State() const {
  ReelState all = ReelState::None;
  for (int i = 0; i < ReelCount(); ++i) all = all | Item(i)->State();
  return all;
}

SymbolGrid IReelContainer::DisplayingSymbols() const {
  SymbolGrid grid;
  for (int i = 0; i < ReelCount(); ++i) grid.push_back(Item(i)->DisplayingSymbols());
  return grid;
}

Symbol* IReelContainer::SymbolAt(SymbolLocation location) const {
  const IReel* reel = Item(location.reel);
  return reel && location.row >= 0 && location.row < reel->ReelHeight() ? reel->GetSymbol(location.row) : nullptr;
}

bool ExpectReels(const Ref<IReelContainer>& reelContainer, const Component& listener) {
  if (!reelContainer) Log::Error("ReelContainer has no IReelContainer component. ({})", listener.Owner().Path());
  return static_cast<bool>(reelContainer);
}

}  // namespace Pelzo::Games
