#include "cabinet/dash/BetMeter.h"

#include "cabinet/buttons/IncrementBetButton.h"
#include "model/CoinUtils.h"

namespace Pelzo {

using enum DashButtonType;

PELZO_REGISTER(BetMeter);

void BetMeter::Describe(Description<BetMeter>& d) {
  d.Field("dash", &BetMeter::dash, Required)
      .Field("buttons", &BetMeter::buttons, Required)
      .Field("wagerLabel", &BetMeter::wagerLabel, Required)
      .Field("betMeterAnimator", &BetMeter::betMeterAnimator, Required)
      .Field("maxBetTooltip", &BetMeter::maxBetTooltip, Required)
      .Field("nextBetUnlockTooltip", &BetMeter::nextBetUnlockTooltip, Required)
      .Field("qualifiedToast", &BetMeter::qualifiedToast, Required)
      .Field("notQualifiedToast", &BetMeter::notQualifiedToast, Required)
      .Field("changeBetSound", &BetMeter::changeBetSound)
      .Field("maxBetSound", &BetMeter::maxBetSound)
      .Field("repeatBetSound", &BetMeter::repeatBetSound);
}

void BetMeter::SetBetIndex(int index) {
  if (ladder.TopIndex() < 0) return;
  AnnounceMove(currentBetIndex, index);
  const bool wasMaxBet = IsMaxBet();
  currentBetIndex = ladder.NearestUnlocked(index);
  // The button of that name either raises the bet or spins.
  if (IsMaxBet() != wasMaxBet) {
    for (DashButton* button : buttons->GetButtons(MaxBet)) button->ForgetPress();
  }
  ShowWager();
  UpdateBetButtons();
  if (IsActiveAndEnabled()) betMeterAnimator->Play("BetIncrement", 0);
  BetChangedEvent(currentBetIndex, IsMaxBet());
}

void BetMeter::SetPlayerLevel(int level) {
  ladder.SetPlayerLevel(level);
  if (CanIncrease()) UpdateIncrementButtonSkin();
  UpdateTips();
}

void BetMeter::SetMachine(const INetworkData& data, bool freePlay) {
  ladder.ReadMachine(data);
  UpdateTips();
  currentBetIndex = ladder.NearestUnlocked(currentBetIndex);
  // With the casino's jackpot the player chooses in a popup, and until then the last game's stop stays.
  if (ladder.CasinoProgressiveActive() && !freePlay) return SetBetIndex(currentBetIndex);
  const int defaultIndex = data.Int("machineInfo.DefaultBetStop");
  SetBetIndex(freePlay ? data.Int("lastSpin.BetInformation.BetStopIndex", defaultIndex) : defaultIndex);
}

void BetMeter::SetProgressiveBetData(const INetworkData& data) {
  ladder.ReadQualifyingStops(data);
  UpdateTips();
  // The premium may have come to the current bet, or left it.
  if (ladder.CasinoProgressiveActive()) ShowWager();
}

void BetMeter::HideToasts() {
  notQualifiedToast->Hide();
  qualifiedToast->Hide();
}

void BetMeter::EnableStep() {
  ListenToBetButtons(DecreaseBet, -1);
  ListenToBetButtons(IncreaseBet, 1);
  for (DashButton* button : buttons->GetButtons(MaxBet)) {
    whileEnabled.Add(button->DownEvent, {this, [this] { (IsMaxBet() ? repeatBetSound : maxBetSound).Play(); }});
  }
  for (DashButton* button : buttons->GetButtons(NextBetUnlock)) {
    whileEnabled.Add(button->ClickEvent, {this, &BetMeter::ToggleNextUnlockTooltip});
  }
}

void BetMeter::ListenToBetButtons(DashButtonType type, int step) {
  for (DashButton* button : buttons->GetButtons(type)) {
    whileEnabled.Add(button->DownEvent, {this, [this, step] { PlayChangeBetSound(step); }});
    whileEnabled.Add(button->ClickEvent, {this, [this, step] { SetBetIndex(currentBetIndex + step); }});
  }
}

/// The pitch climbs one octave over the whole ladder.
void BetMeter::PlayChangeBetSound(int step) {
  const float height = static_cast<float>(ladder.NearestUnlocked(currentBetIndex + step));
  changeBetSound.Play({.pitch = 1 + height / std::max(ladder.Size() - 1, 1)});
}

void BetMeter::ToggleNextUnlockTooltip() {
  if (!ladder.FirstLockedIndex()) return;
  if (nextBetUnlockTooltip->HiddenOrHiding()) return nextBetUnlockTooltip->Show();
  nextBetUnlockTooltip->Hide();
}

void BetMeter::AnnounceMove(int from, int to) {
  const bool qualifies = ladder.Qualifies(ladder.NearestUnlocked(to));
  if (IsActiveAndEnabled() && qualifies != ladder.Qualifies(from)) {
    (qualifies ? *qualifiedToast : *notQualifiedToast).Show(true);
    (qualifies ? *notQualifiedToast : *qualifiedToast).Hide();
  }
  if (to != from && to == ladder.TopIndex() && dash->ShownOrShowing()) maxBetTooltip->Show();
}

void BetMeter::ShowWager() {
  wagerLabel->SetText(Casino::CoinUtils::ConvertNumberToCoinString(GetCurrentTotalWager()));
}

void BetMeter::UpdateBetButtons() {
  buttons->SetButtonEnabled(CabinetLayerCategory, DecreaseBet, CanDecrease());
  buttons->SetButtonEnabled(CabinetLayerCategory, IncreaseBet, CanIncrease());
  if (buttons->ButtonIsAvailable(CabinetLayerCategory, DecreaseBet)) UpdateDecrementButtonSkin();
  if (buttons->ButtonIsAvailable(CabinetLayerCategory, IncreaseBet)) UpdateIncrementButtonSkin();
}

void BetMeter::ShowLimit(DashButtonType type, bool reached) {
  if (ladder.Size() == 0) return;
  for (auto* button : buttons->GetButtonsAs<IncrementBetButton>(type)) {
    button->SetButtonSkin(reached ? IncrementBetButtonSkin::LimitReached : IncrementBetButtonSkin::Active);
  }
}

void BetMeter::UpdateTips() {
  maxBetTooltip->SetMaxBet(ladder.AdvertisedWager(ladder.TopIndex()));
  if (const auto locked = ladder.FirstLockedIndex()) {
    nextBetUnlockTooltip->SetNextBetUnlock(ladder[*locked].UnlockLevel, ladder.AdvertisedWager(*locked));
  }
  if (ladder.CasinoProgressiveActive()) {
    notQualifiedToast->SetMinimumBet(ladder.AdvertisedWager(ladder.QualifyingIndex()));
  }
}

}  // namespace Pelzo
