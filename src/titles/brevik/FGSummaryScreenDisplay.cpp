#include "titles/brevik/FGSummaryScreenDisplay.h"

namespace Pelzo::Games {

PELZO_REGISTER(FGSummaryScreenDisplay);
PELZO_REGISTER(FreeGamesRollupMeter);

void FGSummaryScreenDisplay::Describe(Description<FGSummaryScreenDisplay>& d) {
  d.Field("meter", &FGSummaryScreenDisplay::meter, Required)
      .Field("dataForwarder", &FGSummaryScreenDisplay::dataForwarder, Required)
      .Field("winNames", &FGSummaryScreenDisplay::winNames);
}

void FGSummaryScreenDisplay::WakeStep() {
  dataForwarder->onDataReceived += {this, &FGSummaryScreenDisplay::OnDataReceived};
}

void FGSummaryScreenDisplay::OnDataReceived(const ForwarderData& data) {
  // Fractions count until the sum is made. The limit keeps it within what a meter holds.
  double sum = 0;
  for (const std::string& name : winNames) sum += data.ValueOr<double>(name, data.Coins(name).value_or(0));
  meter->ChangeValue(static_cast<std::int64_t>(std::clamp(sum, -9e18, 9e18)));
}

}  // namespace Pelzo::Games
