#include "casino/tournaments/PositionNotice.h"

#include "runtime/core/Object.h"

namespace Pelzo::Casino {

PELZO_REGISTER(PositionNotice);

void PositionNotice::Describe(Description<PositionNotice>& d) {
  d.Field("positionNotification", &PositionNotice::positionNotification, Required)
      .Field("positionNotificationAutoClose", &PositionNotice::positionNotificationAutoClose);
}

void PositionNotice::Show() {
  isUp = true;
  positionNotification->Owner().SetActive(true);
  positionNotification->Play("Show");
  Pause(false);
}

void PositionNotice::Hide() {
  autoHide.Stop();
  if (std::exchange(isUp, false)) positionNotification->Play("Hide");
}

void PositionNotice::Reset() {
  autoHide.Stop();
  isUp = false;
  positionNotification->Owner().SetActive(false);
}

void PositionNotice::Pause(bool paused) {
  autoHide.Stop();
  if (paused || !isUp || !Owner().IsActiveInHierarchy()) return;
  autoHide = After(positionNotificationAutoClose, {this, &PositionNotice::Hide});
}

}  // namespace Pelzo::Casino
