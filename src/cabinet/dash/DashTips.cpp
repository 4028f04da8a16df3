#include "cabinet/dash/DashTips.h"

#include "model/CoinUtils.h"

namespace Pelzo {

using Casino::CoinUtils::ConvertNumberToCoinString;

PELZO_REGISTER(MaxBetTooltip);
PELZO_REGISTER(NextBetUnlockTooltip);
PELZO_REGISTER(JackpotToast);
PELZO_REGISTER(JackpotMinimumBetToast);

void DashTooltip::Describe(Description<DashTooltip>& d) {
  d.Base<SelfClosingAnimatedComponent>()
      .Field("descriptionLabel", &DashTooltip::descriptionLabel, Required)
      .Field("coinAmountLabel", &DashTooltip::coinAmountLabel, Required);
}

void MaxBetTooltip::Describe(Description<MaxBetTooltip>& d) {
  d.Base<DashTooltip>().Field("initialBetAmountText", &MaxBetTooltip::initialBetAmountText, Required);
}

void MaxBetTooltip::SetMaxBet(std::int64_t bet) {
  coinAmountLabel->SetText(FillPattern(initialBetAmountText, ConvertNumberToCoinString(bet)));
}

void NextBetUnlockTooltip::Describe(Description<NextBetUnlockTooltip>& d) {
  d.Base<DashTooltip>().Field("initialNextBetUnlockText", &NextBetUnlockTooltip::initialNextBetUnlockText, Required);
}

void NextBetUnlockTooltip::SetNextBetUnlock(int level, std::int64_t bet) {
  coinAmountLabel->SetText(FillPattern(initialNextBetUnlockText,
                                       {{"%DT1%", ConvertNumberToCoinString(bet)}, {"%DT2%", std::to_string(level)}}));
}

void JackpotToast::Describe(Description<JackpotToast>& d) {
  d.Base<ReversableAnimatedComponent>().Field("descriptionLabel", &JackpotToast::descriptionLabel, Required);
}

void JackpotMinimumBetToast::Describe(Description<JackpotMinimumBetToast>& d) {
  d.Base<JackpotToast>()
      .Field("coinAmountLabel", &JackpotMinimumBetToast::coinAmountLabel, Required)
      .Field("originalCoinAmountText", &JackpotMinimumBetToast::originalCoinAmountText, Required);
}

void JackpotMinimumBetToast::SetMinimumBet(std::int64_t minimumBet) {
  coinAmountLabel->SetText(FillPattern(originalCoinAmountText, ConvertNumberToCoinString(minimumBet)));
}

}  // namespace Pelzo
