#pragma once

#include "toolkit/popups/PopupCTACountdownComponent.h"

namespace Pelzo::Casino {

/// Counts down to the end that its event tells, which is a `TimedPromoEvent` unless a subclass reads another, and hides
/// then.
class TimedPromoPopup : public PopupCTACountdownComponent {
 public:
  TimedPromoPopup();

  void SetData(const IEventData& data) override;
  bool CanBeRendered() const override { return CountdownClock->SecondsLeft() > 0; }

 protected:
  virtual void TimeExpiredHandler() { Hide(); }
};

}  // namespace Pelzo::Casino
