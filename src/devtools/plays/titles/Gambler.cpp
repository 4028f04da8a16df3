#include "devtools/plays/titles/Gambler.h"

#include <fmt/ranges.h>

#include "cabinet/buttons/DashButton.h"
#include "casino/lobby/CasinoController.h"
#include "devtools/cheats/Cheats.h"
#include "devtools/plays/Clues.h"
#include "devtools/plays/Hand.h"
#include "devtools/plays/ObjectPath.h"
#include "devtools/plays/Sight.h"
#include "engine/slot/reels/IReelContainer.h"
#include "engine/slot/reels/Symbol.h"
#include "integration/ICabinetManager.h"
#include "integration/ICasinoLoader.h"
#include "integration/IGameLayer.h"
#include "runtime/base/Text.h"
#include "runtime/content/Scenes.h"
#include "runtime/core/Screen.h"
#include "runtime/text/NumberFormat.h"

namespace Pelzo::Plays {
namespace {

using Casino::Control;
using Casino::Lock;

constexpr double LongestRound = 600;
/// A round counts as over when nothing has followed for so long.
constexpr double QuietSeconds = 1;

bool IsHeldByGame(DashButtonType button) {
  return !Instance<ICabinetManager>().DashButtons().ButtonIsAvailable(LayerId{-1}, button);
}

bool IsOfGame(const Object& object) { return !IsWithin(object, *Ref(Scenes::Instance().Find("Lobby"))); }

void CollectTargets(const Object& object, std::vector<const Object*>& targets) {
  if (!object.IsActive() || object.Find<Games::IReelContainer>()) return;
  if (object.Find<IClickTarget>() || object.Find<IPressTarget>()) targets.push_back(&object);
  for (const Object* child : object.Children()) CollectTargets(*child, targets);
}

}  // namespace

Gambler::Gambler(Actor& actor, std::string title, Sandbox::PlayerId player)
    : actor(actor), title(std::move(title)), ledger(actor.theatre.StateFolder(), player) {}

Casino::Lobby& Gambler::Lobby() { return Ref(App().GetWorld().FindFirst<Casino::CasinoController>())->Parts(); }

Games::TransitionController& Gambler::Transitions() {
  if (!transitions) transitions = App().GetWorld().FindFirst<Games::TransitionController>();
  return *transitions;
}

std::vector<std::string> Gambler::OneCheatOfEachFeature() {
  std::map<std::string, std::string> byFeature;
  for (const std::string& name : Cheats::Instance().Names()) {
    if (!name.starts_with("Win.") && !name.ends_with("Tease")) byFeature.try_emplace(Split(name, '.').front(), name);
  }
  std::vector<std::string> names;
  for (const auto& [feature, name] : byFeature) names.push_back(name);
  return names;
}

void Gambler::LogIn() {
  actor.Frame();
  actor.Await([&]() -> Obstacle {
    if (!App().GetWorld().FindFirst<ICasinoLoader>()) return std::nullopt;
    if (!Tap("LoadScreen/NoThanks")) Tap("LoadScreen/GuestLogin");
    return "The load screen is still up.";
  });
}

void Gambler::Open() {
  actor.Await([&]() -> Obstacle {
    if (IGameLayer* game = Existing<IGameLayer>(); game && game->GameName() == title) {
      return Lobby().Locks.Holds(Lock::Launch) ? "The game is still on its way in." : Obstacle();
    }
    if (!ClosePopup() && Lobby().Locks.Allows(Control::Carousel)) {
      Lobby().Games.LaunchGame(title, Casino::LaunchProgress::OnTile);
    }
    return "The game has not loaded.";
  });
}

void Gambler::GoHome() {
  Hand(actor).Hold("TopHud*/Home", 0);
  actor.Await(
      [] { return Casino::ApplicationState::Instance().InGame() ? "The lobby has not come back." : Obstacle(); });
}

void Gambler::Spin(const std::string& cheat, double heldSeconds) {
  Hand hand(actor);
  hand.AimAt("Dash/Spin");
  if (!Cheats::Instance().Choose(cheat)) throw PlayError("{} has no cheat \"{}\".", title, cheat);
  hand.Hold("Dash/Spin", heldSeconds);
}

bool Gambler::PlayUntil(const std::function<bool()>& goal) {
  const double start = actor.theatre.Seconds();
  double lastMove = start;
  // The game's own time counts, as hardly any of that passes in a frame that hangs.
  for (double quiet = 0;; actor.Frame(), quiet += Time().Delta()) {
    if (goal()) return true;
    const Obstacle busy = WhyBusy();
    if (!busy && quiet >= QuietSeconds) return false;
    if (!busy) continue;
    quiet = 0;
    const double now = actor.theatre.Seconds();
    if (now - start > LongestRound) throw PlayError("The round does not end. {}{}", *busy, Clues(actor));
    if (now - lastMove < pause) continue;
    lastMove = now;
    Move();
  }
}

void Gambler::FinishRound() {
  PlayUntil([] { return false; });
}

Obstacle Gambler::WhyBusy() {
  if (Lobby().Run.IsPresenting()) return "A popup is up.";
  if (IsHeldByGame(DashButtonType::Spin) || IsHeldByGame(DashButtonType::MaxBet)) return "The game holds a button.";
  if (!Lobby().Locks.Allows(Control::Home)) return "Home is locked.";
  if (Lobby().Locks.Holds(Lock::Spin) || Lobby().Locks.Holds(Lock::Round)) return "The lobby awaits the spin's end.";
  if (Instance<ICabinetManager>().WinAnimationPlaying()) return "The win is being counted.";
  if (Transitions().SceneChangePending() || Transitions().SceneTransitionInProgress()) return "The scene is to change.";
  const auto spins = Instance<ICabinetManager>().DashButtons().GetButtons(DashButtonType::Spin);
  if (std::ranges::none_of(spins, [](auto* spin) { return spin->EnabledState(); })) return "Spin is disabled.";
  if (const auto round = Round(); round.open) return fmt::format("The server goes on in {}.", round.at.Text());
  return std::nullopt;
}

void Gambler::Move() {
  if (ClosePopup() || Lobby().Run.IsPresenting()) return;
  const Sight sight;
  const std::vector<const Object*> things = ThingsToTap();
  // The turn after the last thing goes to the middle of the screen, for what any tap hurries.
  for (std::size_t turn; (turn = moves++ % (things.size() + 1)) < things.size();) {
    if (finger.Tap(sight, *things[turn])) return;
  }
  const Vec2 middle = Screen::Instance().size / 2.f;
  if (const Object* hit = sight.HitAt(middle); !hit || IsOfGame(*hit)) finger.TapAt(middle);
}

bool Gambler::ClosePopup() { return Lobby().Run.IsPresenting() && finger.TapWayOutOf("Popups"); }

/// Spin is among them only while it can neither start a new round nor stop the player's auto-play.
std::vector<const Object*> Gambler::ThingsToTap() {
  std::vector<const Object*> things;
  for (const Object* scene : App().GetWorld().Root().Children()) {
    if (IsOfGame(*scene)) CollectTargets(*scene, things);
  }
  const auto add = [&](const char* path) { std::ranges::copy(ObjectPath(path).Find(), back_inserter(things)); };
  if (IsHeldByGame(DashButtonType::MaxBet)) add("Dash/MaxBet");
  const bool playsByItself = Instance<ICabinetManager>().GetCurrentDashConfiguration().AutoPlayEnabled;
  if (IsHeldByGame(DashButtonType::Spin) || (Round().open && !playsByItself)) add("Dash/Spin");
  return things;
}

void Gambler::CheckBalance() {
  if (Lobby().Balance.Shown() == ledger.Coins()) return;
  throw PlayError("The balance is {}, and the server's {}. The game withholds {}.", Lobby().Balance.Shown(),
                  ledger.Coins(), Lobby().Model.CoinsWitheldByGame);
}

void Gambler::CheckWinMeter() {
  constexpr auto Meter = "Dash/WinMeter/Win";
  const Sight sight;
  const auto isShown = [&](std::int64_t win) {
    return win > 0 ? !sight.WhyNotSaying(Meter, {FormatNumber(win, "n0")})
                   : sight.WhyNotSaying(Meter, {"*,*"}).has_value();
  };
  const std::vector<std::int64_t> wins = ledger.WinsOf(title);
  if (std::ranges::any_of(wins, isShown)) return;
  throw PlayError("The round won {}. {}", wins.front(),
                  sight.WhyNotSaying(Meter, {FormatNumber(wins.front(), "n0")}).value_or(""));
}

void Gambler::CheckWindow() {
  const auto expected = ledger.WindowOf(title);
  if (expected.empty()) return;
  std::vector<std::vector<std::string>> shown;
  const Object& scene = Ref(Transitions().CurrentScene())->Owner();
  for (const auto& reel : Ref(scene.FindInChildren<Games::IReelContainer>())->DisplayingSymbols()) {
    shown.emplace_back();
    // The strips call an empty cell "GH".
    for (const auto& symbol : reel) shown.back().push_back(symbol ? symbol->SymbolName() : "GH");
  }
  if (shown != expected) throw PlayError("The reels show {}, and the server's {}.", shown, expected);
}

}  // namespace Pelzo::Plays
