#pragma once

#include "bonuses/badges/BigActionJackpotAvailability.h"
#include "bonuses/badges/BigActionJackpotDataForwarder.h"
#include "bonuses/badges/BigActionJackpotManager.h"
#include "bonuses/badges/BigActionJackpotOverlay.h"
#include "engine/flow/contract/DelayObject.h"

namespace Pelzo::Games {

/// Puts a badge on each reel that has one as it lands, and takes them away when the next spin begins. The first says
/// only "jackpot", so that the second reveals the level.
class BigActionJackpotOverlayController : public Component {
 public:
  static void Describe(Description<BigActionJackpotOverlayController>& d);

  /// Celebrates the badges, if they have won.
  void Play();
  virtual void Stop();

 protected:
  void StartStep() override;

  /// Moves the badge to a row of its reel, if one suits it.
  virtual void ApplyOverlayPosition(OverlayPlacement placement, BigActionJackpotOverlay& overlay);
  /// Of some rows of a column, those whose symbol comes first in the priority list. None when it lists none of them.
  std::vector<int> FavouriteRows(const SymbolColumn& column, const std::vector<int>& rows) const;
  /// The `count` numbers from `first` on.
  static std::vector<int> RowsFrom(int first, int count);
  static int AnyOf(const std::vector<int>& rows);

  Ref<BigActionJackpotManager> manager;

 private:
  void OnReelBounceStarted(int reelIndex);
  void OnAvailabilityUpdated();
  void OnBAJDataReceived();

  BigActionJackpotOverlay* GetMatchingOverlay(int reelIndex) const;
  bool IsFirstReel(int reelIndex) const;
  std::optional<int> ChooseRow(OverlayPlacement placement, const SymbolColumn& column) const;

  GameClip winVoiceOverSound{*this};
  /// Gives the win meter the jackpot's own sounds, and takes them away again after the count.
  DelayObject rollupSoundsHelper;
  DelayObject rollupSoundsCleanup;
  Ref<BigActionJackpotDataForwarder> dataForwarder;
  std::vector<Ref<BigActionJackpotOverlay>> overlays;
  Ref<BigActionJackpotAvailability> availabilityMonitor;
  bool allowOverlaysOnGhosts = true;

  std::vector<Ref<BigActionJackpotOverlay>> overlaysOnReels;
};

}  // namespace Pelzo::Games
