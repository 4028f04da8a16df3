#include "toolkit/audio/ClipLease.h"

#include "runtime/core/BackgroundLoads.h"
#include "tests/support/Sounds.h"
#include "tests/support/Stage.h"
#include "toolkit/audio/AudioManager.h"
#include "toolkit/audio/KeyFrameAudio.h"
#include "toolkit/audio/MusicLoop.h"

namespace Pelzo {
namespace {

using State = SoundClip::State;

struct Jukebox : Component {
  static void Describe(Description<Jukebox>& d) { d.Field("chime", &Jukebox::chime).Field("music", &Jukebox::music); }

  ClipLease chime{*this};
  MusicLoop music;
};

class HeldSounds : public Stage {
 protected:
  /// An active copy of a switched-off original, as a template would give.
  template <class T>
  T& Make(const std::function<void(T&)>& configure) {
    T& original = Spawn<T>(&Object::Create("Templates", nullptr, false));
    configure(original);
    return Instantiate(original, nullptr);
  }
  Jukebox& WithChime() {
    return Make<Jukebox>([this](Jukebox& box) { box.chime.SetClip(clip); });
  }
  Jukebox& WithMusic() {
    return Make<Jukebox>([this](Jukebox& box) { box.music.SetClip(clip); });
  }
  KeyFrameAudio& WithKeyFrames() {
    return Make<KeyFrameAudio>([this](KeyFrameAudio& audio) { audio.AudioClips = {clip, nullptr}; });
  }
  std::size_t Playbacks() const { return AudioManager::GetGrouping().GetPlaybackInstances(clip->Id()).size(); }

