#pragma once

#include "toolkit/buttons/AnalyticButton.h"
#include "toolkit/panels/AnimatedComponent.h"

namespace Pelzo {

/// A panel with a close button, which answers from the moment the popup is fully shown until it starts to hide.
class PopupComponent : public AnimatedComponent {
 public:
  static void Describe(Description<PopupComponent>& d);

  Ref<Pressable> CloseButton;

  /// Raised before the popup starts to hide.
  Event<> CloseClickEvent;

  /// Counts as closing by itself, unless an exit condition was set before.
  void Hide() override;

 protected:
  virtual void CloseClickHandler();

  void ComponentShowing() override;
  void ComponentShown() override;

  /// For what is answered only until the popup starts to hide. Controls that are to answer as long as the close button
  /// does are added in `ComponentShown`, before the base.
  Subscriptions whileShown;
};

}  // namespace Pelzo
