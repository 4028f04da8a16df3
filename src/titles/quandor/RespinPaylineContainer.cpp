#include "titles/quandor/RespinPaylineContainer.h"

namespace Pelzo::Games {

PELZO_REGISTER(RespinPaylineContainer);

void RespinPaylineContainer::Describe(Description<RespinPaylineContainer>& d) {
  d.Base<PaylineContainer>()
      .Field("respinPaylineContainer", &RespinPaylineContainer::respinPaylineContainer, Required)
      .Field("respinController", &RespinPaylineContainer::respinController, Required);
}

PaylineContainer* RespinPaylineContainer::RespinLines() const {
  return respinController->CheckForIsPlaying() ? respinPaylineContainer.Get() : nullptr;
}

bool RespinPaylineContainer::ShowPayline(int paylineNumber, const std::vector<SymbolLocation>& winIndexes) {
  if (PaylineContainer* lines = RespinLines()) return lines->ShowPayline(paylineNumber, winIndexes);
  return PaylineContainer::ShowPayline(paylineNumber, winIndexes);
}

bool RespinPaylineContainer::HidePayline(int paylineNumber) {
  return RespinLines() ? RespinLines()->HidePayline(paylineNumber) : PaylineContainer::HidePayline(paylineNumber);
}

bool RespinPaylineContainer::ShowAllPaylines() {
  return RespinLines() ? RespinLines()->ShowAllPaylines() : PaylineContainer::ShowAllPaylines();
}

bool RespinPaylineContainer::HideAllPaylines(bool hideAllWinBoxes) {
  return RespinLines() ? RespinLines()->HideAllPaylines(true) : PaylineContainer::HideAllPaylines(hideAllWinBoxes);
}

Color RespinPaylineContainer::GetPaylineColor(int paylineNumber) const {
  return RespinLines() ? RespinLines()->GetPaylineColor(paylineNumber)
                       : PaylineContainer::GetPaylineColor(paylineNumber);
}

}  // namespace Pelzo::Games
