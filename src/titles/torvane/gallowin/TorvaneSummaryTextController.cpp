#include "bonuses/shared/Labels.h"
#include "titles/torvane/gallowin/TorvaneDataForwarder.h"

namespace Pelzo::Games {

/// Writes the summary's amounts as soon as the chase's reply has come.
class TorvaneSummaryTextController : public Component {
 public:
  static void Describe(Description<TorvaneSummaryTextController>& d) {
    using Self = TorvaneSummaryTextController;
    d.Field("dataForwarder", &Self::dataForwarder, Required)
        .Field("bonusAwardAmount", &Self::bonusAwardAmount)
        .Field("progressiveAwardAmount", &Self::progressiveAwardAmount)
        .Field("lineBetAmount", &Self::lineBetAmount)
        .Field("totalWinAmount", &Self::totalWinAmount);
  }

 private:
  void WakeStep() override { dataForwarder->DataReceived += {this, &TorvaneSummaryTextController::UpdateTextValues}; }

  void UpdateTextValues(const GallowinParameters& bonus) {
    Write(bonusAwardAmount, Casino::CoinUtils::ConvertNumberToCoinString(bonus.PrizeValue) + "X");
    WriteCoins(progressiveAwardAmount, bonus.PrizeValue);
    WriteCoins(lineBetAmount, bonus.BetMultiplier);
    WriteCoins(totalWinAmount, bonus.TotalBonusWin);
  }

  Ref<TorvaneDataForwarder> dataForwarder;
  Ref<ITextSink> bonusAwardAmount;
  Ref<ITextSink> progressiveAwardAmount;
  Ref<ITextSink> lineBetAmount;
  Ref<ITextSink> totalWinAmount;
};

PELZO_REGISTER(TorvaneSummaryTextController);

}  // namespace Pelzo::Games
