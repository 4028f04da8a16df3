/*
 * Drives the lock, download and loading signs of a tile through one shared pair of steps: Enter
 * switches a sign on and plays a clip, and Leave plays a clip whose end calls TurnOff. isLeaving
 * records that such an end is awaited, so that DisableStep can put away a sign that is cut off
 * midway.
 */
#include "casino/lobby/carousel/tiles/TileIndicators.h"

#include "runtime/text/TextPattern.h"

namespace Pelzo::Casino {

PELZO_REGISTER(SlotItemLockIndicator);
PELZO_REGISTER(SlotItemDownloadIndicator);
PELZO_REGISTER(SlotItemLoadingIndicator);

void TileIndicator::Describe(Description<TileIndicator>& d) {
  d.Field("Animator", &TileIndicator::animator, Required)
      .Operation("HideAnimationComplete", &TileIndicator::TurnOff)
      .Operation("UnlockAnimationComplete", &TileIndicator::TurnOff);
}

void TileIndicator::Enter(AnimatorName state) {
  // Cancels a leave that was under way; otherwise DisableStep would switch off a sign that has
  // since come back.
  isLeaving = false;
  Owner().SetActive(true);
  animator->Play(state, 0);
}

void TileIndicator::Leave(AnimatorName state) {
  isLeaving = true;
  animator->Play(state);
}

// A tile that scrolls out of view forgets its clips, so the end of this one would never come.
void TileIndicator::DisableStep() {
  if (isLeaving) TurnOff();
}

void SlotItemLockIndicator::Describe(Description<SlotItemLockIndicator>& d) {
  d.Base<TileIndicator>().Field("LevelTxt", &SlotItemLockIndicator::LevelTxt);
}

void SlotItemLockIndicator::Unlock() {
  // Leave does not switch the sign on by itself, and the tile's reset has turned the lock off just
  // before this call.
  Owner().SetActive(true);
  Leave("Unlock");
}

void SlotItemLockIndicator::SetLevelText(std::string_view text) { SetText(LevelTxt, text); }

void SlotItemLoadingIndicator::Describe(Description<SlotItemLoadingIndicator>& d) {
  using Self = SlotItemLoadingIndicator;
  d.Base<TileIndicator>()
      .Field("LoadingIndicatorFill", &Self::LoadingIndicatorFill)
      .Field("LoadingIndicatorFillStartXPos", &Self::LoadingIndicatorFillStartXPos)
      .Field("LoadingIndicatorFillEndXPos", &Self::LoadingIndicatorFillEndXPos);
}

void SlotItemLoadingIndicator::SetProgress(float amount) {
  if (!LoadingIndicatorFill) return;
  // Only x moves, in proportion to the amount: with ends of -80 and 0, an amount of 0.25 puts the
  // fill at -60.
  LoadingIndicatorFill->GetTransform().position.x =
      Lerp(LoadingIndicatorFillStartXPos, LoadingIndicatorFillEndXPos, amount);
}

}  // namespace Pelzo::Casino
