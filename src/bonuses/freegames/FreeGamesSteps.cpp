// The small parts of a run of free games. Only content names them.

#include "bonuses/freegames/FreeGamesParametersForwarder.h"
#include "bonuses/shared/BonusCoinWithholderBase.h"
#include "engine/flow/contract/FlowStep.h"
#include "engine/flow/data/GenericDataForwarder.h"
#include "engine/slot/messages/MessageController.h"
#include "integration/ICabinetManager.h"

namespace Pelzo::Games {

/// The server pays the triggering spin's win with the last free game, ahead of the summary.
class FreeGamesCoinWithholder : public BonusCoinWithholderBase<IFreeGamesParameters> {
 private:
  void BonusParametersReceived_DataReceived(const IFreeGamesParameters& run) override {
    if (run.FreeGamesRemaining == 0) Withhold(run.TotalBaseGameWin);
  }
};

/// Switches the game's auto-play on while free games remain, and otherwise off.
class FreeGamesEnableAutoPlay : public InstantStep {
 public:
  static void Describe(Description<FreeGamesEnableAutoPlay>& d) {
    d.Field("freeGamesDataForwarder", &FreeGamesEnableAutoPlay::freeGamesDataForwarder, Required)
        .Field("enableAutoPlay", &FreeGamesEnableAutoPlay::enableAutoPlay);
  }

 private:
  void Act() override {
    const bool gamesRemain = freeGamesDataForwarder->Latest().FreeGamesRemaining > 0;
    Instance<ICabinetManager>().SetGameControlledAutoPlay(enableAutoPlay && gamesRemain);
  }

  Ref<FreeGamesParametersForwarder> freeGamesDataForwarder;
  bool enableAutoPlay = true;
};

/// Chooses its messages by the number of games played.
class FreeGamesMessageController : public MessageController {
 public:
  static void Describe(Description<FreeGamesMessageController>& d) {
    using Self = FreeGamesMessageController;
    d.Base<MessageController>()
        .Field("freeGamesParametersForwarder", &Self::freeGamesParametersForwarder, Required)
        .Field("spinIsSequentialIndex", &Self::spinIsSequentialIndex)
        .Field("spinIsCyclicalIndex", &Self::spinIsCyclicalIndex);
  }

 private:
  void WakeStep() override {
    // A game that starts in its free games has never been disabled, and must show its first message all the same.
    Reset();
    freeGamesParametersForwarder->DataReceived += {this, &FreeGamesMessageController::ApplySpinNumber};
  }

  void ApplySpinNumber(const IFreeGamesParameters& run) {
    if (spinIsSequentialIndex) SequentialMessageIndex = std::min<int>(run.FreeGamesUsed, sequentialMessages.size());
    if (spinIsCyclicalIndex) CyclicalMessageIndex = Cyclical(run.FreeGamesUsed);
  }

  Ref<FreeGamesParametersForwarder> freeGamesParametersForwarder;
  bool spinIsSequentialIndex = false;
  bool spinIsCyclicalIndex = false;
};

/// Shows its objects if the last spin won a coin at least, and else hides them. Without `enableObjects`, the reverse.
class DelayedObjectSetActiveIfCreditsWon : public InstantStep {
 public:
  static void Describe(Description<DelayedObjectSetActiveIfCreditsWon>& d) {
    using Self = DelayedObjectSetActiveIfCreditsWon;
    d.Field("winsForwarder", &Self::winsForwarder, Required)
        .Field("winDataPieceName", &Self::winDataPieceName, Required)
        .Field("targetObjects", &Self::targetObjects)
        .Field("enableObjects", &Self::enableObjects);
  }

 private:
  void WakeStep() override { winsForwarder->onDataReceived += {this, &DelayedObjectSetActiveIfCreditsWon::NoteWin}; }
  void NoteWin(const ForwarderData& data) { creditsWon = data.Coins(winDataPieceName).value_or(0) >= 1; }

  void Act() override { SetActive(targetObjects, enableObjects == creditsWon); }

  Ref<GenericDataForwarderBase> winsForwarder;
  std::string winDataPieceName;
  std::vector<Ref<Object>> targetObjects;
  bool enableObjects = true;

  bool creditsWon = false;
};

PELZO_REGISTER(FreeGamesCoinWithholder);
PELZO_REGISTER(FreeGamesEnableAutoPlay);
PELZO_REGISTER(FreeGamesMessageController);
PELZO_REGISTER(DelayedObjectSetActiveIfCreditsWon);

}  // namespace Pelzo::Games
