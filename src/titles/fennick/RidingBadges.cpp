// Jackpot badges that ride on the symbols, and so move with a nudge.

#include "bonuses/badges/BigActionJackpotOverlayController.h"
#include "bonuses/nudge/NudgeReelController.h"
#include "titles/fennick/SymbolWithOverlay.h"

namespace Pelzo::Games {

/// While its symbol is out of sight, its entrance waits.
class BigActionJackpotOverlay_SubSymbols : public BigActionJackpotOverlay {
 public:
  void PlaySmartAnimation() override {
    if (!ClipOf(smartAnimationClip)) return;
    Show(true);
    playSmartWhenEnabled = !Owner().IsActiveInHierarchy();
    if (!playSmartWhenEnabled) BigActionJackpotOverlay::PlaySmartAnimation();
  }

 protected:
  void EnableStep() override {
    BigActionJackpotOverlay::EnableStep();
    if (std::exchange(playSmartWhenEnabled, false)) BigActionJackpotOverlay::PlaySmartAnimation();
  }

 private:
  bool playSmartWhenEnabled = false;
};
PELZO_REGISTER(BigActionJackpotOverlay_SubSymbols);

/// A nudge is taken to be one row down, so on a reel that nudges a badge starts one row higher. Rows count from the
/// window's top here, and such a reel's ring needs two places above it.
class BigActionJackpotOverlayController_SubSymbols : public BigActionJackpotOverlayController {
 public:
  static void Describe(Description<BigActionJackpotOverlayController_SubSymbols>& d) {
    using Self = BigActionJackpotOverlayController_SubSymbols;
    d.Base<BigActionJackpotOverlayController>()
        .Field("nudgeController", &Self::nudgeController, Required)
        .Field("symbolContainer", &Self::symbolContainer, Required);
  }

  void Stop() override {
    for (const auto& symbol : std::exchange(symbolsContainingOverlays, {})) {
      if (symbol) symbol->ReturnOverlay(*symbolContainer);
    }
    BigActionJackpotOverlayController::Stop();
  }

 private:
  void ApplyOverlayPosition(OverlayPlacement placement, BigActionJackpotOverlay& overlay) override {
    const Reel& reel = *manager->reelContainer->Item(overlay.ReelNumber);
    const int drop = nudgeController->IsReelNudging(overlay.ReelNumber) ? 1 : 0;
    overlay.RowNumber = IsHalfStop(placement) ? HalfStopRow(reel, drop) : FullRow(reel, drop);

    auto* carrier = dynamic_cast<ISymbolWithOverlay*>(reel.GetSymbol(overlay.RowNumber - drop));
    if (!carrier) return;
    symbolsContainingOverlays.emplace_back(carrier);
    carrier->PlaceOverlay(overlay.Owner(), overlay.RowNumber);
  }

  // These two give the row in which the badge will come to rest.
  int FullRow(const Reel& reel, int drop) const { return BestOf(reel, RowsFrom(1 - drop, reel.ReelHeight())) + drop; }
  int HalfStopRow(const Reel& reel, int drop) const { return drop ? -1 : BestOf(reel, {0, reel.ReelHeight() + 1}); }

  /// Of some places that count from the half stop above the window.
  int BestOf(const Reel& reel, const std::vector<int>& places) const {
    const std::vector<int> favourites = FavouriteRows(reel.DisplayingSymbolsWithHalfStops(), places);
    return AnyOf(favourites.empty() ? places : favourites) - 1;
  }

  Ref<NudgeReelController> nudgeController;
  /// Where the badges wait between their spins.
  Ref<Object> symbolContainer;
  std::vector<Ref<ISymbolWithOverlay>> symbolsContainingOverlays;
};
PELZO_REGISTER(BigActionJackpotOverlayController_SubSymbols);

}  // namespace Pelzo::Games