  const AssetRef<SoundClip> clip = Tone(0.5);
};

TEST_F(HeldSounds, ALeaseGivesBackOnlyItsOwnReference) {
  Jukebox& stays = WithChime();
  Jukebox& goes = WithChime();
  goes.chime.Acquire();
  goes.Owner().SetActive(false);
  goes.Owner().Destroy();
  Step(3);
  EXPECT_TRUE(stays.chime.Play().IsPlaying());

  stays.SetEnabled(false);
  EXPECT_EQ(Playbacks(), 1u);
  Advance(0.6);
  EXPECT_EQ(clip->DataState(), State::Unloaded);
}

TEST_F(HeldSounds, ALoopEndsWithItsLeaseAndSparesThatOfAnother) {
  Jukebox& stays = WithChime();
  Jukebox& goes = WithChime();
  for (Jukebox* box : {&stays, &goes, &goes}) box->chime.PlayLoop();
  Advance(2);
  goes.chime.PlayLoop();
  EXPECT_EQ(Playbacks(), 2u);

  goes.Owner().SetActive(false);
  EXPECT_EQ(Playbacks(), 1u);
  EXPECT_TRUE(stays.chime.IsLooping());
}

TEST_F(HeldSounds, ASoundThatLoadsLatePlaysOnlyForThoseWhoStillWaitForIt) {
  BackgroundLoads::Instance().SetHeld(true);
  Jukebox &waits = WithChime(), &skips = WithChime(), &blinks = WithChime(), &goes = WithChime();
  int reports = 0;
  blinks.chime.LoadedEvent += [&] { ++reports; };
  for (Jukebox* box : {&waits, &blinks, &goes}) box->chime.PlayWhenLoaded();
  EXPECT_FALSE(skips.chime.Play().IsPlaying());
  blinks.Owner().SetActive(false);
  blinks.Owner().SetActive(true);
  goes.Owner().Destroy();
  Advance(1);

  BackgroundLoads::Instance().SetHeld(false);
  Step(2);
  EXPECT_EQ(Playbacks(), 1u);
  EXPECT_EQ(reports, 1);
}

TEST_F(HeldSounds, ALeaseWhoseLoadFailedTakesNothingFromALaterOne) {
  const Blob good = std::exchange(clip->sound, {});
  Jukebox& unlucky = WithChime();
  Step(3);
  clip->sound = good;
  Jukebox& lucky = WithChime();
  Step(3);
  unlucky.Owner().Destroy();
  Step(3);
  EXPECT_TRUE(lucky.chime.Play().IsPlaying());
}

TEST_F(HeldSounds, ALeaseEndsWhenItsGroupingIsUnloaded) {
  struct Game {};
  AudioGrouping& game = AudioManager::GetGrouping<Game>();
  ClipLease leaves, returns;
  int reports = 0;
  for (ClipLease* lease : {&leaves, &returns}) {
    lease->SetClip(clip);
    lease->AcquireIn(game);
    lease->LoadedEvent += [&] { ++reports; };
  }
  game.UnloadGroup();
  returns.AcquireIn(game);
  Step(3);
  leaves.Release();
  Step(3);
  EXPECT_EQ(reports, 1);
  EXPECT_TRUE(returns.Play().IsPlaying());
}

TEST_F(HeldSounds, MusicRisesFromSilenceWithinASecondAndStopsWhenFadedOut) {
  Jukebox& box = WithMusic();
  box.music.Play(0.3f);
  box.music.Play(0.8f);
  ASSERT_TRUE(AdvanceUntil([&] { return box.music.IsPlaying(); }));
  for (int step = 0; step < 10; ++step) {
    EXPECT_NEAR(box.music.Volume(), 0.08 * step, 0.02);
    Advance(0.1);
  }

  box.music.FadeOut();
  Advance(0.5);
  box.music.Play(1);
  Advance(2);
  EXPECT_EQ(box.music.Volume(), 1);
  EXPECT_EQ(Playbacks(), 1u);

  box.music.FadeOut();
  Advance(0.5);
  box.music.FadeOut();
  box.Owner().SetActive(false);
  Advance(0.6);
  EXPECT_EQ(Playbacks(), 0u);
  box.music.FadeOut();
  EXPECT_EQ(Playbacks(), 0u);
}

TEST_F(HeldSounds, MusicGoesOnWhereTheLoopOfAnEarlierScreenWas) {
  Jukebox& before = WithMusic();
  before.music.Play(0.8f);
  Advance(1.2);
  const float position = AudioManager::GetGrouping().PlaybacksOf(clip->Id()).at(0).Position();
  Jukebox& after = WithMusic();
  before.Owner().Destroy();
  after.music.Play(0.8f);
  EXPECT_NEAR(after.music.Volume(), 0.8, 1e-5);
  EXPECT_NEAR(AudioManager::GetGrouping().PlaybacksOf(clip->Id()).at(0).Position(), position, 1e-3);
  Advance(2);
  EXPECT_EQ(Playbacks(), 1u);
}

TEST_F(HeldSounds, MusicHoldsItsOwnReferenceAndEndsWithItsHolder) {
  Jukebox& other = WithChime();
  Step();
  Jukebox& box = WithMusic();
  box.music.Play(0.5f);
  EXPECT_EQ(Playbacks(), 1u);
  other.Owner().Destroy();
  Step(3);
  EXPECT_TRUE(AudioManager::GetGrouping().IsClipLoaded(clip->Id()));

  Advance(1);
  box.Owner().Destroy();
  Advance(0.5);
  EXPECT_NEAR(Loudness(), 0.13, 0.03) << "It breaks off.";
  EXPECT_EQ(clip->DataState(), State::Unloaded);
  Advance(0.6);
  EXPECT_EQ(Loudness(), 0);
}

TEST_F(HeldSounds, AKeyFrameBeforeTheLoadIsCarriedOutAfterItUnlessCalledOff) {
  const struct {
    const char* name;
    std::function<void(KeyFrameAudio&)> then;
    std::size_t playbacks;
  } cases[] = {
      {"asked again", [&](KeyFrameAudio& audio) { audio.KFA_PlaySound(clip); }, 1},
      {"stopped", [&](KeyFrameAudio& audio) { audio.KFA_StopSound(clip); }, 0},
      {"switched off and on", [](KeyFrameAudio& audio) { audio.SetEnabled(false), audio.SetEnabled(true); }, 0},
  };
  for (const auto& each : cases) {
    KeyFrameAudio& audio = WithKeyFrames();
    audio.KFA_PlayLoopSound(clip);
    each.then(audio);
    Advance(2);
    EXPECT_EQ(Playbacks(), each.playbacks) << each.name;

    audio.Owner().Destroy();
    Step(3);
    EXPECT_EQ(clip->DataState(), State::Unloaded) << each.name;
  }
}

TEST_F(HeldSounds, TheApplicationCanEndInTheMiddleOfAnySound) {
  WithChime().chime.PlayLoop();
  WithMusic().music.Play(1);
  WithKeyFrames().KFA_PlayLoopSound(clip);
  Step(10);
  Restart();
  WithChime().chime.PlayWhenLoaded();
  Step(3);
  EXPECT_EQ(Playbacks(), 1u);
}

}  // namespace
}  // namespace Pelzo
