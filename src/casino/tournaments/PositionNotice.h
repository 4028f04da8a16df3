#pragma once

#include "runtime/animation/Animator.h"

namespace Pelzo::Casino {

/// Tells the player for some seconds that their place pays.
class PositionNotice : public Component {
 public:
  static void Describe(Description<PositionNotice>& d);

  void Show();
  /// Does nothing unless it is up.
  void Hide();
  /// Takes it away at once.
  void Reset();
  /// When the pause ends, its seconds begin anew.
  void Pause(bool paused);

 private:
  /// With the states "Show" and "Hide", on an object below this one.
  Ref<Animator> positionNotification;
  float positionNotificationAutoClose = 4.5f;
  bool isUp = false;
  RoutineHandle autoHide;
};

}  // namespace Pelzo::Casino
