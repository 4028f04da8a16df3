#include "casino/lobby/LobbyLocks.h"

#include <boost/describe/enumerators.hpp>
#include <boost/mp11/algorithm.hpp>

namespace Pelzo::Casino {
namespace {

using LockNames = boost::describe::describe_enumerators<Lock>;
static_assert(boost::mp11::mp_size<LockNames>() == static_cast<std::size_t>(Lock::Count), "A lock lacks its name.");

constexpr unsigned ReasonOf(Lock lock) { return 1u << static_cast<unsigned>(lock); }
constexpr unsigned ReasonOf(Scene scene) { return ReasonOf(Lock::Count) << static_cast<unsigned>(scene); }

template <class... Each>
constexpr unsigned AnyOf(Each... reasons) {
  return (ReasonOf(reasons) | ...);
}

constexpr unsigned ReasonsAgainst(Control control) {
  using enum Lock;
  constexpr unsigned Busy = AnyOf(Scene::Login, Dialog, Launch, Leaving);
  constexpr unsigned Modal = Busy | AnyOf(Popup);
  constexpr unsigned Playing = Modal | AnyOf(Round, Animation);

  // clang-format off
  switch (control) {
    case Control::Idle:        return Modal | AnyOf(Spin);
    case Control::Queue:       return Busy | AnyOf(Spin);
    case Control::TopHud:      return Playing | AnyOf(GameHoldsTopHud);
    case Control::Home:        return Playing | AnyOf(GameHoldsTopHud, Scene::Lobby);
    case Control::Footer:      return Modal;
    case Control::HourlyBonus: return Modal | AnyOf(HourlyBonus);
    case Control::Carousel:    return Modal | AnyOf(Scene::Game);
    case Control::Notices:     return AnyOf(LoadScreen, Popup);
    case Control::SideWidgets: return Playing | AnyOf(GameHoldsWidgets);
    case Control::Leaderboard: return AnyOf(Outcome);
    case Control::Balance:     return AnyOf(Round, Popup);
    case Control::RoundEnd:    return AnyOf(Spin);
    case Control::Dash:        return Busy | AnyOf(PopupOnDash, Animation);
    case Control::Count:       break;
  }
  // clang-format on
  return 0;
}

}  // namespace

LobbyLocks::LobbyLocks() {
  Take({Lock::LoadScreen});
  ApplicationState::Instance().SceneChangedEvent += {this, &LobbyLocks::Apply};
  Watch(Control::Idle, {this, [](bool idle) { ApplicationState::Instance().NoteIdle(idle); }});
}

std::string LobbyLocks::Held() const {
  std::string names;
  boost::mp11::mp_for_each<LockNames>([&](auto lock) {
    if (Holds(lock.value)) names += (names.empty() ? "" : ", ") + std::string(lock.name);
  });
  return names;
}

bool LobbyLocks::Allows(Control control) const { return (Reasons() & ReasonsAgainst(control)) == 0; }

void LobbyLocks::Watch(Control control, const Callback<bool>& handler) {
  controls[static_cast<std::size_t>(control)].ChangedEvent += handler;
  handler(Allows(control));
}

void LobbyLocks::Change(Locks locks, bool on) {
  for (const Lock lock : locks) held.set(static_cast<std::size_t>(lock), on);
  Apply();
}

unsigned LobbyLocks::Reasons() const { return static_cast<unsigned>(held.to_ulong()) | ReasonOf(state.CurrentScene); }

// A handler may change the locks again: the dash, which comes last for that reason, starts auto-play's next spin.
void LobbyLocks::Apply() {
  for (std::size_t i = 0; i < controls.size(); ++i) {
    const bool allowed = Allows(static_cast<Control>(i));
    if (std::exchange(controls[i].allowed, allowed) != allowed) controls[i].ChangedEvent(allowed);
  }
}

}  // namespace Pelzo::Casino
