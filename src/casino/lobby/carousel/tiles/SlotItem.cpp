/*
 * Draws a game's tile from its SlotItemModel, and writes unlocking, downloading and tournament
 * times back into that model. New data, an activation, an unlock and a tournament's time all go
 * through ResetGameState, which ends by calling StateShown for subclasses. ShowProgress works
 * beside it, and its display lasts until the progress reaches 1 or the next reset.
 */
#include "casino/lobby/carousel/tiles/SlotItem.h"

namespace Pelzo::Casino {

PELZO_REGISTER(SlotItem);
PELZO_REGISTER(ProgressiveSlotItem);
PELZO_REGISTER(ComingSoonItem);

void SlotItem::Describe(Description<SlotItem>& d) {
  d.Base<BaseItem>()
      .Field("AudioLocked", &SlotItem::AudioLocked)
      .Field("BodyEnabled", &SlotItem::BodyEnabled)
      .Field("BodyDisabled", &SlotItem::BodyDisabled)
      .Field("LoadingIndicator", &SlotItem::LoadingIndicator)
      .Field("DownloadIndicator", &SlotItem::DownloadIndicator)
      .Field("LockIndicator", &SlotItem::LockIndicator, Required)
      .Field("OpenSash", &SlotItem::OpenSash)
      .Field("PartyTournamentBadge", &SlotItem::tournamentBadge);
}

void SlotItem::SetDataModel(const ItemModelPointer& dataModel) {
  BaseItem::SetDataModel(dataModel);
  // The cast gives null for a model of another type. IsIn is then false for every state, so such a
  // tile is neither locked nor playable, and ResetGameState leaves its look alone.
  game = std::dynamic_pointer_cast<SlotItemModel>(dataModel);
  ResetGameState();
}

bool SlotItem::OnItemClick() {
  // A locked tile skips the base so that AudioLocked sounds in place of AudioDown, and therefore
  // has to send the click analytic itself.
  if (!IsIn(SlotItemModel::STATE_LOCKED)) return BaseItem::OnItemClick();
  LockIndicator->Shake();
  AudioLocked.Play();
  SendClickAnalytic();
  return true;
}

void SlotItem::ResetGameState() {
  if (!game) return;
  const bool playable = IsIn(SlotItemModel::STATE_PLAYABLE);
  if (tournamentBadge) {
    tournamentBadge->SetLockedState(!playable);
    tournamentBadge->SetExpirationTime(game->PartyTournamentExpiration);
  }
  SetActive(BodyEnabled, playable);
  SetActive(BodyDisabled, !playable);
  SetActive(OpenSash, playable && game->isOpen);

  LockIndicator->SetLevelText(std::to_string(game->UnlockLevel));
  // Any state other than playable shows the lock, not just the locked one.
  playable ? LockIndicator->TurnOff() : LockIndicator->Default();
  // The download sign is only for a game that is playable; a locked one does not show it even if
  // its content is still to be fetched.
  if (DownloadIndicator) playable && !game->isDownloaded ? DownloadIndicator->Idle() : DownloadIndicator->TurnOff();
  if (LoadingIndicator) LoadingIndicator->TurnOff();
  isInProgress = false;
  StateShown();
}

void SlotItem::Unlock() {
  if (!IsIn(SlotItemModel::STATE_LOCKED)) return;
  game->State = SlotItemModel::STATE_PLAYABLE;
  ResetGameState();
  // Comes after the reset, which has just turned the lock off: this switches it on again to play
  // its unlock clip.
  LockIndicator->Unlock();
}

void SlotItem::SetPartyTournamentAvailable(std::int64_t expiryTime) {
  if (game) game->PartyTournamentExpiration = expiryTime;
  ResetGameState();
}

void SlotItem::ShowProgress(float progress) {
  // The first call swaps the download sign for the loading one. Later calls find the flag set and
  // only move the bar, until a reset clears it.
  if (!std::exchange(isInProgress, true)) {
    if (LoadingIndicator) LoadingIndicator->Show();
    if (DownloadIndicator && DownloadIndicator->Owner().IsActive()) DownloadIndicator->Hide();
  }
  if (LoadingIndicator) LoadingIndicator->SetProgress(progress);
  if (progress < 1) return;
  if (LoadingIndicator) LoadingIndicator->Hide();
  if (game) game->isDownloaded = true;
}

void ProgressiveSlotItem::Describe(Description<ProgressiveSlotItem>& d) {
  d.Base<SlotItem>().Field("Animator", &ProgressiveSlotItem::meterAnimator, Required);
}

void ProgressiveSlotItem::StateShown() {
  // In a state other than these two, the meters keep the clip they had.
  if (IsIn(SlotItemModel::STATE_PLAYABLE)) meterAnimator->Play("Enabled");
  if (IsIn(SlotItemModel::STATE_LOCKED)) meterAnimator->Play("Disabled");
}

}  // namespace Pelzo::Casino
