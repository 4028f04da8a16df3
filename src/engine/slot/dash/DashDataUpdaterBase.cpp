#include "engine/slot/dash/DashDataUpdaterBase.h"

#include "cabinet/dash/SpinResultReader.h"
#include "engine/flow/contract/GameLoadUtility.h"
#include "integration/ICasinoManager.h"
#include "model/ClampedSum.h"

namespace Pelzo::Games {

void GenericDataOrganizer::Describe(Description<GenericDataOrganizer>& d) {
  d.Field("customData", &GenericDataOrganizer::customData, Required)
      .Field("itemValueNames", &GenericDataOrganizer::itemValueNames);
}

std::int64_t GenericDataOrganizer::GetTotal() const {
  std::int64_t total = 0;
  for (const std::string& name : itemValueNames) {
    total = Casino::ClampedSum(total, customData->Data().Coins(name).value_or(0));
  }
  return total;
}

std::int64_t GenericDataOrganizer::GetGreatest() const {
  std::int64_t greatest = 0;
  for (const std::string& name : itemValueNames) {
    greatest = std::max(greatest, customData->Data().Coins(name).value_or(0));
  }
  return greatest;
}

void DashDataUpdaterBase::Describe(Description<DashDataUpdaterBase>& d) {
  d.Field("customDataList", &DashDataUpdaterBase::customDataList)
      .Field("fadeOutWinOnNewSpin", &DashDataUpdaterBase::fadeOutWinOnNewSpin)
      .Field("incrementWinMeter", &DashDataUpdaterBase::incrementWinMeter)
      .Field("freePlay", &DashDataUpdaterBase::freePlay);
}

bool DashDataUpdaterBase::IsLive() const { return IsActiveAndEnabled() && GameLoadUtility::GameLoaded(); }

void DashDataUpdaterBase::ForwardData(const INetworkData& spin) {
  if (IsLive()) currentSpin = ReadSpinResult(spin, currentSpin);
}

void DashDataUpdaterBase::SetInstanceValues(bool freePlayOnly) {
  if (!IsLive()) return;
  currentSpin.FreePlay = freePlay;
  Cabinet().SetFadeOutWinOnNewSpin(fadeOutWinOnNewSpin);
  Cabinet().SetIncrementScore(incrementWinMeter);
  if (freePlayOnly) {
    Cabinet().SetFreePlay(freePlay);
  } else {
    Cabinet().SetSpinResult(currentSpin);
  }
  Cabinet().SetTransitioning(false);
}

const GenericDataOrganizer* DashDataUpdaterBase::CustomData(std::string_view name) const {
  for (const auto& [key, organizer] : customDataList) {
    if (key == name) return &organizer;
  }
  return nullptr;
}

std::int64_t DashDataUpdaterBase::CustomTotal(std::string_view name) const {
  const GenericDataOrganizer* organizer = CustomData(name);
  return organizer ? organizer->GetTotal() : 0;
}

std::optional<std::int64_t> DashDataUpdaterBase::BonusTotal(std::string_view bonusWinName) const {
  for (const std::string_view name : {bonusWinName, std::string_view()}) {
    if (const GenericDataOrganizer* total = CustomData(name)) return total->GetTotal();
  }
  return std::nullopt;
}

std::int64_t DashDataUpdaterBase::BaseGameWin() const {
  const GenericDataOrganizer* told = CustomData(BASE_GAME_WIN);
  // The server's sum leaves jackpots out. The spin's own is there only if it was played in this visit.
  return std::max(told ? told->GetGreatest() : 0, currentSpin.SpinWinnings);
}

void DashDataUpdaterBase::SetRoundWin(std::int64_t baseGameWin, std::int64_t bonusWin) {
  currentSpin.FreePlay = false;
  currentSpin.TotalWinnings = currentSpin.SpinWinnings = Casino::ClampedSum(baseGameWin, bonusWin);
  currentSpin.WinThreshold = Cabinet().LastWinThreshold();
  Cabinet().SetSpinResult(currentSpin);
  Cabinet().SetIncrementScore(false);
  ReleaseWithheldCoins();
}

void DashDataUpdaterBase::ReleaseWithheldCoins() {
  if (auto* host = Existing<ICasinoManager>()) host->WithholdCoinsFromPlayerBalance(0);
}

}  // namespace Pelzo::Games
