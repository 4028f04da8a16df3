#include "casino/hud/topbar/CoinBalanceOverlay.h"

#include "runtime/Runtime.h"

#include <utility>

namespace Pelzo::Casino {

PELZO_REGISTER(CoinBalanceOverlay);

void CoinBalanceOverlay::Describe(Description<CoinBalanceOverlay>& d) {
  d.Base<ReversableAnimatedComponent>()
      .Field("coinBalance", &CoinBalanceOverlay::coinBalance, Required)
      .Field("TallyDuration", &CoinBalanceOverlay::TallyDuration);
}

void CoinBalanceOverlay::SetBalance(std::int64_t balance, bool animate, bool playSounds, bool showOverlay) {
  if (std::exchange(currentBalance, balance) == balance) return;
  // Under a bar that is switched off nothing counts, so nothing would hide the overlay again.
  const bool shows = showOverlay && Owner().Parent()->IsActiveInHierarchy();
  if (shows) {
    Show();
    coinBalance->TallyDuration = TallyDuration;
  } else {
    // Its total would stand over the bar, which still counts.
    Owner().SetActive(false);
  }
  coinBalance->SetBalance(balance, shows && animate, shows && playSounds);
}

void CoinBalanceOverlay::StartFrom(std::int64_t shown) {
  if (HiddenOrHiding()) coinBalance->SetBalance(shown, false, false);
}

void CoinBalanceOverlay::WakeStep() {
  coinBalance->BalanceSetEvent += {this, &CoinBalanceOverlay::Hide};
  ReversableAnimatedComponent::WakeStep();
}

}  // namespace Pelzo::Casino
