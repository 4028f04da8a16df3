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

/// The plate's places, best first. A line wins from the left, so it leaves the right free more often.
constexpr Vec2 Places[] = {{0, -1}, {0, 1}, {1, -1}, {-1, -1}, {1, 1}, {-1, 1}};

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
  const auto* free = std::ranges::find_if(Places, [&](const Vec2& candidate) { return !Covers(**shown, candidate); });
  // A line that wins above and below all along leaves no room. There the plate covers least at the very head.
  const bool fits = free != std::end(Places);
  place = fits ? *free : Vec2{0, 1};
  headInset = fits ? inset : 0;
  Rise(rise);
  label->SetText(WithGroupedPay(message));
  plate->SetActive(true);
}

bool LineWinMessage::Covers(const Payline& line, const Vec2& candidate) const {
  const Vec2 window = WindowSize();
  const float width = PlateWidth();
  const Vec2 cell = window / Vec2(line.winBoxes.size(), paylineContainer->reelHeight);
  return std::ranges::any_of(line.winBoxes, [&](const Ref<LineRenderer>& box) {
    if (!box || !box->Owner().IsActive()) return false;
    const Vec3& center = box->GetTransform().position;
    return std::abs(center.x - Aside(candidate)) < (width + cell.x) / 2 &&
           center.y * candidate.y > window.y / 2 - cell.y;
  });
}

float LineWinMessage::Aside(const Vec2& candidate) const { return candidate.x * (WindowSize().x - PlateWidth()) / 2; }

Vec2 LineWinMessage::WindowSize() const { return Ref(paylineContainer->Owner().GetRect())->Size(); }

float LineWinMessage::PlateWidth() const { return Ref(plate->GetRect())->Size().x; }

void LineWinMessage::Rise(float height) {
  rise = height;
  Vec3& position = plate->GetTransform().position;
  position.x = Aside(place);
  position.y = place.y > 0 ? WindowSize().y - restingHeight - headInset : restingHeight + rise;
}

}  // namespace Pelzo::Games
