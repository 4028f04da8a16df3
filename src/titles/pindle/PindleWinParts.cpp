// What keeps the jackpots of the last free game off the dash and out of the balance, until they have been shown.

#include "bonuses/freegames/FreeGamesDashDataUpdater.h"
#include "bonuses/freegames/FreeGamesParametersForwarder.h"
#include "bonuses/shared/BonusCoinWithholderBase.h"
#include "cabinet/dash/SpinResultReader.h"
#include "engine/flow/conditions/WinThresholdCondition.h"
#include "engine/flow/data/SpinReply.h"
#include "engine/slot/game/TransitionController.h"
#include "engine/slot/meters/MeterBase.h"
#include "integration/ICasinoManager.h"
#include "model/ClampedSum.h"

namespace Pelzo::Games {

namespace {

bool IsProgressive(const IWinData& win) { return win.WinName.find("PROG") != std::string::npos; }

std::int64_t ProgressiveAmount(const WinList& wins) {
  std::int64_t sum = 0;
  for (const IWinData& win : wins) {
    if (IsProgressive(win)) sum = Casino::ClampedSum(sum, std::max<std::int64_t>(win.AwardValue, 0));
  }
  return sum;
}

}  // namespace

/// Waits for the spin's wins too, and takes the jackpots off what the dash counts.
class PindleDashDataUpdater : public FreeGamesDashDataUpdater {
  void EnableStep() override {
    FreeGamesDashDataUpdater::EnableStep();
    whileEnabled.Add(Cabinet().StartSpinEvent, {this, &PindleDashDataUpdater::ForgetSpin});
  }

  /// The machine's info may have told only a part of the last spin, which must not count as one of the next.
  void ForgetSpin() {
    progressiveWinAmount.reset();
    normalDataUpdated = currentWinMeterValueUpdated = false;
  }

  void WinsForwarder_ForwardWins(const WinList& wins) override {
    progressiveWinAmount = ProgressiveAmount(wins);
    FreeGamesDashDataUpdater::WinsForwarder_ForwardWins(wins);
    TryUpdateData();
  }

  bool TryUpdateData() override {
    if (!progressiveWinAmount || !normalDataUpdated || !currentWinMeterValueUpdated) return false;
    for (std::int64_t* coins : {&currentSpin.TotalWinnings, &currentSpin.SpinWinnings}) {
      *coins = std::max(*coins, *progressiveWinAmount) - *progressiveWinAmount;
    }
    progressiveWinAmount.reset();
    Cabinet().SetSpinResult(currentSpin);
    return FreeGamesDashDataUpdater::TryUpdateData();
  }

  std::optional<std::int64_t> progressiveWinAmount;
};
PELZO_REGISTER(PindleDashDataUpdater);

/// Rates a game by what its lines have won.
class PindleWinThresholdCondition : public WinThresholdCondition {
  void OnWinDataReceived(const WinList& wins) override {
    WinList lineWins = wins;
    std::erase_if(lineWins, IsProgressive);
    WinThresholdCondition::OnWinDataReceived(lineWins);
  }
};
PELZO_REGISTER(PindleWinThresholdCondition);

/// With the last free game it withholds the jackpots beside the win of the spin that started the run. Their hits bring
/// no popup, or that would withhold them too.
class PindleFreeGamesWinWithholder : public BonusCoinWithholderBase<IFreeGamesParameters> {
 public:
  static void Describe(Description<PindleFreeGamesWinWithholder>& d) {
    d.Base<BonusCoinWithholderBase>().Field("winsForwarder", &PindleFreeGamesWinWithholder::winsForwarder, Required);
  }

 private:
  void WakeStep() override {
    BonusCoinWithholderBase::WakeStep();
    winsForwarder->ForwardWins += {this, &PindleFreeGamesWinWithholder::WinDataReceived};
  }

  void BonusParametersReceived_DataReceived(const IFreeGamesParameters& newRun) override {
    run = newRun;
    WitholdCoins();
  }

  void WinDataReceived(const WinList& wins) {
    progressiveWins = ProgressiveAmount(wins);
    WitholdCoins();
  }

  /// The spin that starts a run may bring parameters without wins, and a refused one wins without parameters. Pairing
  /// them off would put every later pair out of step, so the latest of each count.
  void WitholdCoins() {
    if (run && run->FreeGamesRemaining == 0) Withhold(Casino::ClampedSum(run->TotalBaseGameWin, progressiveWins));
  }

  void DisableStep() override { run.reset(); }

  Ref<WinsForwarder> winsForwarder;
  std::optional<IFreeGamesParameters> run;
  std::int64_t progressiveWins = 0;
};
PELZO_REGISTER(PindleFreeGamesWinWithholder);

/// Hands the dash the whole win of the free games, jackpots included, for a roll-up that follows, which the balance
/// shares.
class PindleFGSummaryMeterUpdater : public InstantStep, public IDataForwarder {
 public:
  static void Describe(Description<PindleFGSummaryMeterUpdater>& d) {
    d.Field("freeGamesParameters", &PindleFGSummaryMeterUpdater::freeGamesParameters, Required)
        .Field("sceneName", &PindleFGSummaryMeterUpdater::sceneName);
  }

  void ForwardData(const INetworkData& spin) override {
    const std::string playedIn = SpinReply(spin).Scene();
    if (!sceneName.empty() && !playedIn.empty() && playedIn != sceneName) return;
    currentSpin = ReadSpinResult(spin, currentSpin);
  }

 private:
  void Act() override {
    const IFreeGamesParameters& run = freeGamesParameters->Latest();
    Instance<ICasinoManager>().WithholdCoinsFromPlayerBalance(run.TotalBaseGameWin);
    auto& cabinet = Instance<ICabinetManager>();
    cabinet.SetFadeOutWinOnNewSpin(false);
    cabinet.SetIncrementScore(true);
    currentSpin.TotalWinnings = run.TotalBonusWin;
    cabinet.SetSpinResult(currentSpin);
    cabinet.AllDataReceived();
  }

  Ref<FreeGamesParametersForwarder> freeGamesParameters;
  /// Empty means any.
  std::string sceneName;
  SpinResult currentSpin;
};
PELZO_REGISTER(PindleFGSummaryMeterUpdater);

/// Writes the win of the free games on a meter of the base game, on the way back.
class FreeGamesTransitionController : public Component {
 public:
  static void Describe(Description<FreeGamesTransitionController>& d) {
    using Self = FreeGamesTransitionController;
    d.Field("transitionController", &Self::transitionController, Required)
        .Field("freeGamesTotalWonMeter", &Self::freeGamesTotalWonMeter, Required)
        .Field("freeGamesParametersForwarder", &Self::freeGamesParametersForwarder, Required);
  }

 private:
  void WakeStep() override {
    transitionController->BeginChangeScenes += {this, &FreeGamesTransitionController::ShowTotal};
  }

  void ShowTotal(const std::string& from, const std::string& to) const {
    if (from != "FreeGames" || to != "BaseGame") return;
    freeGamesTotalWonMeter->SetValue(freeGamesParametersForwarder->Latest().TotalBonusWin);
  }

  Ref<TransitionController> transitionController;
  Ref<BasicMeter> freeGamesTotalWonMeter;
  Ref<FreeGamesParametersForwarder> freeGamesParametersForwarder;
};
PELZO_REGISTER(FreeGamesTransitionController);

}  // namespace Pelzo::Games
