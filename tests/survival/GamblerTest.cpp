#include "devtools/plays/titles/Gambler.h"

#include "app/Client.h"
#include "tests/support/TestContent.h"

namespace Pelzo::Plays {
namespace {

TEST(AGambler, TakesNoFrameThatHangsForTheRoundsEnd) {
  Actor actor{{.content = BuiltContentFolder(), .startClient = StartClient, .frameLength = 1.0 / 20}, ""};
  actor.theatre.SetScenario("high-roller");
  Gambler gambler(actor, "Quandor");
  gambler.LogIn(), gambler.Open(), gambler.FinishRound();
  gambler.Spin("Respin.Win");
  const Tracked slowRenderer;
  actor.theatre.FrameBeginsEvent += {&slowRenderer, [] { App().RunFrame(1.2); }};
  gambler.FinishRound();
  EXPECT_EQ(gambler.WhyBusy(), std::nullopt);
}

}  // namespace
}  // namespace Pelzo::Plays
