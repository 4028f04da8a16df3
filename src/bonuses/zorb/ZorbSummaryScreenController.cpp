#include "bonuses/zorb/ZorbSummaryScreenController.h"

namespace Pelzo::Games {

PELZO_REGISTER(ZorbSummaryScreenController);

void ZorbSummaryScreenController::Describe(Description<ZorbSummaryScreenController>& d) {
  using Self = ZorbSummaryScreenController;
  d.Field("presentationDelayElement", &Self::presentationDelay)
      .Field("wheelWinText", &Self::wheelWinText)
      .Field("lineBetText", &Self::lineBetText)
      .Field("totalWinText", &Self::totalWinText)
      .Field("zorbParametersForwarder", &Self::zorbParametersForwarder)
      .Field("betInfoForwarder", &Self::betInfoForwarder);
}

void ZorbSummaryScreenController::Perform() {
  const IZorbParameters parameters = zorbParametersForwarder ? zorbParametersForwarder->Latest() : IZorbParameters();
  const std::int64_t lineBet = betInfoForwarder ? betInfoForwarder->CurrentBetInfo().CreditsPerLine : 0;
  Write(wheelWinText, Casino::CoinUtils::ConvertNumberToCoinString(parameters.WinInLineBets(lineBet)) + "X");
  WriteCoins(lineBetText, lineBet);
  WriteCoins(totalWinText, parameters.TotalBonusWin);
  FinishWith(presentationDelay);
}

}  // namespace Pelzo::Games
