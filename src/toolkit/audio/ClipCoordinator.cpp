#include "toolkit/audio/ClipCoordinator.h"

#include "runtime/core/Application.h"

namespace Pelzo {
namespace {

using State = SoundClip::State;

bool Holds(const std::vector<int>& list, int clipId) { return std::ranges::find(list, clipId) != list.end(); }

}  // namespace

int ClipCoordinator::LoadClipReference(const AssetRef<SoundClip>& clip, const ClipLoadedCallback& onLoad) {
  Record& record = records[clip->Id()];
  record.clip = clip;
  ++record.references;
  record.loaded += onLoad;
  if (!record.busy) BeginLoad(record);
  return clip->Id();
}

void ClipCoordinator::UnloadClipReference(int clipId, const ClipUnloadedCallback& onUnload) {
  Record* record = Find(clipId);
  if (!record) {
    orphanedUnloadCallbacks += [clipId, onUnload] { onUnload(clipId); };
    return ResumeMonitoring();
  }
  record->unloaded += onUnload;
  record->references = std::max(record->references - 1, 0);
  UnloadIfUnused(clipId);
}

SoundClip* ClipCoordinator::GetClip(int clipId) const {
  const auto found = records.find(clipId);
  if (found == records.end()) return nullptr;
  const Record& record = found->second;
  const bool loaded = !record.busy && record.references > 0 && record.clip->DataState() == State::Loaded;
  return loaded ? record.clip.get() : nullptr;
}

int ClipCoordinator::GetPlayCount(int clipId) const {
  const auto found = records.find(clipId);
  return found == records.end() ? -1 : found->second.playCount;
}

void ClipCoordinator::IncrementPlayCount(int clipId) {
  if (Record* record = Find(clipId)) ++record->playCount;
}

void ClipCoordinator::DecrementPlayCount(int clipId) {
  if (Record* record = Find(clipId)) --record->playCount;
  UnloadIfUnused(clipId);
}

ClipCoordinator::Record* ClipCoordinator::Find(int clipId) {
  const auto found = records.find(clipId);
  return found == records.end() ? nullptr : &found->second;
}

void ClipCoordinator::BeginLoad(Record& record) {
  record.clip->LoadData();
  record.busy = record.clip->DataState() != State::Loaded;
  Watch(loadingAudio, record.clip->Id());
}

void ClipCoordinator::UnloadIfUnused(int clipId) {
  Record* record = Find(clipId);
  if (!record || record->references > 0 || record->playCount > 0) return;
  // A load that is still to be reported comes first, even if the data was there already.
  if (record->busy || Holds(loadingAudio, clipId)) return;
  record->busy = true;
  record->clip->UnloadData();
  Watch(unloadingAudio, clipId);
}

void ClipCoordinator::Watch(std::vector<int>& list, int clipId) {
  if (!Holds(list, clipId)) list.push_back(clipId);
  ResumeMonitoring();
}

void ClipCoordinator::ResumeMonitoring() {
  if (!monitor.IsRunning() && !App().IsQuitting()) Run(monitor, Monitor());
}

Routine ClipCoordinator::Monitor() {
  while (orphanedUnloadCallbacks || !loadingAudio.empty() || !unloadingAudio.empty()) {
    co_await NextFrame();
    // Callbacks make new requests, which wait for the next pass.
    const std::vector<int> loads = loadingAudio;
    const std::vector<int> unloads = unloadingAudio;
    orphanedUnloadCallbacks.Take()();
    for (const int clipId : loads) CompleteLoad(clipId);
    for (const int clipId : unloads) CompleteUnload(clipId);
  }
}

void ClipCoordinator::CompleteLoad(int clipId) {
  Record& record = records.at(clipId);
  if (record.clip->DataState() == State::Loading) return;
  const bool loaded = record.clip->DataState() == State::Loaded;
  std::erase(loadingAudio, clipId);
  record.busy = false;
  if (!loaded) record.references = 0;
  record.loaded.Take()(clipId, loaded);
  UnloadIfUnused(clipId);
}

void ClipCoordinator::CompleteUnload(int clipId) {
  Record& record = records.at(clipId);
  if (record.clip->DataState() == State::Loaded) return;
  std::erase(unloadingAudio, clipId);
  record.busy = false;
  record.unloaded.Take()(clipId);
  if (record.busy) return;
  // Loads that came in meanwhile are owed their callbacks, even those that were given back since.
  if (record.references > 0 || record.loaded) return BeginLoad(record);
  records.erase(clipId);
}

}  // namespace Pelzo
