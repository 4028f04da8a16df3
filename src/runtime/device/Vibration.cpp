#include "runtime/device/Vibration.h"

#include <SDL.h>

#include "runtime/device/Device.h"

namespace Pelzo {

void Vibration::Vibrate() {
  constexpr Uint32 Milliseconds = 250;
  VibratedEvent();
  if (!Device::SupportsVibration()) return;
  if (!SDL_WasInit(SDL_INIT_HAPTIC) && SDL_InitSubSystem(SDL_INIT_HAPTIC) != 0) return;
  // Closing the motor would cut the vibration short. Opening it again gives the same one, and it closes with SDL.
  SDL_Haptic* motor = SDL_HapticOpen(0);
  if (motor && SDL_HapticRumbleInit(motor) == 0) SDL_HapticRumblePlay(motor, 1, Milliseconds);
}

}  // namespace Pelzo
