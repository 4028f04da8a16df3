/*
 * Ties the hold on a sound to whether its holder wants it. `Load` records the wish and takes the
 * lease once the game has loaded; `Unload` withdraws the wish, drops what is pending and releases
 * the lease. A shared event lets a step ask one holder of a sound to let go. `GameClips` passes
 * loads and unloads on to its clips, and the codecs refill both kinds of field from plain sounds.
 */
#include "engine/flow/audio/GameClip.h"

#include "engine/flow/contract/GameLoadUtility.h"
#include "runtime/base/Relay.h"

namespace Pelzo::Games {
namespace {

struct ClipHolders : Singleton<ClipHolders> {
  /// The holder that complies empties the argument.
  Event<AssetRef<SoundClip>&> UnloadRequestEvent;
};

}  // namespace

GameClip::GameClip() { lease.LoadedEvent += Relay(this, LoadedEvent); }

GameClip::GameClip(Component& holder) : GameClip() {
  holder.BeforeEnableEvent += {this, &GameClip::Load};
  holder.AfterDisableEvent += {this, &GameClip::Unload};
}

void GameClip::SetClip(AssetRef<SoundClip> clip) {
  lease.SetClip(std::move(clip));
  // A sound that is set while the holder is already enabled would otherwise stay unloaded until
  // the next enable.
  if (wanted) Load();
}

void GameClip::Load() {
  // Recorded before the early return, so that a clip without a sound loads as soon as `SetClip`
  // gives it one.
  wanted = true;
  if (!lease || App().IsQuitting()) return;
  GameLoadUtility::RunAfterGameLoaded(whileWanted, {this, &GameClip::Acquire});
}

void GameClip::Unload() {
  wanted = false;
  // Drops both a load that still waits for the game and the handler for unload requests.
  whileWanted.Clear();
  lease.Release();
}

void GameClip::UnloadOneHolderOf(const AssetRef<SoundClip>& clip) {
  AssetRef<SoundClip> request = clip;
  if (auto* holders = ClipHolders::Existing()) holders->UnloadRequestEvent(request);
}

// Until the game has loaded no lease is held, so `IsLoading` alone would say no and `Ready` would
// end too soon.
bool GameClip::IsPending() const { return IsLoading() || (lease && wanted && !GameLoadUtility::GameLoaded()); }

AudioPlayback GameClip::Play(const AudioPlaybackParameters& parameters) const {
  return GameLayerAudio::Play(GetClip(), parameters);
}

void GameClip::PlayWhenLoaded() {
  if (!wanted) return;
  GameLoadUtility::RunAfterGameLoaded(whileWanted, {this, [this] {
                                                      Acquire();
                                                      lease.PlayWhenLoaded();
                                                    }});
}

void GameClip::Acquire() {
  lease.AcquireIn(GameLayerAudio::Grouping());
  whileWanted.Add(ClipHolders::Instance().UnloadRequestEvent, {this, &GameClip::UnloadRequestHandler});
}

void GameClip::UnloadRequestHandler(AssetRef<SoundClip>& clip) {
  // A request that another holder has met arrives here as null and no longer matches, so one
  // request frees one hold.
  if (!lease.IsHeld() || clip != GetClip()) return;
  clip = nullptr;
  Unload();
}

GameClips::GameClips(Component& holder) {
  holder.BeforeEnableEvent += {this, &GameClips::Load};
  holder.AfterDisableEvent += {this, &GameClips::Unload};
}

GameClip& GameClips::Add(AssetRef<SoundClip> clip) {
  // Growing a deque at its end moves no element, so references handed out earlier and handlers
  // bound to the clips stay valid.
  GameClip& added = clips.emplace_back();
  added.SetClip(std::move(clip));
  // `SetClip` has not loaded it, as the new clip's own `wanted` is still false; the list's flag
  // decides.
  if (wanted) added.Load();
  return added;
}

void GameClips::Load() {
  wanted = true;
  for (GameClip& clip : clips) clip.Load();
}

void GameClips::Unload() {
  wanted = false;
  for (GameClip& clip : clips) clip.Unload();
}

}  // namespace Pelzo::Games

namespace Pelzo {

void FieldCodec<Games::GameClip>::Read(Games::GameClip& field, ValueReader& reader) {
  AssetRef<SoundClip> clip;
  ReadField(clip, reader);
  field.SetClip(std::move(clip));
}

void FieldCodec<Games::GameClips>::Read(Games::GameClips& field, ValueReader& reader) {
  std::vector<AssetRef<SoundClip>> clips;
  ReadField(clips, reader);
  // Clearing keeps the list's `wanted`, so sounds read while the holder is enabled load as they
  // are added.
  field.Clear();
  for (const AssetRef<SoundClip>& clip : clips) field.Add(clip);
}

void FieldCodec<Games::GameClips>::Copy(Games::GameClips& to, const Games::GameClips& from, const CopyMap&) {
  to.Clear();
  // Only the sounds are carried over. Whether they load depends on the wish of `to`, not on that
  // of `from`.
  for (const Games::GameClip& clip : from) to.Add(clip.GetClip());
}

}  // namespace Pelzo
