/*
 * Turns a prize into coins at the current bet and writes it through the base label. The text as
 * given is kept, so each bet change can work it out afresh.
 */
#include "engine/slot/meters/PrizeLabel.h"

#include <charconv>

#include "integration/ICabinetManager.h"
#include "runtime/core/Singleton.h"
#include "runtime/text/NumberFormat.h"

namespace Pelzo::Games {

PELZO_REGISTER(PrizeLabel);

void PrizeLabel::Describe(Description<PrizeLabel>& d) {
  d.Base<Label>().Field("unit", &PrizeLabel::unit).Field("pattern", &PrizeLabel::pattern);
}

void PrizeLabel::SetText(std::string_view text) {
  // Rewrite passes a copy, as text must not point into prize here.
  prize = text;
  std::int64_t number = 0;
  // Reads leading digits only: "25x" at 5 coins a line gives 125, while "x25" stays as it is.
  const auto read = std::from_chars(prize.data(), prize.data() + prize.size(), number);
  Label::SetText(read.ec == std::errc() ? FillPattern(pattern, FormatNumber(number * CoinsPerUnit(), "n0")) : prize);
}

void PrizeLabel::WakeStep() {
  // Content writes the base's field.
  if (prize.empty()) prize = Label::Text();
}

void PrizeLabel::EnableStep() {
  Rewrite();
  whileEnabled.Add(Instance<ICabinetManager>().BetIndexChangedEvent, {this, [this](int, bool) { Rewrite(); }});
}

std::int64_t PrizeLabel::CoinsPerUnit() const {
  if (unit == PrizeUnit::Coin) return 1;
  const DashConfiguration dash = Instance<ICabinetManager>().GetCurrentDashConfiguration();
  return unit == PrizeUnit::LineBet ? dash.WagerPerLine : dash.TotalWager;
}

}  // namespace Pelzo::Games
