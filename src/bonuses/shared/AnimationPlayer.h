#pragma once

#include "engine/flow/animation/Playable.h"

namespace Pelzo::Games {

/// Plays one clip at a time, poses its end and calls back. A name that the clip player lacks does nothing.
class AnimationPlayer : public Component {
 public:
  static void Describe(Description<AnimationPlayer>& d);

  /// The callback replaces the last. On an inactive object nothing waits for the clip.
  void Play(std::string_view clipName, Callback<> callBack = {});

  /// Ends the clip early, and calls back. The callback stays, so that a later `Stop` calls it again.
  void Stop(std::string_view clipName);

  /// Poses the clip at so many seconds.
  void Reset(std::string_view clipName, float time);

  float ClipDuration(std::string_view clipName) const { return ClipNamed(clipName).Duration(); }
  void CallBack() const { currentCallBack(); }

 private:
  Playable ClipNamed(std::string_view clipName) const { return {animationComponent.Get(), clipName}; }

  Ref<ClipPlayer> animationComponent;

  Playable currentClip;
  Callback<> currentCallBack;
};

/// Poses clips at their start, through the `AnimationPlayer` of its object.
class AnimationResetHelper : public Component {
 public:
  static void Describe(Description<AnimationResetHelper>& d);

  void Reset();

 protected:
  void WakeStep() override { ResetIf(resetOnWake); }
  void EnableStep() override { ResetIf(resetWhenEnabled); }
  void StartStep() override { ResetIf(resetOnStart); }

 private:
  void ResetIf(bool wanted);

  std::vector<std::string> clipsToReset;
  bool resetWhenEnabled = false;
  bool resetOnWake = false;
  bool resetOnStart = false;
};

}  // namespace Pelzo::Games
