#include "cabinet/TurnKeeper.h"

#include "host/network/link/NetworkManager.h"
#include "model/ApplicationState.h"

namespace Pelzo {

TurnKeeper::TurnKeeper(ICabinetManager& cabinet, DashController& dash) : cabinet(cabinet), dash(dash) {
  dash.ChangedEvent += {this, &TurnKeeper::Update};
  dash.ComponentShownEvent += {this, &TurnKeeper::Update};
  dash.buttons->DefaultBehaviorRestored += {this, &TurnKeeper::Update};
  Casino::ApplicationState::Instance().BonusPendingChangedEvent += {this, &TurnKeeper::Update};
}

Turn TurnKeeper::Whose() const {
  if (dash->State() != DashState::Enabled) return Turn::Nobody;
  const DashConfiguration now = dash->Configuration();
  const bool goesOn = now.AutoPlayEnabled || now.FreePlay || transitioning;
  return goesOn || Casino::ApplicationState::Instance().IsBonusPending() ? Turn::Game : Turn::Player;
}

void TurnKeeper::SetTransitioning(bool on) {
  transitioning = on;
  Update();
}

void TurnKeeper::StartSpin() {
  if (!dash->IsReady()) return;
  retry.Stop();
  awaitsAnswer = true;
  dash->UpdateDashState(DashState::Spinning);
  cabinet.StartSpinEvent();
}

void TurnKeeper::RefuseSpin() {
  awaitsAnswer = false;
  // Whatever holds the dash lets auto-play rest until then. Any other reason ends the player's.
  if (!dash->IsHeld()) {
    dash->StopAutoPlay();
    if (dash->AutoPlayEnabled()) dash->Run(retry, TryAgain());
  }
  dash->UpdateDashState(DashState::Enabled);
}

void TurnKeeper::SpinFailed() {
  awaitsAnswer = false;
  dash->winMeter->DropSpinWin();
  dash->StopAutoPlay();
  // A game that plays by itself first puts its reels to rest, and then enables the dash as after any play.
  if (!dash->AutoPlayEnabled()) dash->UpdateDashState(DashState::Enabled);
}

void TurnKeeper::EnableDash() {
  cabinet.EnablingControlEvent(DashButtonType::Spin);
  // A play that was cut short may end when the next spin has gone out already.
  if (!awaitsAnswer) dash->UpdateDashState(DashState::Enabled);
}

void TurnKeeper::ForgetGame() {
  awaitsAnswer = transitioning = false;
  retry.Stop();
  dash->ForgetGame();
}

void TurnKeeper::Update() {
  if (AutoPlayIsDue()) return StartSpin();
  if (const Turn now = Whose(); std::exchange(told, now) != now) cabinet.TurnChangedEvent(now);
}

bool TurnKeeper::AutoPlayIsDue() const {
  return dash->AutoPlayEnabled() && dash->IsReady() && dash->VisualState() == ComponentState::Shown &&
         !dash->winMeter->WinAnimationActive() && !retry.IsRunning() && cabinet.StartSpinEvent &&
         dash->buttons->ButtonIsAvailable(CabinetLayerCategory, DashButtonType::Spin);
}

Routine TurnKeeper::TryAgain() {
  do {
    co_await Seconds(RetrySeconds);
  } while (!NetworkManager::SelectProxy(ServerProxy::RGS).Is(ServerProxyState::Ready));
  retry.Stop();
  Update();
}

}  // namespace Pelzo
