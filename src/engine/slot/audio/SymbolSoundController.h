#pragma once

#include "engine/flow/audio/GameClip.h"
#include "engine/flow/contract/FlowStep.h"
#include "engine/flow/forwarders/SymbolWindowForwarder.h"
#include "engine/flow/forwarders/WinMatch.h"
#include "engine/flow/forwarders/WinsForwarder.h"
#include "runtime/content/IChecked.h"

namespace Pelzo::Games {

/// Plays the sound of the spin's best win. The scene must forward the window before the wins.
class SymbolSoundController : public FlowStep, public IChecked {
 public:
  /// The first entry that fits the win's name counts, and failing that the first that fits one of its symbols.
  struct SymbolAudioClipEntry {
    static void Describe(Description<SymbolAudioClipEntry>& d);

    /// Any part of the name.
    std::string winName;
    std::string symbolName;
    int symbolCount = WinMatch::AnyCount;
    AssetRef<SoundClip> symbolAudioClip;
  };

  static void Describe(Description<SymbolSoundController>& d);

  void Check(const Report& report) override;

 protected:
  void WakeStep() override;
  void DisableStep() override { playback.Stop(); }
  void Perform() override;
  void Interrupt() override;

 private:
  void WinsHandler(const WinList& wins);
  const SymbolAudioClipEntry* EntryFor(const IWinData& win) const;
  bool HasSymbol(const IWinData& win, const std::string& symbolName) const;

  Ref<WinsForwarder> winsForwarder;
  Ref<ISymbolWindowForwarder> symbolWindowForwarder;
  /// It finishes as the sound starts, instead of when it ends.
  bool playSoundAsOneShot = true;
  std::vector<SymbolAudioClipEntry> symbolAudioEntries;

  GameClips held{*this};
  SymbolWindow currentSymbolWindow;
  AssetRef<SoundClip> clipToPlay;
  AudioPlayback playback;
};

}  // namespace Pelzo::Games
