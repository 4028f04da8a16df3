#include "app/Client.h"
#include "devtools/plays/titles/Gambler.h"
#include "engine/slot/game/TransitionController.h"
#include "integration/ICabinetManager.h"
#include "tests/support/TestContent.h"

namespace Pelzo::Plays {
namespace {

TEST(Curtain, FallsOnlyWhenABigWinBesideTheTriggerIsCounted) {
  std::optional<bool> cutShort;
  Actor actor{{.content = BuiltContentFolder(), .startClient = StartClient, .frameLength = 1.0 / 20}, ""};
  actor.theatre.SetScenario("high-roller");
  Gambler gambler(actor, "Velmora");
  gambler.LogIn(), gambler.Open(), gambler.FinishRound();

  auto& game = *Ref(App().GetWorld().FindFirst<Games::TransitionController>());
  game.BeginTransition += {&game, [&] { cutShort = Instance<ICabinetManager>().WinAnimationPlaying(); }};
  actor.Server().script.Amend("machine/spin/cheat", R"({"data": {"spinResult": {
      "PresentationEffects": {"WinThreshold": 4}, "SpinResult": {"Winnings": {"Total": 90000}}}}})");
  gambler.Spin("FreeGames.Start");
  for (int i = 0; i < 200 && !cutShort; ++i) actor.Wait(0.1);
  EXPECT_EQ(cutShort, false);
}

}  // namespace
}  // namespace Pelzo::Plays
