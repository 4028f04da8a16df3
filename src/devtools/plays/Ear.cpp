/*
 * Collects the names of audible clips at the end of every frame, and compares them with a pattern.
 * `WhyNotHeard` asks the names remembered since the last `Forget`, while `WhyNotSilent` asks what
 * plays right now, so a sound that has ended can satisfy both.
 */
#include "devtools/plays/Ear.h"

#include <fmt/ranges.h>

#include "devtools/plays/ObjectPath.h"
#include "devtools/plays/Theatre.h"
#include "toolkit/audio/AudioManager.h"

namespace Pelzo::Plays {
namespace {

std::set<std::string> NowPlaying() {
  std::set<std::string> names;
  // Without an audio manager nothing plays, which is no error.
  if (!AudioManager::Existing()) return names;
  for (const auto* grouping : AudioManager::Existing()->Owner().FindAllInChildren<AudioGrouping>()) {
    for (const SoundClip* clip : grouping->AudibleClips()) names.insert(clip->Name());
  }
  return names;
}

}  // namespace

Ear::Ear(Theatre& theatre) { theatre.FrameEndedEvent += {this, &Ear::FrameEndedHandler}; }

Obstacle Ear::WhyNotHeard(const std::string& pattern) const {
  if (std::ranges::any_of(heard, [&](const auto& name) { return FitsPattern(pattern, name); })) return std::nullopt;
  if (heard.empty()) return "Nothing was heard since the last tap.";
  return fmt::format("Since the last tap only these were heard: {}.", fmt::join(heard, ", "));
}

Obstacle Ear::WhyNotSilent(const std::string& pattern) const {
  for (const std::string& name : NowPlaying()) {
    if (FitsPattern(pattern, name)) return fmt::format("\"{}\" is playing.", name);
  }
  return std::nullopt;
}

// A set keeps each name once, however many frames the clip lasts.
void Ear::FrameEndedHandler() { heard.merge(NowPlaying()); }

}  // namespace Pelzo::Plays
