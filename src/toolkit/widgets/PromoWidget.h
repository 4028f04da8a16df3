#pragma once

#include "toolkit/buttons/Clickable.h"
#include "toolkit/widgets/CasinoWidget.h"

namespace Pelzo {

/// The side widget of a running promotion. All of it is a button, which raises a click before it reports it.
class PromoWidget : public CasinoWidget, public Clickable {
 public:
  Event<> PromoExpiredEvent;

  /// The promotion's asset that it was made from. Its owner sets it.
  std::string AssetId;

  void EnableAllInteraction() override;
  void DisableAllInteraction() override;

  /// The one on its own object, or null.
  ClickAnalytic* GetClickAnalytic() const;

 protected:
  /// A subclass may also call it, for a part of the widget that takes clicks of its own.
  virtual void OnPointerClick();
  /// For a subclass whose countdown has run out.
  virtual void DispatchPromoExpiredEvent() { PromoExpiredEvent(); }

  void PointerClicked(const PointerState&) override { OnPointerClick(); }
};

}  // namespace Pelzo
