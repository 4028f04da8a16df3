/*
 * Chooses a clip when wins arrive and plays it when performed. The window handler stores the
 * symbols, WinsHandler takes the best win to EntryFor, and `clipToPlay` carries the choice to
 * Perform. As the choice is made when the wins arrive, a window that comes later does not alter
 * it.
 */
#include "engine/slot/audio/SymbolSoundController.h"

#include "engine/slot/reels/SymbolNames.h"

namespace Pelzo::Games {

PELZO_REGISTER(SymbolSoundController);

void SymbolSoundController::SymbolAudioClipEntry::Describe(Description<SymbolAudioClipEntry>& d) {
  d.Field("winName", &SymbolAudioClipEntry::winName)
      .Field("symbolName", &SymbolAudioClipEntry::symbolName)
      .Field("symbolCount", &SymbolAudioClipEntry::symbolCount)
      .Field("symbolAudioClip", &SymbolAudioClipEntry::symbolAudioClip);
}

void SymbolSoundController::Describe(Description<SymbolSoundController>& d) {
  d.Field("winsForwarder", &SymbolSoundController::winsForwarder, Required)
      .Field("playSoundAsOneShot", &SymbolSoundController::playSoundAsOneShot)
      .Field("symbolWindowForwarder", &SymbolSoundController::symbolWindowForwarder)
      .Field("symbolAudioEntries", &SymbolSoundController::symbolAudioEntries);
}

void SymbolSoundController::Check(const Report& report) {
  for (const SymbolAudioClipEntry& entry : symbolAudioEntries) {
    CheckSymbolNames(*this, {entry.symbolName}, report);
    // Both tests in EntryFor would pass over such an entry.
    if (entry.winName.empty() && entry.symbolName.empty()) {
      report("No win fits an entry of symbolAudioEntries with neither a winName nor a symbolName. Give it one.");
    }
  }
}

void SymbolSoundController::WakeStep() {
  for (const SymbolAudioClipEntry& entry : symbolAudioEntries) held.Add(entry.symbolAudioClip);
  winsForwarder->ForwardWins += {this, &SymbolSoundController::WinsHandler};
  // Without this forwarder the window stays empty, so entries can match by win name only.
  if (!symbolWindowForwarder) return;
  symbolWindowForwarder->SymbolWindowChanged +=
      {this, [this](const SymbolWindow& window, bool) { currentSymbolWindow = window; }};
}

void SymbolSoundController::Perform() {
  if (!clipToPlay) return Finish();
  playback = GameLayerAudio::Play(clipToPlay);
  // The choice is kept in this case, so another performance plays the sound again.
  if (playSoundAsOneShot) return Finish();
  FinishAtEndStateAfter(Pause(clipToPlay->Length()));
}

void SymbolSoundController::Interrupt() {
  playback.Stop();
  // Performing again is then silent until new wins bring a choice.
  clipToPlay = nullptr;
}

void SymbolSoundController::WinsHandler(const WinList& wins) {
  // Of equal awards the first counts. An empty list clears the choice.
  const auto best = std::ranges::max_element(wins, {}, &IWinData::AwardValue);
  const SymbolAudioClipEntry* entry = best == wins.end() ? nullptr : EntryFor(*best);
  clipToPlay = entry ? entry->symbolAudioClip : nullptr;
}

const SymbolSoundController::SymbolAudioClipEntry* SymbolSoundController::EntryFor(const IWinData& win) const {
  const SymbolAudioClipEntry* bySymbol = nullptr;
  for (const SymbolAudioClipEntry& entry : symbolAudioEntries) {
    if (entry.symbolCount != WinMatch::AnyCount && entry.symbolCount != std::ssize(win.SymbolLocations)) continue;
    // A name match returns at once, even after a symbol match: with a symbol entry first and the
    // winName "Big" second, a win called "BigWin" takes the second. An empty name is ruled out, as
    // it would be found in any string.
    if (!entry.winName.empty() && win.WinName.find(entry.winName) != std::string::npos) return &entry;
    if (!bySymbol && !entry.symbolName.empty() && HasSymbol(win, entry.symbolName)) bySymbol = &entry;
  }
  return bySymbol;
}

bool SymbolSoundController::HasSymbol(const IWinData& win, const std::string& symbolName) const {
  return std::ranges::any_of(win.SymbolLocations, [&](SymbolLocation cell) {
    // A cell outside the stored window is no match, which also covers a window that has not come
    // yet.
    if (cell.reel < 0 || cell.reel >= std::ssize(currentSymbolWindow)) return false;
    const std::vector<std::string>& column = currentSymbolWindow[cell.reel];
    return cell.row >= 0 && cell.row < std::ssize(column) && column[cell.row] == symbolName;
  });
}

}  // namespace Pelzo::Games
