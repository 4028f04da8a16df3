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
  // The machine's info comes before any spin, and names no scene.
  SetPasses(!nextLocation.empty() && nextLocation != currentLocationName && CountsAsBonus());
}

bool BonusTriggeredCondition::CountsAsBonus() const {
  if (!nextSceneName.empty()) return std::ranges::count(nextSceneName, nextLocation) > 0;
  // The game hears a reply first, and passes over a scene that it lacks.
  const auto* scenes = App().GetWorld().FindFirst<TransitionController>();
  const bool stays = scenes && scenes->CurrentScene() && !scenes->SceneChangePending();
  return !stays || scenes->CurrentSceneName() == nextLocation;
}

}  // namespace Pelzo::Games
