#pragma once

#include "engine/slot/reels/ReelContainer.h"
#include "engine/slot/reels/sounds/ReelAudioPlayer.h"
#include "tests/engine/FlowStage.h"

namespace Pelzo::Games {

/// A stage with one of the shared reel windows before a camera. Symbols are the letters A to E and S; any other letter
/// of a strip is an empty place. Every symbol has the shared clips, and the sprite sequence "Shine" of one second.
class ReelStage : public FlowStage {
 public:
  struct Setup {
    std::string window = "ReelWindow5x3";
    /// What the window's `set` holds.
    std::string set;
    /// More of the scene, beside `Window`, `SymbolWindowForwarder` and `PaylinesForwarder`.
    std::string objects;
    /// Every reel has this one, a letter a place, and rests on its start.
    std::string strip = "ABCDESAEDCBA";
    PaylinePatterns paylines;
  };

  ReelStage();

  /// Takes the place of the window before.
  void Open(const Setup& setup);
  /// As a reply does: the forwarders hear of the stops, and then the reels.
  void Reply(const std::vector<int>& stops);
  void SpinTo(const std::vector<int>& stops);
  /// Waits for the spin's end, and fails the test without one.
  void Settle();
  /// Waits until the reels have told this.
  void Await(const std::string& entry);

  /// What the player sees in a reel's rows, by where the symbols stand, and "." for none.
  std::string Seen(int reelIndex) const;
  /// The same for all reels, divided by blanks.
  std::string Seen() const;
  /// The reels' events since this was last asked: "first start0 all slam-1 bounce0 stop0 end".
  std::string Told() { return std::exchange(told, {}); }

  /// Notes these sounds from now on, if they last until the end of the frame that they begin in.
  void Listen(const std::vector<std::string>& sounds);
  /// Their places in that list, in the order in which they began since this was last asked.
  std::vector<int> Heard() { return std::exchange(heard, {}); }
  bool IsSounding(const std::string& sound) { return !GameLayerAudio::AllOf(LoadAsset<SoundClip>(sound)).empty(); }

  Ref<ReelContainer> reels;

 private:
  void NoteEvents();
  void NoteSounds();

  std::string told;
  std::vector<AssetRef<SoundClip>> listenedFor;
  std::vector<int> heard;
  int lastPlayback = 0;
};

}  // namespace Pelzo::Games
