#include "engine/slot/wins/paylines/LineWinMessage.h"

#include "integration/ICabinetManager.h"
#include "runtime/core/Singleton.h"
#include "runtime/text/NumberFormat.h"

namespace Pelzo::Games {
namespace {

/// The win cycle tells the pay in bare digits, and a player reads coins in groups.
std::string WithGroupedPay(std::string message) {
  constexpr std::string_view Lead = " PAYS ";
  const std::size_t lead = message.find(Lead);
  if (lead == std::string::npos) return message;
  const std::size_t begin = lead + Lead.size();
  const std::string digits = message.substr(begin, message.find_first_not_of("0123456789", begin) - begin);
  return digits.empty() ? message : message.replace(begin, digits.size(), FormatDecimal(digits, "n0"));
}

}  // namespace

PELZO_REGISTER(LineWinMessage);

void LineWinMessage::Describe(Description<LineWinMessage>& d) {
  d.Field("winCycleController", &LineWinMessage::winCycleController, Required)
      .Field("paylineContainer", &LineWinMessage::paylineContainer, Required)
      .Field("plate", &LineWinMessage::plate, Required)
      .Field("label", &LineWinMessage::label, Required)
      .Field("rollupRise", &LineWinMessage::rollupRise);
}

void LineWinMessage::WakeStep() {
  winCycleController->WinDisplayed += {this, &LineWinMessage::Show};
  paylineContainer->PaylineHidden += {this, [this] { plate->SetActive(false); }};

  restingHeight = plate->GetTransform().position.y;
  ICabinetManager& cabinet = Instance<ICabinetManager>();
  cabinet.WinRollupStartedEvent += {this, [this](float) { Rise(rollupRise); }};
  cabinet.WinRollupCompleteEvent += {this, [this](bool) { Rise(0); }};
}

void LineWinMessage::Show(const std::string& message, int) {
  // A win whose line is not shown would never take its message away.
  const auto isShown = [](const Ref<Payline>& line) { return line && line->Displaying(); };
  if (std::ranges::none_of(paylineContainer->paylines, isShown)) return;
  label->SetText(WithGroupedPay(message));
  plate->SetActive(true);
}

}  // namespace Pelzo::Games
