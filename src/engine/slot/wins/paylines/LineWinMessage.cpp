#include "engine/slot/wins/paylines/LineWinMessage.h"

namespace Pelzo::Games {

PELZO_REGISTER(LineWinMessage);

void LineWinMessage::Describe(Description<LineWinMessage>& d) {
  d.Field("winCycleController", &LineWinMessage::winCycleController, Required)
      .Field("paylineContainer", &LineWinMessage::paylineContainer, Required)
      .Field("plate", &LineWinMessage::plate, Required)
      .Field("label", &LineWinMessage::label, Required);
}

void LineWinMessage::WakeStep() {
  winCycleController->WinDisplayed += {this, &LineWinMessage::Show};
  paylineContainer->PaylineHidden += {this, [this] { plate->SetActive(false); }};
}

void LineWinMessage::Show(const std::string& message, int) {
  // A win whose line is not shown would never take its message away.
  const auto isShown = [](const Ref<Payline>& line) { return line && line->Displaying(); };
  if (std::ranges::none_of(paylineContainer->paylines, isShown)) return;
  label->SetText(message);
  plate->SetActive(true);
}

}  // namespace Pelzo::Games
