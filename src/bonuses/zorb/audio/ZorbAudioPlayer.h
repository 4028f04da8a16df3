#pragma once

#include <map>

#include "bonuses/zorb/ZorbRing.h"
#include "bonuses/zorb/audio/DialogOrder.h"
#include "engine/flow/audio/GameLayerAudioPlayer.h"
#include "runtime/Runtime.h"

namespace Pelzo::Games {

BOOST_DEFINE_ENUM_CLASS(AudioType, WheelChime, WheelReveal, ChasingFlameEffect, ButtonPress, BuildMeterScaleUp,
                        MeterPulse, MeterRollup, Anticipation)

class IZorbAudioUser;

/// All sounds of the bonus: effects by their kind, a spin and a stop for each ring, and lines that follow a spin.
class ZorbAudioPlayer : public Component {
 public:
  /// Several of one type are its variants.
  struct ZorbAudio {
    static void Describe(Description<ZorbAudio>& d);

    AudioType type = AudioType::WheelChime;
    GameLayerAudioPlayer audioPlayer;
  };

  struct ZorbRingAudio {
    static void Describe(Description<ZorbRingAudio>& d);

    ZorbRing ring = ZorbRing::Inner;
    GameLayerAudioPlayer spinSound;
    GameLayerAudioPlayer stopSound;
    /// The spin loops for so long, and then fades.
    float spinPlayLength = 0;
    float spinFadeLength = 0;
  };

  static void Describe(Description<ZorbAudioPlayer>& d);

  void LoadAudio();
  void UnloadAudio();

  /// Cuts off the last of its kind. It begins with the first variant, and never plays one twice in a row.
  void Play(AudioType type);
  void Stop(AudioType type);
  void FadeAudio(AudioType type, float fadeLength, float endVolume);

  void PlayRingSound(ZorbRing ring);
  /// Only the ring that was heard last has its stop played. A line that is due stays silent.
  void StopRingSound(ZorbRing ring);

 protected:
  void WakeStep() override;
  void DestroyStep() override { UnloadAudio(); }

 private:
  struct Kind {
    std::vector<GameLayerAudioPlayer*> variants;
    int last = -1;
    RoutineHandle fade;
  };

  ZorbRingAudio* AudioOf(ZorbRing ring);
  Routine PlayWheelDialog(GameLayerAudioPlayer* line);
  void SilenceDialog();

  std::vector<ZorbAudio> genericAudio;
  std::vector<ZorbRingAudio> ringAudio;
  std::vector<GameLayerAudioPlayer> wheelSpinDialogs;
  float delayBeforeWheelDialog = 1.25f;
  std::vector<Ref<IZorbAudioUser>> audioUsers;

  std::map<AudioType, Kind> kinds;
  ZorbRing playingRing = ZorbRing::Inner;
  RoutineHandle ringFade;
  RoutineHandle dialog;
  DialogOrder dialogOrder;
};

/// A component of the bonus that is heard once the player has introduced itself, and silent until then.
class IZorbAudioUser {
 public:
  virtual ~IZorbAudioUser() = default;

  Ref<ZorbAudioPlayer> AudioPlayer;

 protected:
  void PlaySound(AudioType type) const {
    if (AudioPlayer) AudioPlayer->Play(type);
  }
};

}  // namespace Pelzo::Games
