#pragma once

#include "engine/slot/anticipation/AnticipationSmartAnimation.h"
#include "engine/slot/game/ReelController.h"

namespace Pelzo::Games {

/// For a symbol that comes in stacks on the first reel: its first hit moves the whole stack.
class SorrelAnticipationSmartAnimation : public AnticipationSmartAnimation {
 public:
  static void Describe(Description<SorrelAnticipationSmartAnimation>& d);

 protected:
  void PlaySymbolAnimation(const AnticipationStatus& status, Symbol& symbol) override;

 private:
  Ref<ReelController> reelController;
};

}  // namespace Pelzo::Games
