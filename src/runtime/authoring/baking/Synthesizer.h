#pragma once

#include "runtime/authoring/baking/Score.h"

namespace Pelzo::Synthesizer {

constexpr int SampleRate = 44100;
/// Raise it with any change to how music sounds, or the bake cache goes on giving the old sound.
constexpr int Version = 4;

/// Plays a score in mono, with room to spare for effects. In a loop, what rings on past the end lies over the
/// beginning. Throws a `ContentError` for an unknown instrument, and for notes that it cannot play.
std::vector<float> Render(const Score& score, bool loops);

}  // namespace Pelzo::Synthesizer
