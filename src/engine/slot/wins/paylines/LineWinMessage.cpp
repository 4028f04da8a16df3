#include "engine/slot/wins/paylines/LineWinMessage.h"

#include "integration/ICabinetManager.h"
#include "runtime/core/Singleton.h"
#include "runtime/core/UiRect.h"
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
      .Field("inset", &LineWinMessage::inset);
}

void LineWinMessage::WakeStep() {
  winCycleController->WinDisplayed += {this, &LineWinMessage::Show};
  paylineContainer->PaylineHidden += {this, [this] { plate->SetActive(false); }};

  restingHeight = plate->GetTransform().position.y;
  ICabinetManager& cabinet = Instance<ICabinetManager>();
  cabinet.WinRollupStartedEvent += {this, [this](float) { Rise(inset); }};
  cabinet.WinRollupCompleteEvent += {this, [this](bool) { Rise(0); }};
}

void LineWinMessage::Show(const std::string& message, int) {
  // A win whose line is not shown would never take its message away.
  const auto isShown = [](const Ref<Payline>& line) { return line && line->Displaying(); };
  const auto shown = std::ranges::find_if(paylineContainer->paylines, isShown);
  if (shown == paylineContainer->paylines.end()) return;
  atHead = WinsUnderPlate(**shown, Foot);
  headInset = WinsUnderPlate(**shown, Head) ? 0 : inset;
  Rise(rise);
  label->SetText(WithGroupedPay(message));
  plate->SetActive(true);
}

bool LineWinMessage::WinsUnderPlate(const Payline& line, float row) const {
  const UiRect* window = paylineContainer->Owner().GetRect();
  if (!window) return false;
  const Vec2 cell = window->Size() / Vec2(line.winBoxes.size(), paylineContainer->reelHeight);
  const float reach = (Ref(plate->GetRect())->Size().x + cell.x) / 2;
  return std::ranges::any_of(line.winBoxes, [&](const Ref<LineRenderer>& box) {
    if (!box || !box->Owner().IsActive()) return false;
    const Vec3& center = box->GetTransform().position;
    return std::abs(center.x) < reach && center.y * row > window->Size().y / 2 - cell.y;
  });
}

void LineWinMessage::Rise(float height) {
  rise = height;
  plate->GetTransform().position.y =
      atHead ? paylineContainer->Owner().GetRect()->Size().y - restingHeight - headInset : restingHeight + rise;
}

}  // namespace Pelzo::Games
