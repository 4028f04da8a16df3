#include "toolkit/widgets/CoinBalance.h"

#include "model/CoinUtils.h"
#include "runtime/core/Object.h"

namespace Pelzo {

namespace CoinUtils = Casino::CoinUtils;

PELZO_REGISTER(CoinBalance);

void CoinBalance::Describe(Description<CoinBalance>& d) {
  d.Field("balanceText", &CoinBalance::balanceText, Required)
      .Field("TallyDuration", &CoinBalance::TallyDuration)
      .Field("CoinAnimations", &CoinBalance::CoinAnimations)
      .Field("TallyAudioLoop", &CoinBalance::TallyAudioLoop)
      .Field("TallyAudioComplete", &CoinBalance::TallyAudioComplete);
}

void CoinBalance::SetBalance(std::int64_t balance, bool animate, bool playSounds) {
  targetBalance = balance;
  withSounds = playSounds;
  balanceAnimation.Stop();
  TallyAudioLoop.StopLoop();

  const std::optional<std::int64_t> shown = ShownBalance();
  if (!animate || !shown || !Owner().IsActiveInHierarchy() || TallyDuration <= 0) return WriteAtOnce(balance);
  if (shown != balance) Count(*shown, balance);
}

void CoinBalance::EnableStep() {
  if (balanceAnimation.IsRunning()) {
    // An owner's enable step comes before this one, and may start a count whose sound is not held yet.
    if (withSounds) TallyAudioLoop.PlayLoop();
  } else if (targetBalance && targetBalance != ShownBalance()) {
    SetBalance(*targetBalance, true, false);
  }
}

std::optional<std::int64_t> CoinBalance::ShownBalance() const {
  return CoinUtils::ConvertCoinStringToNumber(balanceText->Text());
}

void CoinBalance::WriteAtOnce(std::int64_t balance) {
  balanceText->SetText(CoinUtils::ConvertNumberToCoinString(balance));
  if (CoinAnimations) CoinAnimations->Play(DefaultAnimation);
  BalanceSetEvent();
}

void CoinBalance::Count(std::int64_t from, std::int64_t to) {
  const CoinUtils::CoinChange change{from, to, TallyDuration};
  Run(balanceAnimation, IterateCoinChange(balanceText, change, {this, &CoinBalance::SetBalanceCompleteHandler}));
  if (withSounds) TallyAudioLoop.PlayLoop();
  if (CoinAnimations) CoinAnimations->Play(TallyAnimation, 0);
}

void CoinBalance::SetBalanceCompleteHandler() {
  targetBalance.reset();
  TallyAudioLoop.StopLoop();
  if (withSounds) TallyAudioComplete.Play();
  BalanceSetEvent();
}

}  // namespace Pelzo
