#pragma once

#include "runtime/core/Clock.h"
#include "toolkit/buttons/AnalyticButton.h"

namespace Pelzo {

/// Adds a long press to any button: held beyond the threshold, it raises `LongPressEvent` in place of the click.
/// Time counts only while the pointer is over the button. One that uses its collider has no long press.
template <std::derived_from<AnalyticButton> Button>
class LongPress : public Button {
 public:
  static void Describe(Description<LongPress>& d) {
    d.template Base<Button>()
        .Field("SuppressClickEvent", &LongPress::SuppressClickEvent)
        .Field("PressThreshold", &LongPress::PressThreshold);
  }

  /// A short press is no click either.
  bool SuppressClickEvent = false;
  /// In seconds.
  float PressThreshold = 2;

  Event<Button&> LongPressEvent;

  void OnInputDown() override {
    Button::OnInputDown();
    currentPressDuration = 0;
    if (!this->useCollider && PressThreshold > 0) this->Run(count, CountPress());
  }

  void OnInputUp() override {
    count.Stop();
    Button::OnInputUp();
  }

  void OnInputClick() override {
    count.Stop();
    const bool wasShort = std::exchange(currentPressDuration, -1.f) < PressThreshold;
    if (this->useCollider || (wasShort && !SuppressClickEvent)) Button::OnInputClick();
  }

 protected:
  void PointerEntered(const PointerState& pointer) override {
    this->HoveredState = true;
    Button::PointerEntered(pointer);
  }

  void DisableStep() override {
    count.Stop();
    Button::DisableStep();
  }

 private:
  Routine CountPress() {
    while (currentPressDuration < PressThreshold) {
      co_await NextFrame();
      if (this->HoveredState) currentPressDuration += Time().Delta();
    }
    if (this->EnabledState()) LongPressEvent(*this);
  }

  RoutineHandle count;
  float currentPressDuration = 0;
};

}  // namespace Pelzo
