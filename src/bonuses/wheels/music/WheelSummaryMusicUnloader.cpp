/*
 * Looks after a tune that is already playing when the component is enabled: a routine waits for
 * its end and then unloads it, and disabling the component cuts it short. If nothing plays at that
 * moment, no routine is started.
 */
#include "bonuses/wheels/music/WheelSummaryMusicUnloader.h"

#include "engine/flow/audio/GameClip.h"

namespace Pelzo::Games {

PELZO_REGISTER(WheelSummaryMusicUnloader);

void WheelSummaryMusicUnloader::Describe(Description<WheelSummaryMusicUnloader>& d) {
  d.Field("summaryMusic", &WheelSummaryMusicUnloader::summaryMusic, Required);
}

void WheelSummaryMusicUnloader::EnableStep() {
  if (IsPlaying()) Run(UnloadWhenOver());
}

void WheelSummaryMusicUnloader::DisableStep() {
  // Stopped first, so that the waiting routine cannot give up a second holder of the clip.
  StopRoutines();
  if (IsPlaying()) Unload();
}

bool WheelSummaryMusicUnloader::IsPlaying() const { return !GameLayerAudio::AllOf(summaryMusic).empty(); }

Routine WheelSummaryMusicUnloader::UnloadWhenOver() {
  co_await Until([this] { return !IsPlaying(); });
  Unload();
}

void WheelSummaryMusicUnloader::Unload() const {
  GameLayerAudio::StopAllOf(summaryMusic);
  GameClip::UnloadOneHolderOf(summaryMusic);
}

}  // namespace Pelzo::Games
