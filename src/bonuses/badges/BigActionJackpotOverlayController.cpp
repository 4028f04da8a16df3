/*
 * Places ready-made badges on the reels as they land and clears them when the first reel of the
 * next spin starts. For each landing reel it reads the placement from the data forwarder, picks
 * the badge by level, chooses a row by the symbols there, and moves and shows the badge. The
 * badges in sight are kept in one list, which Play, Stop and the dimming work through. The spin's
 * data must therefore have reached the forwarder before its reels land.
 */
#include "bonuses/badges/BigActionJackpotOverlayController.h"

#include <numeric>

#include "integration/ICabinetManager.h"
#include "runtime/core/Random.h"

namespace Pelzo::Games {

PELZO_REGISTER(BigActionJackpotOverlayController);

void BigActionJackpotOverlayController::Describe(Description<BigActionJackpotOverlayController>& d) {
  using Self = BigActionJackpotOverlayController;
  d.Field("overlays", &Self::overlays)
      .Field("dataForwarder", &Self::dataForwarder)
      .Field("availabilityMonitor", &Self::availabilityMonitor)
      .Field("allowOverlaysOnGhosts", &Self::allowOverlaysOnGhosts)
      .Field("winVoiceOverSound", &Self::winVoiceOverSound)
      .Field("rollupSoundsHelper", &Self::rollupSoundsHelper)
      .Field("rollupSoundsCleanup", &Self::rollupSoundsCleanup);
}

void BigActionJackpotOverlayController::StartStep() {
  using Self = BigActionJackpotOverlayController;
  manager = BigActionJackpotManager::Of(*this);
  if (manager && manager->reelContainer) {
    manager->reelContainer->ReelBounced += {this, &Self::OnReelBounceStarted};
    // A slam can land the first reel, with its new badge, before the last has started.
    manager->reelContainer->FirstReelStarted += {this, &Self::Stop};
  } else {
    Log::Error("BigActionJackpotOverlayController - Missing ReelContainer reference.");
  }

  if (overlays.empty()) Log::Error("BigActionJackpotOverlayController - Missing Overlay Data");
  // A badge that is still hidden may not have run its own StartStep yet, so its sounds are loaded
  // from here.
  for (const auto& overlay : overlays) overlay->LoadSounds();

  if (dataForwarder) {
    dataForwarder->BigActionJackpotDataReceivedEvent += {this, &Self::OnBAJDataReceived};
  } else {
    Log::Error("BigActionJackpotOverlayController - Missing BigActionJackpotDataForwarder");
  }
  if (availabilityMonitor) availabilityMonitor->AvailabilityUpdatedEvent += {this, &Self::OnAvailabilityUpdated};
  Instance<ICabinetManager>().WinRollupCompleteEvent += {this, [this] { rollupSoundsCleanup.Perform(); }};
}

void BigActionJackpotOverlayController::Play() {
  if (!dataForwarder || !dataForwarder->Win()) return;
  for (const auto& overlay : overlaysOnReels) {
    overlay->PlaySparkleAnimation();
    overlay->PlayWinSound();
    winVoiceOverSound.Play();
  }
}

void BigActionJackpotOverlayController::Stop() {
  // The list is emptied as it is taken, so a second Stop finds nothing to do.
  for (const auto& overlay : std::exchange(overlaysOnReels, {})) {
    overlay->Stop();
    overlay->Show(false);
  }
}

void BigActionJackpotOverlayController::OnAvailabilityUpdated() {
  // The current bet overrides the dimming that the badge got from its placement when it landed.
  for (const auto& overlay : overlaysOnReels) overlay->SetDimmed(!availabilityMonitor->Available());
}

void BigActionJackpotOverlayController::OnBAJDataReceived() {
  if (dataForwarder->Win()) rollupSoundsHelper.Perform();
}

void BigActionJackpotOverlayController::OnReelBounceStarted(int reelIndex) {
  const OverlayPlacement placement =
      dataForwarder ? dataForwarder->PlacementOn(reelIndex) : OverlayPlacement::NoOverlay;
  BigActionJackpotOverlay* overlay = placement == OverlayPlacement::NoOverlay ? nullptr : GetMatchingOverlay(reelIndex);
  // Past this point the forwarder exists, since without one the placement is no badge.
  if (!overlay) return;

  // ApplyOverlayPosition finds the reel through this number, so it has to be set first.
  overlay->ReelNumber = reelIndex;
  ApplyOverlayPosition(placement, *overlay);
  overlay->Show(true);
  overlay->SetDimmed(IsIneligible(placement));
  // The badge without a level sounds whenever it lands full and eligible, the one with a level
  // only if the spin has won. With placements 1, 0, 1, reel 0 sounds and reel 2 lands without a
  // sound.
  if (placement == OverlayPlacement::Overlay && (overlay->Level() == 0 || dataForwarder->Win()))
    overlay->PlaySmartSound();
  overlay->PlaySmartAnimation();
  overlaysOnReels.emplace_back(overlay);
}

// Needs a stored list, which a placement other than no badge guarantees. With placements 0, 1, 1
// and level "3", reel 1 gets badge 0 and reel 2 gets badge 3. With 0, 0, 1 no reel is left to
// reveal the level, so reel 2 shows it at once. Without a level nothing matches, and the reel
// stays bare.
BigActionJackpotOverlay* BigActionJackpotOverlayController::GetMatchingOverlay(int reelIndex) const {
  const bool anotherMayFollow =
      IsFirstReel(reelIndex) && reelIndex + 1 < std::ssize(*dataForwarder->ReelPositionInfo());
  const std::optional<std::string> level = anotherMayFollow ? "0" : dataForwarder->Level();
  for (const auto& overlay : overlays) {
    if (overlay->Level() && std::to_string(*overlay->Level()) == level) return overlay.Get();
  }
  return nullptr;
}

bool BigActionJackpotOverlayController::IsFirstReel(int reelIndex) const {
  const auto isBare = [this](int reel) { return dataForwarder->PlacementOn(reel) == OverlayPlacement::NoOverlay; };
  // A half stop or an ineligible badge on an earlier reel counts as well. Reel 0 has no earlier
  // reels and is always first.
  return std::ranges::all_of(RowsFrom(0, reelIndex), isBare);
}

void BigActionJackpotOverlayController::ApplyOverlayPosition(OverlayPlacement placement,
                                                             BigActionJackpotOverlay& overlay) {
  // The manager and its reels need no check, because landings are only listened to when both are
  // there.
  const SymbolColumn column = manager->reelContainer->Item(overlay.ReelNumber)->DisplayingSymbolsWithHalfStops();
  const std::optional<int> row = ChooseRow(placement, column);
  const std::optional<Vec3> mount = row ? manager->MountPoint(overlay.ReelNumber, *row) : std::nullopt;
  // Without a row or a mount point the badge stays where it was last, and is still shown by the
  // caller.
  if (!mount) return;

  overlay.RowNumber = *row;
  // In an empty place there is no symbol to make room for.
  const bool centred = allowOverlaysOnGhosts && !column[*row] && !IsHalfStop(placement);
  Transform& place = overlay.GetTransform();
  place.SetWorldPosition(
      {mount->x + overlay.symbolOffsetX, mount->y + (centred ? 0 : overlay.symbolOffsetY), place.WorldPosition().z});
}

std::optional<int> BigActionJackpotOverlayController::ChooseRow(OverlayPlacement placement,
                                                                const SymbolColumn& column) const {
  const int count = std::ssize(column);
  // The column has a half stop at each end. With 5 entries, a half stop chooses between rows 0 and
  // 4, and a full badge among 1, 2 and 3.
  const std::vector<int> rows = IsHalfStop(placement) ? std::vector{0, count - 1} : RowsFrom(1, count - 2);
  if (manager->symbolPriorityList.empty() && !IsHalfStop(placement)) return AnyOf(rows);
  const std::vector<int> favourites = FavouriteRows(column, rows);
  // The rows run from the top down, so of several equally good ones the topmost is taken.
  return favourites.empty() ? std::nullopt : std::optional(favourites.front());
}

std::vector<int> BigActionJackpotOverlayController::FavouriteRows(const SymbolColumn& column,
                                                                  const std::vector<int>& rows) const {
  std::vector<int> favourites;
  for (const std::string& name : manager->symbolPriorityList) {
    std::ranges::copy_if(rows, std::back_inserter(favourites), [&](int row) {
      return column[row] ? column[row]->SymbolName() == name : allowOverlaysOnGhosts && name == "GH";
    });
    // A better name ends the search, however many rows a later one would match. With the list "A",
    // "B" and rows 1 to 3 showing B, A, A, the result is 2 and 3.
    if (!favourites.empty()) break;
  }
  return favourites;
}

std::vector<int> BigActionJackpotOverlayController::RowsFrom(int first, int count) {
  // A negative count, as from a column with fewer than two entries, gives an empty list instead of
  // a huge size.
  std::vector<int> rows(std::max(count, 0));
  std::iota(rows.begin(), rows.end(), first);
  return rows;
}

int BigActionJackpotOverlayController::AnyOf(const std::vector<int>& rows) {
  // The list must not be empty, or at() throws.
  return rows.at(Random::Instance().Integer(0, std::ssize(rows)));
}

}  // namespace Pelzo::Games
