#pragma once

#include "bonuses/wheels/spin/PointerHinge.h"
#include "engine/flow/audio/GameClip.h"

namespace Pelzo::Games {

/// Makes a wheel's pointers swing and click. A slow wheel does that with its pegs. A fast one would pass them between
/// two steps, so the pegs are off then, and the pointers are kicked in time and held to one side.
class WheelPointerController : public Component {
 public:
  /// What a wheel that is faster than the limit does. The times are the seconds between two kicks, and two clicks.
  struct ForceLevels {
    static void Describe(Description<ForceLevels>& d);

    float speedLimit = 0;
    float timeFlickLimit = 0;
    float timeClickLimit = 0;
    float forceToApply = 0;
  };

  /// Below this, in degrees a second, the pegs are on.
  static constexpr float SlowSpeed = 60;

  static void Describe(Description<WheelPointerController>& d);

  /// Whether there are timed kicks and clicks.
  bool AllowPointerFlick = false;

  // One of the two is called in every fixed step in which the wheel turns.
  void UpdatePointerDirection(WheelRotation rotation, float wheelSpeed);
  void UpdatePointerLimits(float wheelSpeed);
  void AllowPegColliders(bool toggle);

  void LoadAudio() { pointerClickAudio.Load(); }
  void UnloadAudio() { pointerClickAudio.Unload(); }
  virtual void PlayPointerSound() { pointerClickAudio.Play(); }

 protected:
  void WakeStep() override;

 private:
  /// A single pointer, in addition to the list.
  Ref<PointerHinge> doNotUse;
  std::vector<Ref<PointerHinge>> wheelPointers;
  std::vector<Ref<CircleCollider>> pegColliders;
  /// The fastest first.
  std::vector<ForceLevels> forceLevels;
  GameClip pointerClickAudio;

  WheelRotation currentRotation = WheelRotation::Clockwise;
  float sinceFlick = 0;
  float sinceClick = 0;
};

}  // namespace Pelzo::Games
