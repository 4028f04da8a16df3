#pragma once

#include "app/showcase/ShowcasePage.h"
#include "runtime/animation/ClipPlayer.h"
#include "toolkit/buttons/AnalyticButton.h"
#include "toolkit/buttons/ToggleControl.h"
#include "toolkit/widgets/ProgressBar.h"

namespace Pelzo {

/// Music that fades, the master volume, a sound at several pitches, and one that a clip plays.
class SoundPage : public ShowcasePage {
 public:
  static void Describe(Description<SoundPage>& d);

 protected:
  void Connect() override;

 private:
  struct Key {
    static void Describe(Description<Key>& d);

    Ref<AnalyticButton> button;
    /// Above the chime's own note.
    int semitones = 0;
  };

  void MusicToggleHandler(ToggleControl::ToggleState state);
  void ChangeVolume(int steps);
  void Strike(const std::string& note, int semitones);

  MusicLoop music;
  Ref<ToggleControl> musicToggle;
  Ref<AnalyticButton> softerButton;
  Ref<AnalyticButton> louderButton;
  Ref<ProgressBar> volumeBar;
  ClipLease chime{*this};
  /// By the names of their notes.
  Named<Key> keys;
  Ref<AnalyticButton> ringButton;
  Ref<ClipPlayer> bell;
};

}  // namespace Pelzo
