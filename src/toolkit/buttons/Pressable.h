#pragma once

#include "toolkit/audio/ClipLease.h"
#include "toolkit/buttons/Clickable.h"

namespace Pelzo {

class ClickAnalytic;

/// Any button, as a popup names it. All have two sounds and a click analytic.
/// What a disabled one still does differs, so each subclass answers the pointer itself.
class Pressable : public Component, public IHoverTarget, public IPressTarget, public Clickable {
 public:
  static void Describe(Description<Pressable>& d);

  ClipLease AudioDown{*this};
  ClipLease AudioOver{*this};

  /// Raised at the press, while it is enabled.
  Event<> DownEvent;

  virtual void SetActive(bool active);

  /// The one on its own object, or null.
  ClickAnalytic* GetClickAnalytic() const;

 protected:
  virtual void SendClickAnalytic();
};

}  // namespace Pelzo
