/*
 * Works out two pointer counts from each set of data, writes them as texts and sets the condition
 * from the second.
 */
#include "titles/pindlevast/points/SummaryTextHelper.h"

#include "bonuses/shared/Labels.h"
#include "titles/pindlevast/points/PindleFreeGamesData.h"

namespace Pelzo::Games {

PELZO_REGISTER(SummaryTextHelper);

void SummaryTextHelper::Describe(Description<SummaryTextHelper>& d) {
  d.Field("dataForwarder", &SummaryTextHelper::dataForwarder, Required)
      .Field("triggerPointers", &SummaryTextHelper::triggerPointers)
      .Field("pointersFromFreeGames", &SummaryTextHelper::pointersFromFreeGames);
}

void SummaryTextHelper::WakeStep() {
  dataForwarder->onDataReceived += {this, &SummaryTextHelper::DataForwarder_onDataReceived};
}

void SummaryTextHelper::DataForwarder_onDataReceived(const ForwarderData& data) {
  // A fresh object for each call, so no earlier round can show through.
  WheelCounts counts;
  counts.Read(data);
  Write(triggerPointers, std::to_string(counts.PointersFromTrigger()));
  // After three symbols, 9 points give 1 from the trigger and 9 / 4 = 2 filled, so it passes.
  const int filled = counts.PointersFrom(counts.points);
  Write(pointersFromFreeGames, std::to_string(filled));
  SetPasses(filled > 0);
}

}  // namespace Pelzo::Games
