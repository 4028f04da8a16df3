#include "tests/survival/monkey/WayHome.h"

#include "casino/lobby/Lobby.h"
#include "devtools/plays/ObjectPath.h"
#include "integration/ICabinetManager.h"
#include "integration/IGameLayer.h"

namespace Pelzo::Plays {
namespace {

constexpr double StepSeconds = 0.25;
/// After so many steps, a screen that shows no way out is taken for one that wants something done, as a wheel does.
constexpr int StepsBeforeTrying = 16;

/// What is open in that place, so that a failure names it.
std::string WhatIsUpIn(const std::string& place) {
  std::string names;
  for (const Object* open : ObjectPath(place).Find().at(0)->Children()) {
    if (open->IsActive()) names += " " + open->Name();
  }
  return fmt::format("Up in {}:{}.", place, names);
}

}  // namespace

void WayHome::Go() {
  const double start = outing.Seconds();
  for (double lastBusy = start;; outing.actor.Wait(StepSeconds)) {
    const Obstacle busy = WhyNotIdle();
    if (!busy && outing.Seconds() - lastBusy >= quiet) return;
    if (!busy) continue;
    lastBusy = outing.Seconds();
    if (lastBusy - start > patience) {
      throw PlayError("Stuck. {} Held locks: {}.", *busy, Outing::Lobby() ? Outing::Lobby()->Locks.Held() : "all");
    }
    Step();
  }
}

Obstacle WayHome::WhyNotIdle() {
  using enum Casino::Control;
  const Casino::Lobby* lobby = Outing::Lobby();
  if (!lobby) return "The load screen is up.";
  if (lobby->Link.IsDown()) return "The link is down.";
  if (lobby->Dialogs.IsAnyUp()) return WhatIsUpIn("Dialogs");
  if (lobby->Run.IsPresenting() || lobby->Views.IsPopupShowing()) return WhatIsUpIn("Popups");
  if (Gambler* gambler = outing.AtTheMachine()) return gambler->WhyBusy().value_or("The game is not left.");
  if (const auto* game = Existing<IGameLayer>(); game && game->Unloading()) return "The game is unloading.";
  for (const Casino::Control control : {Idle, TopHud, Footer, HourlyBonus, Carousel}) {
    if (!lobby->Locks.Allows(control)) return "The lobby is locked.";
  }
  if (lobby->Model.Events.EventsQueued()) return "An event waits in the queue.";
  return std::nullopt;
}

void WayHome::Step() {
  const Casino::Lobby* lobby = Outing::Lobby();
  if (!lobby) {
    if (!outing.finger.Tap("LoadScreen/GuestLogin")) Leave("LoadScreen");
  } else if (lobby->Dialogs.IsAnyUp()) {
    Leave("Dialogs");
  } else if (lobby->Run.IsPresenting() || lobby->Views.IsPopupShowing()) {
    Leave("Popups");
  } else if (Gambler* gambler = outing.AtTheMachine()) {
    stepsWithoutWayOut = 0;
    LeaveGame(*gambler);
  }
}

void WayHome::Leave(const std::string& place) {
  if (outing.finger.TapWayOutOf(place)) {
    stepsWithoutWayOut = 0;
  } else if (++stepsWithoutWayOut > StepsBeforeTrying && stepsWithoutWayOut < 3 * StepsBeforeTrying) {
    const auto point = outing.AnyTarget();
    if (point && !Outing::Sells(Pointer::Instance().HitAt(*point))) outing.finger.TapAt(*point);
  }
  // What was tried may have set something off that takes its time.
  stepsWithoutWayOut %= 6 * StepsBeforeTrying;
}

void WayHome::LeaveGame(Gambler& gambler) {
  if (outing.finger.TapWayOutOf("Rules")) return;
  const bool mayLeave = Outing::Lobby()->Locks.Allows(Casino::Control::Home) && !(finishesRounds && gambler.WhyBusy());
  if (mayLeave && outing.finger.Tap("TopHud*/Home")) return;
  const DashConfiguration dash = Instance<ICabinetManager>().GetCurrentDashConfiguration();
  if (dash.AutoPlayEnabled && !dash.FreePlay) outing.finger.Tap("Dash/Spin");
  if (outing.AtTheMachine()) gambler.Move();
}

}  // namespace Pelzo::Plays
