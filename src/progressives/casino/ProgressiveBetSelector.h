#pragma once

#include "runtime/text/ITextSink.h"
#include "toolkit/buttons/ImageButton.h"

namespace Pelzo::Casino {

/// One of the bets that the jackpot's popup offers.
class ProgressiveBetSelector : public AnalyticButton {
 public:
  static void Describe(Description<ProgressiveBetSelector>& d);

  int BetIndex = 0;

  void SetBetIndexData(int index, std::int64_t betValue);

 protected:
  void EnableStep() override;

 private:
  Ref<ITextSink> betAmountText;
  std::string originalBetAmountText = "%DT%";
  /// A click on it counts as one on the selector.
  Ref<ImageButton> buttonBackground;
};

}  // namespace Pelzo::Casino
