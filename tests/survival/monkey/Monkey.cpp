#include "tests/survival/monkey/Monkey.h"

#include "casino/lobby/Lobby.h"
#include "devtools/cheats/Cheats.h"
#include "host/services/desktop/DesktopSocialNetwork.h"
#include "runtime/base/Text.h"
#include "runtime/keyboard/Keyboard.h"
#include "tests/survival/monkey/Identities.h"

namespace Pelzo::Plays {
namespace {

using Touch = PointerInput::Kind;

void LookAway(Outing& o) {
  App().FocusChangedEvent(false);
  o.actor.Wait(o.dice.Between(0, 3));
  App().FocusChangedEvent(true);
}

/// From a hasty tap to a thumb that is forgotten on the screen.
double AnyPressLength(Outing& o) { return o.dice.Between(0.05, o.dice.OneIn(4) ? 3 : 0.5); }

/// What lies under the finger may be something else by the time it lifts.
void PressAt(Outing& o, Vec2 point) {
  o.finger.Send(Touch::Press, point);
  o.actor.Wait(AnyPressLength(o));
  if (o.dice.OneIn(30)) LookAway(o);
  o.finger.Send(Touch::Release, point);
}

void PressAnything(Outing& o) {
  if (const auto point = o.AnyTarget()) PressAt(o, *point);
}

void Press(Outing& o, const std::string& path) {
  if (const auto point = o.PointOn(path)) PressAt(o, *point);
}

/// What the second tap meets may have come under the finger since.
void TapTwice(Outing& o) {
  const auto point = o.AnyTarget();
  if (!point) return;
  o.finger.TapAt(*point);
  o.actor.Wait(o.dice.Between(0.1, 0.6));
  o.finger.TapAt(*point);
}

/// Whatever the first finger does meanwhile happens under the second.
void PressWithTwoFingers(Outing& o) {
  const auto point = o.dice.OneIn(2) ? o.PointOn("Dash/Spin") : o.AnyTarget();
  if (!point) return;
  Finger second(o.actor, o.finger.id + 1);
  second.Send(Touch::Press, *point);
  for (const double end = o.Seconds() + AnyPressLength(o); o.Seconds() < end;) {
    if (const auto other = o.AnyTarget()) o.finger.TapAt(*other);
    o.actor.Wait(o.dice.Between(0.05, 0.5));
  }
  second.Send(Touch::Release, *point);
}

void DragAnything(Outing& o) {
  const auto from = o.AnyTarget();
  if (!from) return;
  const Vec2 to = o.AnyPoint();
  const int frames = 1 + o.dice.Below(12);
  o.finger.Send(Touch::Press, *from);
  for (int frame = 1; frame <= frames; ++frame) o.finger.Send(Touch::Move, glm::mix(*from, to, 1.f * frame / frames));
  o.finger.Send(Touch::Release, to);
}

void QueueTouch(Touch kind, Vec2 point, int finger) {
  Pointer::Instance().Queue({.kind = kind, .position = point, .id = finger});
}

void TapWithTwoFingers(Outing& o) {
  const auto first = o.AnyTarget(), second = o.AnyTarget();
  if (!first || !second) return;
  for (const Touch kind : {Touch::Press, Touch::Release}) {
    QueueTouch(kind, *second, 1);
    o.finger.Send(kind, *first);
  }
}

/// A whole tap in every frame, on one spot or all over.
void Hammer(Outing& o) {
  const bool wanders = o.dice.OneIn(2);
  auto point = o.AnyTarget();
  for (int frames = 2 + o.dice.Below(wanders ? 10 : 40); point && frames > 0; --frames) {
    QueueTouch(Touch::Press, *point, 0);
    o.finger.Send(Touch::Release, *point);
    if (wanders) point = o.AnyTarget();
  }
}

void TypeAnything(Outing& o) {
  constexpr const char* Texts[] = {"lucky@pelzo.example", "seven sevens", "<b>Zoë {0}</b>", " "};
  Keyboard& keyboard = Keyboard::Instance();
  if (!keyboard.Focused()) return;
  keyboard.Press(Key::SelectAll);
  keyboard.Type(o.dice.OneOf(Texts));
  keyboard.Press(o.dice.OneIn(2) ? Key::Enter : Key::Tab);
}

void CloseWhatIsOpen(Outing& o) {
  for (const char* place : {"Dialogs", "Popups", "Rules", "LoadScreen"}) {
    if (o.finger.TapWayOutOf(place)) return;
  }
}

void OpenAnyTitle(Outing& o) {
  Casino::Lobby* lobby = Outing::Lobby();
  if (!lobby || !lobby->Locks.Allows(Casino::Control::Carousel)) return;
  // Who was cut off in a bonus comes back to it.
  const bool comesBack = !o.LastTitle().empty() && o.dice.OneIn(2);
  const std::string title = comesBack ? o.LastTitle() : o.dice.OneOf(Split(CATALOGUE, ','));
  o.Note("  " + title);
  lobby->Games.LaunchGame(title, Casino::LaunchProgress::OnTile);
}

void SpinForAnyOutcome(Outing& o) {
  Gambler* gambler = o.AtTheMachine();
  Cheats& cheats = Cheats::Instance();
  if (!gambler || gambler->WhyBusy() || cheats.Names().empty()) return;
  const std::string outcome = o.dice.OneOf(cheats.Names());
  o.Note("  " + outcome);
  cheats.Choose(outcome);
  o.finger.Tap("Dash/Spin");
}

void PlayOn(Outing& o) {
  for (int moves = o.dice.Below(12); moves > 0 && o.AtTheMachine() && o.AtTheMachine()->WhyBusy(); --moves) {
    o.AtTheMachine()->Move();
    o.actor.Wait(o.dice.Between(0, 1));
  }
}

/// Whatever a bonus leaves behind, the next of its kind in the same visit finds.
void PlayBonusTwice(Outing& o) {
  if (!o.AtTheMachine() || o.AtTheMachine()->WhyBusy()) return;
  const std::vector<std::string> bonuses = Gambler::OneCheatOfEachFeature();
  if (bonuses.empty()) return;
  const std::string bonus = o.dice.OneOf(bonuses);
  for (int time = 1; time <= 2; ++time) {
    o.Note(fmt::format("  {}, {}", bonus, time));
    Cheats::Instance().Choose(bonus);
    o.finger.Tap("Dash/Spin");
    for (const double end = o.Seconds() + 90; o.Seconds() < end && o.AtTheMachine() && o.AtTheMachine()->WhyBusy();) {
      o.AtTheMachine()->Move();
      o.actor.Wait(o.dice.Between(0, 1));
    }
    if (!o.AtTheMachine()) return;
  }
}

void ResizeAnyhow(Outing& o) {
  constexpr glm::ivec2 Sizes[] = {{1280, 720}, {1024, 768}, {1600, 720}};
  o.actor.theatre.Resize(o.dice.OneOf(Sizes));
}

/// Each answer comes under the next press.
void SwapGifts(Outing& o) {
  constexpr std::pair<const char*, const char*> Tabs[] = {
      {"CollectTab", "GiftRow_Collect"}, {"SendTab", "GiftRow_Send"}, {"HelpTab", "GiftRow_Ask"}};
  o.finger.Tap("Footer/Gifts");
  o.actor.Wait(1);
  const auto& [tab, row] = o.dice.OneOf(Tabs);
  o.finger.Tap(fmt::format("Popup_Gifting/{}", tab));
  if (o.finger.Tap("ConnectOverlay/Connect")) o.actor.Wait(3);
  for (int presses = o.dice.Below(8); presses > 0; --presses) Press(o, fmt::format("{}/Button_CTA", row));
}

/// The network takes its time, and the player does not wait for it.
void LogInAndPlayOn(Outing& o) {
  dynamic_cast<DesktopSocialNetwork&>(Instance<ISocialNetwork>()).login.delay = o.dice.Between(20, 50);
  Identities::LogInToSocialNetwork(o);
  for (const double end = o.Seconds() + 25; o.Seconds() < end && !o.finger.Tap("Dialogs/PlayOn");) o.actor.Wait(0.5);
}

struct Whim {
  int weight;
  const char* name;
  void (*follow)(Outing&);
};

constexpr Whim Whims[] = {
    {60, "press", PressAnything},
    {6, "tap anywhere", [](Outing& o) { o.finger.TapAt(o.AnyPoint()); }},
    {12, "tap twice", TapTwice},
    {8, "press with two fingers", PressWithTwoFingers},
    {8, "drag", DragAnything},
    {6, "tap with two fingers", TapWithTwoFingers},
    {8, "hammer", Hammer},
    {6, "type", TypeAnything},
    {30, "close", CloseWhatIsOpen},
    {20, "open a title", OpenAnyTitle},
    {24, "press spin", [](Outing& o) { Press(o, "Dash/Spin"); }},
    {40, "spin for an outcome", SpinForAnyOutcome},
    {24, "play on", PlayOn},
    {4, "play a bonus twice", PlayBonusTwice},
    {3, "log in by e-mail", Identities::LogInByEmail},
    {2, "log in to the social network", Identities::LogInToSocialNetwork},
    {1, "log in and play on", LogInAndPlayOn},
    {1, "come back as the guest", Identities::ComeBackAsGuest},
    {3, "swap gifts", SwapGifts},
    {2, "home", [](Outing& o) { o.finger.Tap("TopHud*/Home"); }},
    {1, "resize", ResizeAnyhow},
    {1, "look away", LookAway},
};

}  // namespace

void MakeAnyMove(Outing& outing) {
  const Whim& whim = outing.dice.ByWeight(Whims);
  outing.Note(whim.name);
  const double start = outing.Seconds();
  whim.follow(outing);
  // What could not be done takes no time.
  if (outing.Seconds() == start && !outing.dice.OneIn(4)) return;
  outing.actor.Frame();
  if (!outing.dice.OneIn(3)) outing.actor.Wait(outing.dice.Between(0, 1));
}

}  // namespace Pelzo::Plays
