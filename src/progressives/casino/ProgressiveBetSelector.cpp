#include "progressives/casino/ProgressiveBetSelector.h"

#include "model/CoinUtils.h"
#include "runtime/text/TextPattern.h"

namespace Pelzo::Casino {

PELZO_REGISTER(ProgressiveBetSelector);

void ProgressiveBetSelector::Describe(Description<ProgressiveBetSelector>& d) {
  d.Base<AnalyticButton>()
      .Field("betAmountText", &ProgressiveBetSelector::betAmountText, Required)
      .Field("originalBetAmountText", &ProgressiveBetSelector::originalBetAmountText)
      .Field("buttonBackground", &ProgressiveBetSelector::buttonBackground);
}

void ProgressiveBetSelector::SetBetIndexData(int index, std::int64_t betValue) {
  BetIndex = index;
  SetText(betAmountText, originalBetAmountText, CoinUtils::ConvertNumberToCoinString(betValue));
}

void ProgressiveBetSelector::EnableStep() {
  AnalyticButton::EnableStep();
  if (buttonBackground) whileEnabled.Add(buttonBackground->ClickEvent, {this, &ProgressiveBetSelector::OnInputClick});
}

}  // namespace Pelzo::Casino
