#pragma once

#include "model/items/ItemModels.h"
#include "toolkit/buttons/Pressable.h"
#include "toolkit/buttons/PriceGuard.h"
#include "toolkit/panels/AnimatedComponent.h"

namespace Pelzo::Casino {

/// A short notice that is one button as a whole. By itself it shows the fixed texts of its template.
class ToastBase : public AnimatedComponent, public IClickTarget {
 public:
  static void Describe(Description<ToastBase>& d);

  Event<> ClickEvent;

  /// Fills it in, and again if the model changes while it is up.
  virtual void SetDataModel(const ToastBaseModel&) {}
  /// Whether it has what it needs to be shown.
  virtual bool IsReady() const { return true; }
  /// Tells whether the player has collected as many gifts as they may today.
  virtual void RestrictCollectingGifts(bool /*limitReached*/) {}

  void PointerClicked(const PointerState& pointer) override {
    if (PriceGuard::Allows(pointer)) OnPointerClick();
  }

 protected:
  void EnableStep() override;
  virtual void OnPointerClick();

  Ref<Pressable> CTAButton;
};

}  // namespace Pelzo::Casino
