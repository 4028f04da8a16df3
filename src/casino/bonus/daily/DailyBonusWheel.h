#pragma once

#include "toolkit/buttons/Pressable.h"
#include "toolkit/panels/AnimatedComponent.h"
#include "toolkit/text/SimpleTextField.h"

namespace Pelzo::Casino {

/// The wheel of the daily bonus. All its motion is its animator's: "Start" leads into the loop "Spin", which the
/// parameter "end_clip" leaves for the landing on a wedge, counted from 1. "Ffwd_01" and so on are the quick landings.
class DailyBonusWheel : public AnimatedComponent {
 public:
  static void Describe(Description<DailyBonusWheel>& d);

  /// "2.5K", "1M", "750".
  static std::string FormatWedgeValue(std::int64_t number);

  Event<> StartEvent;
  /// It has landed.
  Event<> TriggerResultScreenEvent;

  /// Does nothing unless there is one amount for each wedge.
  void UpdateWheelWdges(const std::vector<std::int64_t>& amounts);
  /// As soon as it has turned often enough. Wedges count from 0.
  void StopAt(int wedge);
  /// From now on it waits for the player, however long.
  void PreventAutoTrigger();

 protected:
  void ComponentShowing() override;
  void ComponentShown() override;
  void ComponentHiding() override;
  void StartStep() override;

 private:
  enum class Phase { Asleep, Ready, Spinning, FastForwarding, Landing };

  void Begin(Phase how);
  Routine SpinByItself();
  void SpinAnimationComplete();
  void TriggerWheelStop();
  void TriggerResultScreen() { TriggerResultScreenEvent(); }

  Ref<Pressable> SpinButton, FFButton;
  /// The second set shows the same amounts where the landing presents them.
  std::vector<Ref<SimpleTextField>> RegularWheelWedgeFields, PresentationWheelWedgeFields;
  int NumberOfRevolutionsBeforeStop = 1;
  /// Seconds that it waits for the player.
  float AutoTriggerDelay = 5;
  /// The height of the last wedge's texts: of three characters or more, and of fewer.
  float BlackWheelWedgeDefaultMaxWidth = 115;
  float BlackWheelWedgeSingleDigitMaxWidth = 140;

  Phase phase = Phase::Asleep;
  std::optional<int> winIndex;
  int revolutions = 0;
  bool ShouldAutoTrigger = true;
  RoutineHandle AutoTriggerDelayRoutine;
};

/// Marks a wedge of the wheel.
class Wedge : public Component {};

/// What lies behind the wheel.
class DailyBonusBackground : public AnimatedComponent {
 public:
  static void Describe(Description<DailyBonusBackground>& d);

  Ref<Object> LoadingSpinner;
};

}  // namespace Pelzo::Casino
