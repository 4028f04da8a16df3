/*
 * Plays the animations of winning symbols. SetSymbolWindow fills a map of cells from the grid,
 * AnimateSymbols chooses by win name and symbol count what each cell plays and starts it, and
 * StopAnimations resets the cells that were started. They all share the map, so a location that is
 * asked for before a window is set, or after a clearing stop, finds no cell and is skipped.
 */
#include "engine/slot/wins/symbols/SymbolAnimationController.h"

#include "engine/flow/animation/Playable.h"
#include "engine/slot/reels/Symbol.h"
#include "engine/slot/reels/SymbolNames.h"

namespace Pelzo::Games {

PELZO_REGISTER(SymbolAnimationController);

void SymbolAnimationController::SymbolAnimationEntry::Describe(Description<SymbolAnimationEntry>& d) {
  using Self = SymbolAnimationEntry;
  d.Field("winName", &Self::winName)
      .Field("symbolName", &Self::symbolName)
      .Field("symbolCount", &Self::symbolCount)
      .Field("winAnimation", &Self::winAnimation)
      .Field("resetAniamtion", &Self::resetAniamtion)
      .Field("winAnimationSequence", &Self::winAnimationSequence)
      .Field("resetSprite", &Self::resetSprite);
}

void SymbolAnimationController::Describe(Description<SymbolAnimationController>& d) {
  using Self = SymbolAnimationController;
  d.Field("symbolAnimationOffset", &Self::symbolAnimationOffset)
      .Field("symbolAnimationEntries", &Self::symbolAnimationEntries)
      .Field("animationClip", &Self::animationClip)
      .Field("resetAnimationClip", &Self::resetAnimationClip)
      .Field("defaultSpriteSequence", &Self::defaultSpriteSequence)
      .Field("defaultSpriteReset", &Self::defaultSpriteReset);
}

void SymbolAnimationController::Check(const Report& report) {
  for (const SymbolAnimationEntry& entry : symbolAnimationEntries) CheckSymbolNames(*this, {entry.symbolName}, report);
}

void SymbolAnimationController::SetSymbolWindow(const SymbolGrid& symbolWindow) {
  // Puts back the symbols that are still lifted, and drops the old cells so that a place that is
  // now empty does not keep its former symbol.
  StopAnimations(true);
  for (int reel = 0; reel < std::ssize(symbolWindow); ++reel) {
    for (int row = 0; row < std::ssize(symbolWindow[reel]); ++row) {
      const Ref<Symbol> symbol = symbolWindow[reel][row];
      if (!symbol) continue;
      Cell& cell = cells[{reel, row}];
      cell.symbol = symbol;
      cell.clipPlayer = symbol->Owner().Find<ClipPlayer>();
      cell.spritePlayer = symbol->Owner().Find<SpriteSequencePlayer>();
      // What the symbol's own players hold is the last resort, for a symbol that neither an entry
      // nor a default of the controller covers.
      if (cell.clipPlayer) cell.winAnimation = cell.clipPlayer->DefaultClip();
      if (cell.spritePlayer) cell.winAnimationSequence = cell.spritePlayer->CurrentSequence();
      UpdateCurrentAnimation(cell, WinMatch::AnyCount, "");
    }
  }
}

void SymbolAnimationController::AnimateSymbols(const std::vector<SymbolLocation>& symbolsToAnimate,
                                               const std::string& winName) {
  for (const SymbolLocation location : symbolsToAnimate) {
    // The count is the length of the whole list, with the locations that have no cell: five
    // locations look for entries with a symbolCount of 5 or AnyCount.
    if (Cell* cell = CellAt(location)) UpdateCurrentAnimation(*cell, std::ssize(symbolsToAnimate), winName);
    AnimateSymbol(location);
  }
}

void SymbolAnimationController::AnimateSymbol(SymbolLocation location) {
  Cell* cell = CellAt(location);
  if (!cell || (!cell->clipPlayer && !cell->spritePlayer)) return;
  cell->animated = true;
  // Replaces x and y too, so a symbol has to rest at zero in its transform. With the default
  // offset of 500 it moves to {0, 0, -500}, and StopAnimations sets it back to zero.
  cell->symbol->GetTransform().position = {0, 0, -symbolAnimationOffset};
  PlaySymbolAnimation_Implementation(*cell);
}

void SymbolAnimationController::StopAnimations(bool clearAnimations) {
  for (auto& [location, cell] : cells) {
    // The flag is cleared first, even for a symbol that is gone, so a second stop does not reset
    // the cell again.
    if (!std::exchange(cell.animated, false) || !cell.symbol) continue;
    StopSymbolAnimation_Implementation(cell);
    cell.symbol->GetTransform().position = Vec3(0);
  }
  if (clearAnimations) cells.clear();
}

// Asks the entries alone, so a symbol that would play the controller's default still gives -1.
// When an entry has both a sequence and a clip, the sequence sets the duration, even if the clip
// is longer.
float SymbolAnimationController::GetSymbolAnimationDuration(const std::string& symbolName, int symbolCount,
                                                            const std::string& winName) const {
  const SymbolAnimationEntry* entry = EntryFor(symbolName, symbolCount, winName);
  if (entry && entry->winAnimationSequence) return entry->winAnimationSequence->Duration();
  return entry && entry->winAnimation ? entry->winAnimation->Length() : -1;
}

void SymbolAnimationController::UpdateCurrentAnimation(Cell& cell, int symbolCount, const std::string& winName) {
  if (const SymbolAnimationEntry* entry = EntryFor(cell.symbol->SymbolName(), symbolCount, winName)) {
    // The cast copies just the Animations part and leaves the symbol and its players alone. Unset
    // members are copied too, so an entry without a clip clears the one that the cell had.
    static_cast<Animations&>(cell) = *entry;
    return;
  }
  // Each default replaces its animation together with the reset. One that is not set leaves the
  // cell with what it already had, be it the symbol's own or that of an earlier win.
  if (animationClip) std::tie(cell.winAnimation, cell.resetAniamtion) = std::tie(animationClip, resetAnimationClip);
  if (!defaultSpriteSequence) return;
  cell.winAnimationSequence = defaultSpriteSequence;
  cell.resetSprite = defaultSpriteReset;
}

void SymbolAnimationController::PlaySymbolAnimation_Implementation(Cell& cell) {
  Playable::Adding(cell.clipPlayer.Get(), cell.winAnimation).Play();
  Playable(cell.spritePlayer.Get(), cell.winAnimationSequence.Get()).Play();
}

void SymbolAnimationController::StopSymbolAnimation_Implementation(Cell& cell) {
  if (cell.spritePlayer) {
    cell.spritePlayer->Stop();
    // Playing would switch a symbol on that has gone back to the pool.
    if (cell.symbol->Owner().IsActiveInHierarchy()) cell.spritePlayer->Play(cell.resetSprite.Get());
  }
  const Playable reset = Playable::Adding(cell.clipPlayer.Get(), cell.resetAniamtion);
  if (!reset) return Playable(cell.clipPlayer.Get(), cell.winAnimation).PoseFirstFrame();
  reset.PoseFirstFrame();
  // If the reset cannot play, its last frame is posed at once, so the symbol still ends where the
  // reset would have led.
  if (!reset.Play()) reset.PoseLastFrame();
}

SymbolAnimationController::Cell* SymbolAnimationController::CellAt(SymbolLocation location) {
  const auto found = cells.find(location);
  // A cell whose symbol is gone counts as none, so callers may use the symbol of the result
  // without a check.
  return found != cells.end() && found->second.symbol ? &found->second : nullptr;
}

// The first match in list order wins, so special entries must stand before general ones: if an
// entry for AnyCount comes before one for 3 of the same symbol and win, the second is never
// reached. The win name is matched as a part, so "Big" fits "BigWin".
const SymbolAnimationController::SymbolAnimationEntry* SymbolAnimationController::EntryFor(
    const std::string& symbolName, int count, const std::string& winName) const {
  const auto found = std::ranges::find_if(symbolAnimationEntries, [&](const SymbolAnimationEntry& entry) {
    return (entry.symbolName.empty() || entry.symbolName == symbolName) &&
           (entry.symbolCount == WinMatch::AnyCount || entry.symbolCount == count) &&
           winName.find(entry.winName) != std::string::npos;
  });
  return found == symbolAnimationEntries.end() ? nullptr : &*found;
}

}  // namespace Pelzo::Games
