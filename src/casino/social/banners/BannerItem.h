#pragma once

#include "runtime/Runtime.h"
#include "runtime/animation/Animator.h"

namespace Pelzo::Casino {

/// One banner of the footer. Its animator has the states "Show", "Still" and "Hide", and decides by itself when the
/// banner has stood long enough. The clip of "Hide" ends by calling `HideAnimationComplete`.
class BannerItem : public Component {
 public:
  static void Describe(Description<BannerItem>& d) {
    d.Field("Animator", &BannerItem::animator, Required)
        .Operation("HideAnimationComplete", &BannerItem::HideAnimationComplete);
  }

  Event<> OnHideComplete;

  void Show() { Play("Show"); }
  void Still() { Play("Still"); }

 private:
  void Play(std::string_view state) {
    Owner().SetActive(true);
    if (IsActiveAndEnabled()) animator->Play(state, 0);
  }

  void HideAnimationComplete() {
    Owner().SetActive(false);
    OnHideComplete();
  }

  Ref<Animator> animator;
};

}  // namespace Pelzo::Casino
