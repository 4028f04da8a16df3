// What Fennick adds to a respin.

#include "bonuses/badges/BigActionJackpotDataForwarder.h"
#include "bonuses/respins/RespinController.h"
#include "engine/flow/forwarders/SymbolWindowForwarder.h"
#include "engine/flow/skipping/ButtonSlammableDelayController.h"
#include "integration/ICasinoManager.h"

namespace Pelzo::Games {

/// Lets the popup of a jackpot through, though the same spin has triggered a respin.
class FennickRespinController : public RespinController {
 public:
  static void Describe(Description<FennickRespinController>& d) {
    d.Base<RespinController>().Field("bajDataForwader", &FennickRespinController::bajDataForwader, Required);
  }

 private:
  void WakeStep() override {
    RespinController::WakeStep();
    bajDataForwader->BigActionJackpotDataReceivedEvent += {this, &FennickRespinController::OnBAJDataReceived};
  }

  void RespinForwarder_ForwardRespinData(const RespinData& data) override {
    respinDataReceived = true;
    RespinController::RespinForwarder_ForwardRespinData(data);
    DisablePopups();
  }

  void OnBAJDataReceived() {
    bajWon = bajDataForwader->Win();
    DisablePopups();
  }

  void DisablePopups() {
    if (respinDataReceived && bajWon.has_value()) Instance<ICasinoManager>().AllowPopups(!RespinTriggered() || *bajWon);
  }

  Ref<BigActionJackpotDataForwarder> bajDataForwader;
  bool respinDataReceived = false;
  std::optional<bool> bajWon;
};
PELZO_REGISTER(FennickRespinController);

/// Makes the spin that begins a respin if one was triggered, and turns some reels round for that.
class RespinDirectionChange : public InstantStep {
 public:
  static void Describe(Description<RespinDirectionChange>& d) {
    d.Field("respinController", &RespinDirectionChange::respinController, Required)
        .Field("reels", &RespinDirectionChange::reels)
        .Field("backwardsReels", &RespinDirectionChange::backwardsReels);
  }

 private:
  void Act() override {
    const bool respin = respinController->CheckForRespinTriggered();
    for (int k = 0; k < std::ssize(reels); ++k) {
      const bool backward = respin && std::ranges::count(backwardsReels, k) > 0;
      reels[k]->spinDirection = backward ? SpinDirection::BACKWARD : SpinDirection::FORWARD;
    }
  }

  void Interrupt() override { Act(); }

  Ref<RespinController> respinController;
  std::vector<Ref<Reel>> reels;
  /// Places in `reels`.
  std::vector<int> backwardsReels;
};
PELZO_REGISTER(RespinDirectionChange);

/// A skippable chain before a spin. The cabinet cannot enable a borrowed button when the result comes, so if that came
/// meanwhile the button goes back enabled, ready to slam the reels.
class PreSpinButtonSlammableDelay : public ButtonSlammableDelayController {
 public:
  static void Describe(Description<PreSpinButtonSlammableDelay>& d) {
    d.Base<ButtonSlammableDelayController>().Field("symbolWindowForwarder",
                                                   &PreSpinButtonSlammableDelay::symbolWindowForwarder, Required);
  }

 private:
  void WakeStep() override {
    symbolWindowForwarder->SymbolWindowChanged += {this, [this] { receivedSpinResult = true; }};
    ButtonSlammableDelayController::WakeStep();
  }

  void Perform() override {
    receivedSpinResult = false;
    ButtonSlammableDelayController::Perform();
  }

  void ResetButtonEnabled() override {
    if (receivedSpinResult) return SetButtonEnabled(true);
    ButtonSlammableDelayController::ResetButtonEnabled();
  }

  Ref<ISymbolWindowForwarder> symbolWindowForwarder;
  bool receivedSpinResult = false;
};
PELZO_REGISTER(PreSpinButtonSlammableDelay);

}  // namespace Pelzo::Games
