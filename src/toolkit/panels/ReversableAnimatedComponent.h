#pragma once

#include "toolkit/panels/AnimatedComponent.h"

namespace Pelzo {

/// A panel that turns back smoothly when its show or hide is interrupted, by playing the running clip backwards.
/// Its animator has a float parameter "Direction" that multiplies the speed of "Show" and "Hide".
///
/// Its hide neither fades the music nor plays `AudioHide`.
class ReversableAnimatedComponent : public AnimatedComponent {
 public:
  static constexpr auto InitEvent = "AnimationInit";
  static constexpr auto DirectionParameter = "Direction";

  static void Describe(Description<ReversableAnimatedComponent>& d);

  /// Never closes by itself, whatever `AutoClose` says.
  void Show() override { Show(false); }
  void Show(bool autoClose) override;
  void Hide() override;
  /// Called at time 0 of its clips, where a clip that was turned back ends. The panel adds that event itself.
  virtual void AnimationInit();

  OpenAnalytic* GetOpenAnalytic() const override;
  CloseAnalytic* GetCloseAnalytic() const override;

 protected:
  void PlayAnimation(Animation animation) override;
  void AnimateShow(ComponentState from) override;
  void AnimateHide(ComponentState from) override;

  /// Without "Direction" the panel is not set up: it does not hide at wake, and has no analytics.
  void WakeStep() override;

 private:
  bool HasDirection() const;
  void Animate(Animation animation, bool turningBack);
  void AdvanceByFrame();
};

}  // namespace Pelzo
