#include "engine/slot/features/DelayedUpdateFeatureState.h"

namespace Pelzo::Games {

PELZO_REGISTER(DelayedUpdateFeatureState);

void DelayedUpdateFeatureState::Describe(Description<DelayedUpdateFeatureState>& d) {
  d.Field("featureName", &DelayedUpdateFeatureState::featureName).Field("state", &DelayedUpdateFeatureState::state);
}

}  // namespace Pelzo::Games
