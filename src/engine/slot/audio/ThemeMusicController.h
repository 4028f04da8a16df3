#pragma once

#include "engine/flow/audio/GameClip.h"
#include "engine/flow/contract/FlowStep.h"

namespace Pelzo::Games {

/// Loops a theme while its scene is shown. A theme that plays already is taken over, so one that two scenes share goes
/// on across the switch. As a step it only begins to load the sound.
class ThemeMusicController : public InstantStep {
 public:
  static void Describe(Description<ThemeMusicController>& d);
  ThemeMusicController();

  /// Starts the theme, now or when it has loaded.
  virtual void OnShowScene();
  /// Stops it only with `stopAfterScene`, but one that is still loading no longer starts.
  virtual void HideScene();
  /// Stops every playback of the theme, and unloads it.
  void Stop();

  bool IsPlaying() const { return Playback().IsPlaying(); }
  float Volume() const { return Playback().Volume(); }
  void SetVolume(float newVolume) { Playback().SetVolume(newVolume); }

 protected:
  void Act() override { clip.Load(); }

 private:
  /// The first of the theme's playbacks, whoever started it.
  AudioPlayback Playback() const;
  void PlayIfDue();

  GameClip clip;
  bool stopAfterScene = false;
  float volume = 1;

  AudioPlayback adopted;
  bool playIsDue = false;
};

}  // namespace Pelzo::Games
