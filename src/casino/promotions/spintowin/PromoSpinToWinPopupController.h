#pragma once

#include "casino/lobby/ViewRoles.h"
#include "model/events/PromoEvents.h"
#include "toolkit/popups/EventPopupHost.h"

namespace Pelzo::Casino {

/// The host of spin-to-win's popups. It also reports the two ends of the promotion that only they find out.
class PromoSpinToWinPopupController : public EventPopupHost, public IPromotionHost, public IPlayerKeeper {
 public:
  PromoSpinToWinPopupController() : EventPopupHost("promo spin to win popup") {}

  /// A prize that is not repeatable has been won, and the widget has finished cheering for it.
  Event<> CompleteEvent;
  /// The progress popup's clock ran out. The host does not report hidden then: the listener shows it again.
  Event<> TimeExpiredEvent;

  void SetData(const IEventData& data) override;
  /// The last progress popup, with the model's counts.
  void CreateInfoPopup() override;
  void ForgetPlayer() override;

 private:
  void SubComponentHiddenHandler() override;
  Routine EndSpinToWin();

  std::optional<TriggerPromoSpinToWinProgressPopupEvent> progress;
  RoutineHandle endRoutine;
};

}  // namespace Pelzo::Casino
