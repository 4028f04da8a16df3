#pragma once

#include "engine/slot/reels/Symbol.h"
#include "runtime/animation/ClipPlayer.h"

namespace Pelzo::Games {

/// A symbol that has a part to play while its reel is held.
class RespinSymbol : public Symbol {
 public:
  static void Describe(Description<RespinSymbol>& d) {
    d.Base<Symbol>().Field("respinAnimationComponent", &RespinSymbol::respinAnimationComponent);
  }

  ClipPlayer* RespinAnimationComponent() const { return respinAnimationComponent.Get(); }
  /// It plays the clips that move the symbol into place, and back.
  ClipPlayer* DefaultAnimationComponent() const { return Owner().Find<ClipPlayer>(); }

 private:
  Ref<ClipPlayer> respinAnimationComponent;
};

}  // namespace Pelzo::Games
