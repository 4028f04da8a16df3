#pragma once

#include "engine/flow/animation/Playable.h"
#include "engine/slot/reels/Symbol.h"

namespace Pelzo::Games {

/// A symbol that moves in a way of its own while its reel is nudged.
class INudgeSymbol {
 public:
  virtual ~INudgeSymbol() = default;

  /// From its start. Gives its length, which is 0 without a clip.
  virtual float PlayNudgeAnimation() = 0;
  /// Shows the clip's last frame.
  virtual void SlamNudge() = 0;
};

/// The clip of such a symbol, as a field of whatever class the symbol has.
class NudgeSymbolContainer : public INudgeSymbol {
 public:
  static void Describe(Description<NudgeSymbolContainer>& d);

  float PlayNudgeAnimation() override;
  void SlamNudge() override { NudgeClip().PoseLastFrame(); }

 private:
  Playable NudgeClip() const { return Playable::Adding(animationComponent.Get(), nudgeAnimation); }

  AssetRef<Clip> nudgeAnimation;
  Ref<ClipPlayer> animationComponent;
};

class NudgeSymbol : public Symbol, public INudgeSymbol {
 public:
  static void Describe(Description<NudgeSymbol>& d) {
    d.Base<Symbol>().Field("nudgeSymbol", &NudgeSymbol::nudgeSymbol);
  }

  float PlayNudgeAnimation() override { return nudgeSymbol.PlayNudgeAnimation(); }
  void SlamNudge() override { nudgeSymbol.SlamNudge(); }

 private:
  NudgeSymbolContainer nudgeSymbol;
};

}  // namespace Pelzo::Games
