#pragma once

#include "toolkit/buttons/Pressable.h"

namespace Pelzo {

class Animator;

/// An animated button of the lobby's footer, which reports a click before it raises it. While disabled it only comes
/// back up.
class FooterButton : public Pressable {
 public:
  static void Describe(Description<FooterButton>& d);

  /// Has the states "DownMobile" and "UpMobile".
  Ref<Animator> AnimatorComponent;

 protected:
  void PointerPressed(const PointerState&) override;
  void PointerReleased(const PointerState&) override;
  void PointerClicked(const PointerState&) override;
};

}  // namespace Pelzo
