#pragma once

#include "bonuses/shared/Labels.h"
#include "bonuses/shared/PickPresentationState.h"
#include "engine/flow/contract/DelayObject.h"
#include "engine/flow/controls/Button.h"

namespace Pelzo::Games {

/// One choice of a pick screen with its flows. The reveal waits both for the pressed flow and for the server.
class PickScreenButton : public Component {
 public:
  static void Describe(Description<PickScreenButton>& d);

  /// What the server is told. The machine's info may replace it.
  std::string pick;
  /// Played when the scene is left after this pick.
  DelayObject transitionOutDelay;
  /// Raised when the pressed flow has begun.
  Event<> PickButtonPressedEvent;

  /// -1 until the server has told it.
  std::int64_t Win() const { return win; }
  /// Its labels show only a win of 1 or more.
  void SetWin(std::int64_t coins);
  bool Slammed() const { return slammed; }

  void EnableInput(bool enable) const;
  /// Plays the reveal, at once or when the pressed flow is over.
  void OnDataReceived(Callback<> revealed);
  /// Cuts short the flow that is playing, which completes the presentation: a reveal that waits for the pressed flow is
  /// left out. It needs the server's answer.
  void Slam();
  /// Takes back a pick that the server has refused.
  void Withdraw();

 protected:
  void WakeStep() override;

 private:
  void InvokePickButtonPressedEvent();
  void OnButtonPressedAnimationComplete();
  void Reveal();
  void EndPresentation();

  Ref<Button> button;
  Labels winTexts;
  DelayObject buttonPressedDelay;
  /// Makes it look as before it was pressed.
  DelayObject withdrawnDelay;
  DelayObject dataReceivedDelay;

  std::int64_t win = -1;
  PickPresentationState presentation;
  Callback<> dataReceivedDelayComplete;
  bool slammed = false;
};

}  // namespace Pelzo::Games
