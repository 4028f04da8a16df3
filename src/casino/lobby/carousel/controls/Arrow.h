#pragma once

#include "runtime/drawing/PictureSink.h"
#include "runtime/pointer/Collider.h"
#include "runtime/pointer/PointerTargets.h"

namespace Pelzo::Casino {

/// A button at a side of the carousel, which fades in and out.
class Arrow : public Component, public IClickTarget {
 public:
  static void Describe(Description<Arrow>& d);

  Event<> OnClick;

  /// It takes clicks only while it is shown, whatever its fade.
  void Show(bool show, bool animate);
  void PointerClicked(const PointerState&) override { OnClick(); }

 private:
  Routine Fade(float alpha);

  Ref<PictureSink> spriteRenderer;
  Ref<Collider> collider;
  float FadeSpeed = 10;

  RoutineHandle fade;
};

}  // namespace Pelzo::Casino
