#include "engine/slot/reels/sounds/SoundOnReelStop.h"

#include "engine/slot/reels/landing/SymbolEntry.h"
#include "engine/slot/reels/sounds/ReelBounceSound.h"

namespace Pelzo::Games {

PELZO_REGISTER(SoundOnReelStop);

void SoundOnReelStop::SoundGrouping::Describe(Description<SoundGrouping>& d) {
  d.Field("applicableSymbols", &SoundGrouping::applicableSymbols)
      .Field("clipsToPlayInOrder", &SoundGrouping::clipsToPlayInOrder);
}

void SoundOnReelStop::Describe(Description<SoundOnReelStop>& d) {
  d.Field("reelContainer", &SoundOnReelStop::reelContainer)
      .Field("playSoundOnBounce", &SoundOnReelStop::playSoundOnBounce)
      .Field("soundGroupings", &SoundOnReelStop::soundGroupings);
}

void SoundOnReelStop::StartStep() {
  if (!ExpectReels(reelContainer, *this)) return;
  reelContainer->FirstReelStarted += {this, &SoundOnReelStop::ReelsStarted};
  reelContainer->LandingEvent(!playSoundOnBounce) += {this, &SoundOnReelStop::HandleAction};
  for (const SoundGrouping& grouping : soundGroupings) {
    for (const AssetRef<SoundClip>& clip : grouping.clipsToPlayInOrder) heldClips.Add(clip).Load();
  }
}

void SoundOnReelStop::DestroyStep() {
  for (const AudioPlayback& playback : playbacks) playback.Stop();
}

void SoundOnReelStop::ReelsStarted() {
  soundsPlayed = 0;
  std::erase_if(playbacks, [](const AudioPlayback& playback) { return !playback.IsPlaying(); });
}

void SoundOnReelStop::HandleAction(int reelIndex) {
  for (const Ref<Symbol>& symbol : reelContainer->Item(reelIndex)->DisplayingSymbols()) {
    const SoundGrouping* grouping = FirstEntryFor(symbol, soundGroupings, &SoundGrouping::applicableSymbols);
    if (grouping) playbacks.push_back(GameLayerAudio::Play(ClipAt(grouping->clipsToPlayInOrder, soundsPlayed++)));
  }
}

}  // namespace Pelzo::Games
