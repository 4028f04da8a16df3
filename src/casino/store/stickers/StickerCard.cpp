#include "casino/store/stickers/StickerCard.h"

#include "runtime/base/Relay.h"

namespace Pelzo::Casino {

PELZO_REGISTER(StickerCard);

void StickerCard::Describe(Description<StickerCard>& d) {
  d.Field("StickerCardAnimator", &StickerCard::StickerCardAnimator, Required)
      .Field("CoinAmountField", &StickerCard::CoinAmountField)
      .Field("CountdownClock", &StickerCard::CountdownClock, Required);
}

void StickerCard::SetStickerCount(int count) {
  stickerCount = std::clamp(count, 0, 4);
  if (IsActiveAndEnabled()) PlayState();
}

// The animator has forgotten its state while the store was closed.
void StickerCard::EnableStep() {
  whileEnabled.Add(CountdownClock->TimeExpiredEvent, Relay(this, TimeExpired));
  PlayState();
}

void StickerCard::PlayState() { StickerCardAnimator->Play("State_" + std::to_string(stickerCount + 1)); }

}  // namespace Pelzo::Casino
