#pragma once

#include <unordered_map>
#include <vector>

#include "runtime/core/Component.h"
#include "runtime/sound/SoundClip.h"
#include "toolkit/audio/AudioPlaybackParameters.h"

namespace Pelzo {

/// Keeps the data of each clip in memory for as long as it has references or playbacks, for all groupings together.
/// Callbacks come from its monitor, never from inside a request.
class ClipCoordinator : public Component {
 public:
  /// Adds a reference, and gives the clip's id. A load that fails drops all references.
  int LoadClipReference(const AssetRef<SoundClip>& clip, const ClipLoadedCallback& onLoad = {});
  /// Removes a reference. The callback waits until the data is gone.
  void UnloadClipReference(int clipId, const ClipUnloadedCallback& onUnload = {});

  /// The clip while it is loaded and has references, or else null.
  SoundClip* GetClip(int clipId) const;
  bool IsClipLoaded(int clipId) const { return GetClip(clipId) != nullptr; }

  /// -1 for a clip that it does not know.
  int GetPlayCount(int clipId) const;
  void IncrementPlayCount(int clipId);
  void DecrementPlayCount(int clipId);

 private:
  struct Record {
    AssetRef<SoundClip> clip;
    int references = 0;
    int playCount = 0;
    /// Its data is being loaded or unloaded. Whatever is asked meanwhile is seen to when that ends.
    bool busy = false;
    ClipLoadedCallback loaded;
    ClipUnloadedCallback unloaded;
  };

  Record* Find(int clipId);
  void BeginLoad(Record& record);
  void UnloadIfUnused(int clipId);
  void Watch(std::vector<int>& list, int clipId);

  void ResumeMonitoring();
  Routine Monitor();
  void CompleteLoad(int clipId);
  void CompleteUnload(int clipId);

  std::unordered_map<int, Record> records;
  std::vector<int> loadingAudio;
  std::vector<int> unloadingAudio;
  Callback<> orphanedUnloadCallbacks;
  RoutineHandle monitor;
};

}  // namespace Pelzo
