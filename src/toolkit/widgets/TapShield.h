#pragma once

#include "runtime/core/Component.h"

namespace Pelzo {

/// An unseen sheet over the popups, on an object that is off and catches the pointer wherever it is. Hasty players tap
/// a button three times or more, and must not answer what turns up in its place.
class TapShield : public Component {
 public:
  /// Takes all taps for half a second, and while the same spot is tapped again and again. Who never stops gets through
  /// too, and a tap elsewhere, as on Spin, delays nothing.
  void Raise();

 private:
  Routine LowerOnceCalm();

  RoutineHandle lowering;
};

}  // namespace Pelzo
