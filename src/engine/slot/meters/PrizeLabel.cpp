#include "engine/slot/meters/PrizeLabel.h"

#include <charconv>

#include "integration/ICabinetManager.h"
#include "runtime/text/NumberFormat.h"

namespace Pelzo::Games {

PELZO_REGISTER(PrizeLabel);

void PrizeLabel::Describe(Description<PrizeLabel>& d) {
  d.Base<Label>().Field("inTotalBets", &PrizeLabel::inTotalBets);
}

void PrizeLabel::SetText(std::string_view text) {
  prize = text;
  std::int64_t bets = 0;
  if (std::from_chars(prize.data(), prize.data() + prize.size(), bets).ec != std::errc()) return Label::SetText(prize);
  const DashConfiguration dash = Instance<ICabinetManager>().GetCurrentDashConfiguration();
  Label::SetText(FormatNumber(bets * (inTotalBets ? dash.TotalWager : dash.WagerPerLine), "n0"));
}

void PrizeLabel::WakeStep() {
  // Content writes the base's field.
  if (prize.empty()) prize = Label::Text();
}

}  // namespace Pelzo::Games
