#pragma once

#include "engine/flow/audio/GameClip.h"
#include "runtime/core/BackgroundLoads.h"
#include "tests/engine/FlowStage.h"

namespace Pelzo::Games {

/// A flow stage whose scenes may name three sounds: `One`, `Two` and `Three` last so many seconds.
class SoundStage : public FlowStage {
 public:
  SoundStage() {
    Author(R"(
One: !SoundClip { sound: { sox: synth 1 sine 300 } }
Two: !SoundClip { sound: { sox: synth 2 sine 400 } }
Three: !SoundClip { sound: { sox: synth 3 sine 500 } })");
  }

  /// Builds a scene, and gives its sounds the time to load.
  void BuildLoaded(const std::string& children, std::string_view probes = "") {
    Build(children, probes);
    Step(3);
  }
  void HoldLoads(bool held) { BackgroundLoads::Instance().SetHeld(held); }

  AssetRef<SoundClip> Sound(const std::string& name) { return LoadAsset<SoundClip>(name); }
  AudioPlayback PlaybackOf(const std::string& name) { return GameLayerAudio::AllOf(Sound(name)).at(0); }
  bool IsLoaded(const std::string& name) { return GameLayerAudio::Grouping().IsClipLoaded(Sound(name)->Id()); }
  /// Each playback with its volume to a tenth: "One 1.0, Two 0.5".
  std::string Heard() {
    std::string heard;
    for (const char* name : {"One", "Two", "Three"}) {
      for (const AudioPlayback& playback : GameLayerAudio::AllOf(Sound(name))) {
        heard += fmt::format("{}{} {:.1f}", heard.empty() ? "" : ", ", name, playback.Volume());
      }
    }
    return heard;
  }
};

}  // namespace Pelzo::Games
