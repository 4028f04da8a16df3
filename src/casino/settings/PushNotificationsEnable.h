#pragma once

#include "toolkit/buttons/Pressable.h"
#include "toolkit/panels/AnimatedComponent.h"
#include "toolkit/popups/IEventComponent.h"

namespace Pelzo::Casino {

/// Explains how to turn notifications on. Both its buttons only close it.
class PushNotificationsEnable : public AnimatedComponent, public IEventComponent {
 public:
  static void Describe(Description<PushNotificationsEnable>& d);

  Event<> OKClickEvent;

  void SetData(const IEventData&) override {}

 protected:
  void EnableStep() override;

 private:
  void OKClickHandler();

  Ref<Pressable> OKButton;
  Ref<Pressable> NotNowButton;
};

}  // namespace Pelzo::Casino
