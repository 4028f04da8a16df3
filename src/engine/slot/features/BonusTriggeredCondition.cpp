#include "engine/slot/features/BonusTriggeredCondition.h"

#include "engine/slot/game/TransitionController.h"

namespace Pelzo::Games {

PELZO_REGISTER(BonusTriggeredCondition);

void BonusTriggeredCondition::Describe(Description<BonusTriggeredCondition>& d) {
  d.Field("dataForwarder", &BonusTriggeredCondition::dataForwarder)
      .Field("nextSceneName", &BonusTriggeredCondition::nextSceneName)
      .Field("currentLocationName", &BonusTriggeredCondition::currentLocationName)
      .Field("nextLocationPathName", &BonusTriggeredCondition::nextLocationPathName);
}

void BonusTriggeredCondition::WakeStep() {
  if (dataForwarder) dataForwarder->onDataReceived += {this, &BonusTriggeredCondition::DataHandler};
}

void BonusTriggeredCondition::DataHandler(const ForwarderData& data) {
  data.FetchData(nextLocationPathName, nextLocation);
  const bool counts = nextSceneName.empty() || std::ranges::count(nextSceneName, nextLocation) > 0;
  // The machine's info comes before any spin, and names no scene.
  SetPasses(!nextLocation.empty() && nextLocation != currentLocationName && counts);
}

bool BonusTriggeredCondition::Passes() const {
  if (!passes || !nextSceneName.empty()) return passes;
  // The game passes over a scene that it lacks, and a refused or broken reply leaves what the last one told.
  const auto* scenes = App().GetWorld().FindFirst<TransitionController>();
  if (!scenes || !scenes->CurrentScene()) return true;
  return scenes->SceneChangePending() || scenes->CurrentSceneName() == nextLocation;
}

}  // namespace Pelzo::Games
