#include "engine/flow/audio/GameClip.h"
#include "engine/slot/wins/WinCycleController.h"
#include "titles/quandor/RespinPaylineContainer.h"

namespace Pelzo::Games {

/// Plays a sound while the first line of a respin's wins is shown. Its paylines are a `RespinPaylineContainer`.
class RespinWinCycleController : public WinCycleController {
 public:
  static void Describe(Description<RespinWinCycleController>& d) {
    d.Base<WinCycleController>().Field("respinLineWinSound", &RespinWinCycleController::respinLineWinSound);
  }

  bool StartWinCycle() override {
    if (PaylineContainer* lines = RespinLines()) {
      listening.Add(lines->PaylineShown, {this, &RespinWinCycleController::PaylineContainer_PaylineShown});
    }
    return WinCycleController::StartWinCycle();
  }

  void StopWinCycle() override {
    WinCycleController::StopWinCycle();
    listening.Clear();
  }

 private:
  void DisableStep() override {
    WinCycleController::DisableStep();
    listening.Clear();
  }

  PaylineContainer* RespinLines() const {
    return dynamic_cast<RespinPaylineContainer&>(*paylineContainer).RespinLines();
  }

  void PaylineContainer_PaylineShown(int first) {
    listening.Clear();
    listening.Add(RespinLines()->PaylineHidden, {this, [first, playback = respinLineWinSound.Play()](int hidden) {
                                                   if (hidden == first) playback.Stop();
                                                 }});
  }

  GameClip respinLineWinSound{*this};
  Subscriptions listening;
};

PELZO_REGISTER(RespinWinCycleController);

}  // namespace Pelzo::Games
