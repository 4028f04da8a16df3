#pragma once

#include "engine/slot/anticipation/IAnticipationController.h"
#include "engine/slot/reels/landing/ReelAnimationStep.h"
#include "runtime/content/IChecked.h"

namespace Pelzo::Games {

/// Animates each hit of a pattern as it lands, with an animation of its own for the first hit, the second and so on.
/// As a step it waits until none of them plays.
class AnticipationSmartAnimationBase : public ReelAnimationStep {
 public:
  static void Describe(Description<AnticipationSmartAnimationBase>& d);

 protected:
  void WakeStep() override;
  void Perform() override { FinishAfter(playingAnimations.UntilAllHaveEnded()); }

  virtual void EligibleReelFinished(const AnticipationStatus& status);
  virtual void PlaySymbolAnimation(const AnticipationStatus& status, Symbol& symbol) = 0;

  /// The last entry with the symbol's name, or null.
  template <class Entry>
  static const Entry* EntryOf(const Symbol& symbol, const std::vector<Entry>& entries) {
    const auto found = std::ranges::find(entries.rbegin(), entries.rend(), symbol.SymbolName(), &Entry::symbolName);
    return found == entries.rend() ? nullptr : &*found;
  }

 private:
  Ref<IAnticipationController> anticipationController;
  std::string patternId;
  bool animateOnStop = false;
};

/// Plays clips that the symbol's `ClipPlayer` has.
class AnticipationSmartAnimation : public AnticipationSmartAnimationBase, public IChecked {
 public:
  struct SmartAnimationClip {
    static void Describe(Description<SmartAnimationClip>& d);

    std::string symbolName;
    std::vector<AssetRef<Clip>> animationClips;
  };

  static void Describe(Description<AnticipationSmartAnimation>& d);

  void Check(const Report& report) override;

 protected:
  void PlaySymbolAnimation(const AnticipationStatus& status, Symbol& symbol) override;

  std::vector<SmartAnimationClip> smartAnimations;
};

/// Plays sequences of the symbol's `SpriteSequencePlayer`.
class AnticipationSmartSpriteSequence : public AnticipationSmartAnimationBase {
 public:
  struct SmartSpriteSequence {
    static void Describe(Description<SmartSpriteSequence>& d);

    std::string symbolName;
    std::vector<std::string> sequenceNames;
  };

  static void Describe(Description<AnticipationSmartSpriteSequence>& d);

 protected:
  void PlaySymbolAnimation(const AnticipationStatus& status, Symbol& symbol) override;

  std::vector<SmartSpriteSequence> smartAnimations;
};

}  // namespace Pelzo::Games
