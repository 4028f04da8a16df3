#include "runtime/core/RoutineHandle.h"

#include "runtime/core/RoutineState.h"

namespace Pelzo {

bool RoutineHandle::IsRunning() const { return state && !state->ended; }

void RoutineHandle::Stop() const {
  // Freeing the routine's locals may drop this very handle.
  if (const auto stopped = state) stopped->End();
}

}  // namespace Pelzo
