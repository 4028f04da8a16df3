#pragma once

#include "runtime/core/Singleton.h"

namespace Pelzo {

/// The device's vibration motor.
class Vibration : public Singleton<Vibration> {
 public:
  /// Raised for each vibration, also on a device that has no motor.
  Event<> VibratedEvent;

  /// One short vibration.
  void Vibrate();
};

}  // namespace Pelzo
