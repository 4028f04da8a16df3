/*
 * Takes one choice from its press to the end of its reveal. The press starts the pressed flow and
 * tells the scene, which later hands over the server's answer through OnDataReceived. The end of
 * that flow and the answer may come in either order, and `presentation` tells which of them is to
 * start Reveal. Slam and Withdraw leave this path early.
 */
#include "bonuses/pickscreen/PickScreenButton.h"

#include "runtime/pointer/Collider.h"

namespace Pelzo::Games {

PELZO_REGISTER(PickScreenButton);

void PickScreenButton::Describe(Description<PickScreenButton>& d) {
  d.Field("pick", &PickScreenButton::pick, Required)
      .Field("button", &PickScreenButton::button, Required)
      .Field("winTexts", &PickScreenButton::winTexts)
      .Field("buttonPressedDelay", &PickScreenButton::buttonPressedDelay)
      .Field("withdrawnDelay", &PickScreenButton::withdrawnDelay)
      .Field("dataReceivedDelay", &PickScreenButton::dataReceivedDelay)
      .Field("transitionOutDelay", &PickScreenButton::transitionOutDelay);
}

void PickScreenButton::SetWin(std::int64_t coins) {
  win = coins;
  if (coins > 0) WriteCoins(winTexts, coins);
}

void PickScreenButton::EnableInput(bool enable) const {
  button->SetEnabled(enable);
  if (auto* collider = button->Owner().Find<Collider>()) collider->SetEnabled(enable);
}

void PickScreenButton::OnDataReceived(Callback<> revealed) {
  // The callback is stored even if the reveal has to wait, because Reveal and Slam call it later.
  dataReceivedDelayComplete = std::move(revealed);
  if (presentation.Answer()) Reveal();
}

void PickScreenButton::Slam() {
  // Before the answer there is no callback for this pick to complete.
  if (!presentation.Answered()) return;
  slammed = true;
  EndPresentation();
  // Both flows are interrupted without a report, so the completion is called by hand below.
  // `slammed` is already set by then, as the scene reads it when it is left.
  dataReceivedDelay.Interrupt(false);
  dataReceivedDelayComplete();
}

void PickScreenButton::Withdraw() {
  EndPresentation();
  withdrawnDelay.Perform();
}

void PickScreenButton::EndPresentation() {
  if (presentation.SelectionPlaying()) buttonPressedDelay.Interrupt(false);
  presentation.End();
}

void PickScreenButton::WakeStep() {
  button->ButtonPressed += {this, [this](const std::string&) { InvokePickButtonPressedEvent(); }};
}

void PickScreenButton::InvokePickButtonPressedEvent() {
  slammed = false;
  // The state begins before the flow, which may finish inside Perform and then asks
  // CompleteSelection.
  presentation.Begin();
  buttonPressedDelay.Perform({this, &PickScreenButton::OnButtonPressedAnimationComplete});
  PickButtonPressedEvent();
}

void PickScreenButton::OnButtonPressedAnimationComplete() {
  if (presentation.CompleteSelection()) Reveal();
}

void PickScreenButton::Reveal() {
  dataReceivedDelay.Perform({this, [this] {
                               presentation.End();
                               dataReceivedDelayComplete();
                             }});
}

}  // namespace Pelzo::Games
