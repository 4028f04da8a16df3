/*
 * Plays a one-second tone and measures what the output mixes in each frame. A clip's data loads in
 * the background, so a step must pass between LoadData and playing, which PlayOn takes care of.
 * Sources then change position, pitch and volume, and the tests compare Loudness() and Position()
 * over simulated time.
 */
#include "runtime/core/BackgroundLoads.h"
#include "runtime/sound/SoundOutput.h"
#include "runtime/sound/SoundSource.h"
#include "tests/support/Sounds.h"
#include "tests/support/Stage.h"

namespace Pelzo {
namespace {

using State = SoundClip::State;

class Sound : public Stage {
 protected:
  void PlayOn(SoundSource& source) {
    clip->LoadData();
    Step();
    source.SetClip(clip.get());
    source.Play();
  }

  const AssetRef<SoundClip> clip = Tone(1);
};

TEST_F(Sound, DataLoadsAndUnloadsInTheBackground) {
  EXPECT_FLOAT_EQ(clip->Length(), 1);
  // Held loads keep the clip in its Loading state however many frames pass, which makes that state
  // observable.
  BackgroundLoads::Instance().SetHeld(true);
  clip->LoadData();
  Step(3);
  EXPECT_EQ(clip->DataState(), State::Loading);
  BackgroundLoads::Instance().SetHeld(false);
  Step();
  EXPECT_EQ(clip->DataState(), State::Loaded);

  clip->UnloadData();
  // The later request wins when both are made before a step, so the data ends up loaded.
  clip->LoadData();
  Step();
  EXPECT_EQ(clip->DataState(), State::Loaded);
  clip->UnloadData();
  Step();
  EXPECT_EQ(clip->DataState(), State::Unloaded);
}

TEST_F(Sound, AHeaderThatClaimsHoursIsRefusedBeforeAnyRoomIsSetAside) {
  // All of a FLAC file that says it holds 2^29 frames.
  constexpr std::array<unsigned char, 42> Claim{'f', 'L', 'a', 'C', 0x80, 0, 0,    34,   0x10, 0,    0x10, 0,
                                                0,   0,   0,   0,   0,    0, 0x0A, 0xC4, 0x42, 0xF0, 0x20};
  EXPECT_THAT([&] { SoundFile{std::as_bytes(std::span(Claim))}; },
              testing::ThrowsMessage<std::runtime_error>(testing::HasSubstr("too long")));
}

TEST_F(Sound, BytesThatAreNoSoundFail) {
  const auto broken = BrokenSound();
  EXPECT_THROW(broken->Check({}), std::runtime_error);
  EXPECT_EQ(broken->Length(), 0);
  // Loading reports broken bytes through the state, where Check throws.
  broken->LoadData();
  Step();
  EXPECT_EQ(broken->DataState(), State::Failed);
}

TEST_F(Sound, AClipLoadsAgainInTheNextApplication) {
  clip->LoadData();
  Step();
  Restart();
  EXPECT_EQ(clip->DataState(), State::Unloaded);

  SoundSource source;
  PlayOn(source);
  Step(3);
  EXPECT_GT(Loudness(), 0.1);
}

TEST_F(Sound, ASourceFollowsRealTimeAndItsPitch) {
  SoundSource source;
  PlayOn(source);
  Time().SetScale(0);
  Advance(0.25);
  EXPECT_NEAR(source.Position(), 0.25, 0.005);

  source.Pause();
  Advance(5);
  EXPECT_EQ(Loudness(), 0);
  source.Resume();
  source.SetPitch(2);
  Advance(0.25);
  // The 5 paused seconds do not count. At double pitch, 0.25 seconds cover 0.5 of the clip, and
  // 0.25 + 0.5 = 0.75.
  EXPECT_NEAR(source.Position(), 0.75, 0.005);

  source.SetLoop(true);
  Advance(60);
  EXPECT_TRUE(source.IsPlaying());
  source.SetLoop(false);
  // Past the end of a clip that no longer loops, so playing ends with the next step.
  source.SetPosition(99);
  Step();
  EXPECT_FALSE(source.IsPlaying());
}

TEST_F(Sound, WhatStopsOrPausesFallsSilentWithinAFrameInsteadOfClicking) {
  SoundSource source;
  // The frame after the change is still audible but has to end near 0, and the one after that is
  // silent. A sudden stop would leave a jump between two samples, heard as a click.
  const auto expectAFade = [this] {
    Step();
    EXPECT_GT(Loudness(), 0.1);
    EXPECT_NEAR(SoundOutput::Instance().LastFrame().back(), 0, 0.02);
    Step();
    EXPECT_EQ(Loudness(), 0);
  };
  PlayOn(source);
  Step(3);
  source.Pause();
  EXPECT_TRUE(source.IsPaused());
  expectAFade();
  source.Resume();
  Step(3);
  source.Stop();
  EXPECT_FALSE(source.IsPlaying());
  expectAFade();

  source.Play();
  Step(3);
  const float full = Loudness();
  source.Stop(1);
  // The source no longer counts as playing while its fade of 1 second is still heard: half as loud
  // after 0.5 seconds, silent after 1.05.
  EXPECT_FALSE(source.IsPlaying());
  Advance(0.5);
  EXPECT_NEAR(Loudness(), full / 2, full / 10);
  Advance(0.55);
  EXPECT_EQ(Loudness(), 0);
}

TEST_F(Sound, TheVolumesOfSourceAndListenerMultiply) {
  SoundSource source;
  PlayOn(source);
  Step(3);
  const float full = Loudness();
  EXPECT_NEAR(full, 0.5, 0.05);

  source.SetVolume(0.5f);
  SoundOutput::Instance().SetVolume(0.5f);
  Step(2);
  // 0.5 * 0.5 leaves a quarter.
  EXPECT_NEAR(Loudness(), full / 4, 0.005);
  // A negative factor would only flip the wave and remain audible, so it has to be treated as 0.
  source.SetVolume(-0.1f);
  Step(2);
  EXPECT_EQ(Loudness(), 0);
}

TEST_F(Sound, AStruckSoundNeverSoundsTheSameTwiceInARowWhateverItsPlaybackAsksFor) {
  // Declared before the source, so it is destroyed after it; the source is given its address.
  StruckSound struck;
  struck.sound = clip->sound;
  struck.LoadData();
  Step();
  SoundSource source;
  float lastPace = 0, lastLoudness = 0;
  for (int playing = 0; playing < 12; ++playing) {
    source.SetClip(&struck);
    source.Play();
    Advance(0.5);
    // The way covered in half a second gives the true speed. It strays up to 4% from 1 and differs
    // from the last playing by more than 1%, while the source's own pitch and volume still read 1.
    const float pace = source.Position() / 0.5f;
    EXPECT_NEAR(pace, 1, 0.04);
    EXPECT_GT(std::abs(pace - lastPace), 0.01);
    EXPECT_GT(std::abs(Loudness() - lastLoudness), 0.005);
    EXPECT_EQ(source.Pitch(), 1);
    EXPECT_EQ(source.Volume(), 1);
    lastPace = pace, lastLoudness = Loudness();
  }
}

}  // namespace
}  // namespace Pelzo
