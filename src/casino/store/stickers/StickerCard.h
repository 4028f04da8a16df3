#pragma once

#include "casino/store/stickers/StickerCardCountdown.h"
#include "runtime/animation/Animator.h"
#include "toolkit/text/PatternText.h"

namespace Pelzo::Casino {

/// The strip in the coin store that shows the player's stickers, their prize and the time that is left. A `Tooltip`
/// beside it explains the rules.
class StickerCard : public Component {
 public:
  static void Describe(Description<StickerCard>& d);

  Event<> TimeExpired;

  /// The animator's "State_1" is the empty card, and "State_5" the one that lacks only its last sticker.
  void SetStickerCount(int count);
  void SetCoinsAmount(std::int64_t coins) { CoinAmountField.SetCoins(coins); }
  void StartCountdown(std::int64_t endTime) { CountdownClock->CountDownTo(endTime); }
  void StopCountdown() { CountdownClock->StopCountdown(); }

 protected:
  void EnableStep() override;

 private:
  void PlayState();

  Ref<Animator> StickerCardAnimator;
  PatternText CoinAmountField;
  Ref<StickerCardCountdown> CountdownClock;
  int stickerCount = 0;
};

}  // namespace Pelzo::Casino
