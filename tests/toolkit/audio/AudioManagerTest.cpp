#include "toolkit/audio/AudioManager.h"

#include "runtime/core/BackgroundLoads.h"
#include "tests/support/Sounds.h"
#include "tests/support/Stage.h"

namespace Pelzo {
namespace {

using State = SoundClip::State;
using testing::ElementsAre;
using testing::IsEmpty;

struct GameAudio {};

class Audio : public Stage {
 protected:
  int Loaded(const AssetRef<SoundClip>& sound, AudioGrouping& grouping) {
    const int clipId = grouping.LoadAudioClip(sound);
    EXPECT_TRUE(AdvanceUntil([&] { return grouping.IsClipLoaded(clipId); }));
    return clipId;
  }
  ClipLoadedCallback NoteLoad() {
    return [this](int, bool loaded) { notes.push_back(loaded ? "loaded" : "failed"); };
  }
  Callback<int> NoteUnload() {
    return [this] { notes.push_back("unloaded"); };
  }
  AudioPlaybackParameters NoteEnd() {
    return {.playbackFinished = [this](int, int playbackId) { ended.push_back(playbackId); }};
  }

  AudioGrouping& audio = AudioManager::GetGrouping();
  AudioGrouping& game = AudioManager::GetGrouping<GameAudio>();
  const AssetRef<SoundClip> clip = Tone(1);
  const int id = AudioManager::GetAudioClipIdentifier(clip);
  std::vector<std::string> notes;
  std::vector<int> ended;
};

TEST_F(Audio, AClipPlaysOnlyOnceLoadedAndCallbacksNeverComeInsideTheCall) {
  BackgroundLoads::Instance().SetHeld(true);
  EXPECT_EQ(audio.LoadAudioClip(clip, NoteLoad()), id);
  Step(5);
  EXPECT_EQ(audio.PlayClip(id), NoPlayback);
  EXPECT_THAT(notes, IsEmpty());
  BackgroundLoads::Instance().SetHeld(false);
  Step();
  EXPECT_NE(audio.PlayClip(id), NoPlayback);

  audio.LoadAudioClip(clip, NoteLoad());
  EXPECT_TRUE(audio.IsClipLoaded(id));
  EXPECT_THAT(notes, ElementsAre("loaded"));
  Step();
  EXPECT_THAT(notes, ElementsAre("loaded", "loaded"));
}

TEST_F(Audio, DataStaysUntilTheLastReferenceAndPlaybackAreGone) {
  Loaded(clip, audio);
  Loaded(clip, game);
  audio.UnloadAudioClip(id);
  audio.UnloadAudioClip(id, NoteUnload());  // One too many, which must not cost the other grouping its reference.
  Step(2);
  ASSERT_NE(game.PlayClip(id), NoPlayback);

  game.UnloadAudioClip(id, NoteUnload());
  Advance(0.9);
  EXPECT_GT(Loudness(), 0.1);
  EXPECT_THAT(notes, IsEmpty());
  Advance(0.2);
  EXPECT_EQ(clip->DataState(), State::Unloaded);
  EXPECT_THAT(notes, ElementsAre("unloaded"));
  EXPECT_EQ(clip.use_count(), 1);
}

TEST_F(Audio, LoadsAndUnloadsThatOvertakeEachOtherAreAllAnswered) {
  // L loads, U unloads, and a blank lets all that was asked for finish.
  const struct {
    std::string_view calls;
    std::vector<std::string> notes;
    State end;
  } cases[] = {
      {"LU ", {"loaded", "unloaded"}, State::Unloaded},
      {"LUL ", {"loaded", "loaded"}, State::Loaded},
      {"L UL ", {"loaded", "unloaded", "loaded"}, State::Loaded},
      {"L UL U ", {"loaded", "unloaded", "loaded", "unloaded"}, State::Unloaded},
      {"L ULU ", {"loaded", "unloaded", "unloaded", "loaded"}, State::Unloaded},
      {"L LUU ", {"loaded", "loaded", "unloaded", "unloaded"}, State::Unloaded},
  };
  for (const auto& each : cases) {
    const auto sound = Tone(0.1);
    for (const char call : each.calls) {
      if (call == 'L') audio.LoadAudioClip(sound, NoteLoad());
      if (call == 'U') audio.UnloadAudioClip(sound->Id(), NoteUnload());
      if (call == ' ') Step(4);
    }
    EXPECT_EQ(std::exchange(notes, {}), each.notes) << each.calls;
    EXPECT_EQ(sound->DataState(), each.end) << each.calls;
  }
}

TEST_F(Audio, AFailedLoadSaysSoAndCanBeTriedAgain) {
  const Blob good = std::exchange(clip->sound, {});
  audio.LoadAudioClip(clip, NoteLoad());
  Step(3);
  EXPECT_EQ(audio.PlayClip(id), NoPlayback);
  audio.UnloadAudioClip(id, NoteUnload());
  Step();

  clip->sound = good;
  audio.LoadAudioClip(clip, NoteLoad());
  Step();
  EXPECT_THAT(notes, ElementsAre("failed", "unloaded", "loaded"));
  EXPECT_NE(audio.PlayClip(id), NoPlayback);
}

TEST_F(Audio, AShortSoundIsReportedAtItsEndWhileLongMusicPlays) {
  audio.PlayClip(Loaded(Tone(30), audio), {.loop = true});
  const int playback = audio.PlayClip(Loaded(clip, audio), NoteEnd());
  Step(59);
  EXPECT_TRUE(audio.IsClipPlaying(id, playback));
  Step(2);
  EXPECT_FALSE(audio.IsClipPlaying(id));
  EXPECT_THAT(ended, ElementsAre(playback));
}

TEST_F(Audio, APausedPlaybackWaitsAndStoppedOnesAreReportedOnce) {
  const int paused = audio.PlayClip(Loaded(clip, audio), NoteEnd());
  Advance(0.5);
  audio.PausePlayback(id, paused);
  Advance(3);
  EXPECT_TRUE(audio.IsClipPlaying(id, paused));
  audio.ResumePlayback(id, paused);
  Advance(0.25);
  EXPECT_NEAR(audio.GetPlaybackTime(id, paused), 0.75, 0.01);

  audio.PausePlayback(id, paused);
  const int second = audio.PlayClip(id, NoteEnd());
  EXPECT_THAT(audio.GetPlaybackInstances(id), ElementsAre(paused, second));
  audio.StopAllPlayback(id);
  EXPECT_FALSE(audio.IsClipPlaying(id));
  EXPECT_THAT(ended, IsEmpty());
  Step(3);
  EXPECT_THAT(ended, ElementsAre(paused, second));
}

TEST_F(Audio, ASourceComesBackFromThePoolWithNothingOfItsLastPlayback) {
  const int first = audio.PlayClip(Loaded(clip, audio), {.volume = 0, .pitch = 9, .loop = true, .startTime = 0.5f});
  EXPECT_EQ(audio.GetPlaybackPitch(id, first), 3);
  EXPECT_TRUE(audio.GetPlaybackLoop(id, first));
  EXPECT_NEAR(audio.GetPlaybackTime(id, first), 0.5, 0.01);
  audio.PausePlayback(id, first);
  audio.UnloadGroup();

  const int second = audio.PlayClip(Loaded(clip, audio));
  audio.StopPlayback(id, first);
  EXPECT_FALSE(audio.SetPlaybackVolume(id + 1, second, 0));
  Advance(0.9);
  EXPECT_GT(Loudness(), 0.4);
  Advance(0.2);
  EXPECT_FALSE(audio.IsClipPlaying(id, second));
}

TEST_F(Audio, AFinishedCallbackMayStartSoundsAndUnloadTheGroup) {
  int next = NoPlayback;
  game.PlayClip(Loaded(clip, game), {.playbackFinished = [&] {
                  game.UnloadGroup();
                  next = audio.PlayClip(id);
                  game.PlayClip(id);
                  game.PlayClip(id);
                }});
  game.PlayClip(id, NoteEnd());
  Loaded(clip, audio);
  ASSERT_TRUE(AdvanceUntil([&] { return next != NoPlayback; }));
  Advance(0.5);

  EXPECT_THAT(ended, IsEmpty());
  EXPECT_EQ(game.GetPlaybackInstances(id).size(), 2u);
}

TEST_F(Audio, UnloadingAGroupLeavesTheOthersAlone) {
  const auto gameOnly = Tone(1);
  Loaded(gameOnly, game);
  game.PlayClip(Loaded(gameOnly, game), NoteEnd());
  game.PlayClip(Loaded(clip, game), NoteEnd());
  const int lobby = audio.PlayClip(Loaded(clip, audio));

  AudioManager::GetGrouping<GameAudio>().UnloadGroup();
  Step(3);
  EXPECT_THAT(ended, IsEmpty());
  EXPECT_EQ(gameOnly->DataState(), State::Unloaded);
  EXPECT_FALSE(game.IsClipPlaying(id));
  EXPECT_TRUE(audio.IsClipPlaying(id, lobby));
  EXPECT_EQ(game.Owner().Path(), "AudioManager/GameAudio");
}

TEST_F(Audio, PlaybackGroupingAndMasterVolumesMultiply) {
  const int playback = game.PlayClip(Loaded(clip, game), {.volume = 1.5f});
  Step(3);
  const float full = Loudness();
  EXPECT_EQ(game.GetPlaybackVolume(id, playback), 1);

  audio.SetVolume(0);
  game.SetVolume(0.5f);
  Step(2);
  EXPECT_NEAR(Loudness(), full / 2, 0.005);
  EXPECT_TRUE(game.SetAllPlaybackVolume(id, 0.5f));
  AudioManager::SetMasterVolume(0.5f);
  Step(2);
  EXPECT_NEAR(Loudness(), full / 8, 0.005);
  EXPECT_EQ(game.GetPlaybackVolume(id, playback), 0.5f);
}

TEST_F(Audio, AMelodyThatLeadsTakesOverFromTheOneBefore) {
  const auto fanfare = Tone(2);
  fanfare->leads = clip->leads = true;
  const AudioPlayback music = game.Play(Loaded(Tone(5), game));
  const AudioPlayback first = game.Play(Loaded(clip, game));
  Advance(0.1);
  const AudioPlayback second = audio.Play(Loaded(fanfare, audio));
  EXPECT_EQ(first.Volume(), 0.5f) << "Both at once would be a bang.";
  Advance(0.1);
  EXPECT_TRUE(first.IsPlaying());
  Advance(0.4);
  EXPECT_FALSE(first.IsPlaying());
  EXPECT_EQ(second.Volume(), 1);
  EXPECT_EQ(music.Volume(), 1);
}

TEST_F(Audio, MusicThatYieldsMakesRoomForAMelodyHoweverItIsFaded) {
  const auto music = Tone(9), fanfare = Tone(3);
  music->yields = fanfare->leads = true;
  const AudioPlayback tune = game.Play(Loaded(music, game));
  Step(2);
  const float full = Loudness();
  audio.Play(Loaded(fanfare, audio), {.volume = 0});
  Advance(0.3);
  EXPECT_NEAR(Loudness(), full / 4, 0.005);
  tune.SetVolume(0.5f);
  Advance(1.8);
  EXPECT_NEAR(Loudness(), full / 8, 0.005);
  Advance(1.2);
  EXPECT_NEAR(Loudness(), full / 2, 0.005);
}

TEST_F(Audio, OfMelodiesThatLeadFromTheSameFrameOnlyTheLastIsHeard) {
  clip->leads = true;
  const int id = Loaded(clip, game);
  const AudioPlayback first = game.Play(id);
  const AudioPlayback second = game.Play(id);
  EXPECT_FALSE(first.IsPlaying());
  EXPECT_TRUE(second.IsPlaying());
}

}  // namespace
}  // namespace Pelzo
