#pragma once

#include "casino/lobby/carousel/tiles/BaseItem.h"
#include "casino/lobby/carousel/tiles/PartyTournamentBadge.h"
#include "casino/lobby/carousel/tiles/TileIndicators.h"

namespace Pelzo::Casino {

/// A game's tile: playable or locked, perhaps still to be downloaded, and loading while the game is launched.
/// What happens to it is written into its model.
class SlotItem : public BaseItem {
 public:
  static void Describe(Description<SlotItem>& d);

  void SetDataModel(const ItemModelPointer& dataModel) override;
  void Activate() override { ResetGameState(); }
  /// A locked tile shakes its lock, and is selected all the same.
  bool OnItemClick() override;

  /// Shows the model's state afresh, which ends any display of progress.
  void ResetGameState();
  void Unlock();
  void SetPartyTournamentAvailable(std::int64_t expiryTime);
  /// From 0 to 1. At 1 the display ends, and the game counts as downloaded.
  void ShowProgress(float progress);

 protected:
  bool IsIn(std::string_view state) const { return game && game->State == state; }
  virtual void StateShown() {}

 private:
  ClipLease AudioLocked{*this};
  Ref<Object> BodyEnabled;
  Ref<Object> BodyDisabled;
  Ref<SlotItemLoadingIndicator> LoadingIndicator;
  Ref<SlotItemDownloadIndicator> DownloadIndicator;
  Ref<SlotItemLockIndicator> LockIndicator;
  Ref<Object> OpenSash;
  Ref<PartyTournamentBadge> tournamentBadge;

  /// None when the server gave a game's template to something else.
  std::shared_ptr<SlotItemModel> game;
  bool isInProgress = false;
};

/// A game's tile with jackpot meters, which are dimmed while it is locked.
class ProgressiveSlotItem : public SlotItem {
 public:
  static void Describe(Description<ProgressiveSlotItem>& d);

 protected:
  void EnableStep() override { StateShown(); }
  void StateShown() override;

 private:
  Ref<Animator> meterAnimator;
};

class ComingSoonItem : public SlotItem {};

}  // namespace Pelzo::Casino
