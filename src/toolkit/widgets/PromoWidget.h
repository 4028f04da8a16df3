#pragma once

#include "toolkit/widgets/CasinoWidget.h"

namespace Pelzo {

/// The side widget of a running promotion. All of it is a button.
class PromoWidget : public CasinoWidget, public IClickTarget {
 public:
  /// Raised before the click analytic goes out.
  Event<PromoWidget&> ClickEvent;
  Event<> PromoExpiredEvent;

  /// The promotion's asset that it was made from. Its owner sets it.
  std::string AssetId;

  /// Whether it answers clicks.
  bool EnabledState() const { return enabledState; }
  virtual void Enable() { enabledState = true; }
  virtual void Disable() { enabledState = false; }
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

 private:
  bool enabledState = true;
};

}  // namespace Pelzo
