/*
 * Vibrates the device when the step acts, provided that the master volume is above 0.
 */
#include "engine/flow/audio/DelayedVibrate.h"

#include "runtime/device/Vibration.h"
#include "toolkit/audio/AudioManager.h"

namespace Pelzo::Games {

PELZO_REGISTER(DelayedVibrate);

void DelayedVibrate::Act() {
  if (AudioManager::GetMasterVolume() > 0) Vibration::Instance().Vibrate();
}

}  // namespace Pelzo::Games
