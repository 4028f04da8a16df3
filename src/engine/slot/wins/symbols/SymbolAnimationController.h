#pragma once

#include "engine/flow/forwarders/WinMatch.h"
#include "engine/slot/wins/ISymbolAnimationController.h"
#include "runtime/animation/ClipPlayer.h"
#include "runtime/content/IChecked.h"
#include "toolkit/sprites/SpriteSequencePlayer.h"

namespace Pelzo::Games {

/// Lifts the symbols of a win over the paylines and plays a clip, a sprite sequence or both on each.
class SymbolAnimationController : public Component, public ISymbolAnimationController, public IChecked {
 public:
  /// What a symbol plays, and what it plays when that is stopped. A clip without a reset goes back to its first frame.
  struct Animations {
    AssetRef<Clip> winAnimation;
    AssetRef<Clip> resetAniamtion;
    Ref<SpriteSequence> winAnimationSequence;
    Ref<SpriteSequence> resetSprite;
  };

  /// The first that fits counts. What is left out fits anything.
  struct SymbolAnimationEntry : Animations {
    static void Describe(Description<SymbolAnimationEntry>& d);
    /// Any part of the win's name.
    std::string winName;
    std::string symbolName;
    int symbolCount = WinMatch::AnyCount;
  };

  static void Describe(Description<SymbolAnimationController>& d);

  void Check(const Report& report) override;

  void SetSymbolWindow(const SymbolGrid& symbolWindow) override;
  void AnimateSymbols(const std::vector<SymbolLocation>& symbolsToAnimate, const std::string& winName) override;
  void StopAnimations(bool clearAnimations) override;
  /// -1 unless an entry fits and has an animation.
  float GetSymbolAnimationDuration(const std::string& symbolName, int symbolCount,
                                   const std::string& winName) const override;

  /// Plays what the cell last played, or else its default.
  void AnimateSymbol(SymbolLocation location);

 protected:
  struct Cell : Animations {
    Ref<Symbol> symbol;
    Ref<ClipPlayer> clipPlayer;
    Ref<SpriteSequencePlayer> spritePlayer;
    bool animated = false;
  };

  void DisableStep() override { StopAnimations(false); }

  virtual void UpdateCurrentAnimation(Cell& cell, int symbolCount, const std::string& winName);
  virtual void PlaySymbolAnimation_Implementation(Cell& cell);
  virtual void StopSymbolAnimation_Implementation(Cell& cell);
  /// Null outside the window, for an empty place, and while the reels spin.
  Cell* CellAt(SymbolLocation location);

 private:
  const SymbolAnimationEntry* EntryFor(const std::string& symbolName, int count, const std::string& winName) const;

  float symbolAnimationOffset = 500;
  std::vector<SymbolAnimationEntry> symbolAnimationEntries;
  // For a symbol that no entry fits.
  AssetRef<Clip> animationClip;
  AssetRef<Clip> resetAnimationClip;
  Ref<SpriteSequence> defaultSpriteSequence;
  Ref<SpriteSequence> defaultSpriteReset;

  std::map<SymbolLocation, Cell> cells;
};

}  // namespace Pelzo::Games
