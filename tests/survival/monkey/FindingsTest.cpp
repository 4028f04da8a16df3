// What the random player has found, and only the whole client shows.

#include <gtest/gtest.h>

#include "casino/lobby/Lobby.h"
#include "devtools/plays/ObjectPath.h"
#include "devtools/plays/Sight.h"
#include "devtools/plays/titles/Skeptic.h"
#include "integration/ICabinetManager.h"
#include "integration/IGameLayer.h"
#include "runtime/core/BackgroundLoads.h"
#include "tests/survival/monkey/WayHome.h"

namespace Pelzo::Plays {
namespace {

// The rules switch the scene off, and with it the routine that would ask again.
TEST(Findings, ARefusedPickDoesNotOpenTheDashInMidBonus) {
  Outing outing(1, "high-roller");
  Gambler gambler(outing.actor, "Dunmore");
  gambler.LogIn(), gambler.Open(), gambler.FinishRound();
  outing.Script().Refuse("machine/spin");
  gambler.Spin("Cups.Open");
  ASSERT_TRUE(gambler.PlayUntil([&] { return outing.actor.Server().received.Count("machine/spin") > 0; }));
  outing.actor.Wait(0.5);
  EXPECT_FALSE(IsEnabledButton(*ObjectPath("Dash/Info").Find().at(0)));
  gambler.FinishRound();
  gambler.CheckBalance();
}

// A refusal once had the client play the next two games at once. The second then cut the show of a retrigger off, and
// the games waited for that for ever.
TEST(Findings, ARefusedFreeGameIsPlayedOnceAndNeverBesideTheNext) {
  Outing outing(1, "high-roller");
  Gambler gambler(outing.actor, "Velmora");
  gambler.LogIn(), gambler.Open(), gambler.FinishRound();
  int sent = 0, mostAtOnce = 0;
  outing.actor.theatre.FrameEndedEvent += {&outing, [&] {
                                             const int before = sent;
                                             sent = outing.actor.Server().received.Count("machine/spin");
                                             mostAtOnce = std::max(mostAtOnce, sent - before);
                                           }};
  outing.Script().Refuse("machine/spin", 2);
  gambler.Spin("FreeGames.Retrigger");
  gambler.FinishRound();
  gambler.CheckBalance();
  EXPECT_EQ(std::pair(sent, mostAtOnce), std::pair(2 + 15, 1));
}

// Its sound held up the steps that tell which game it is, until the reply had come. They told of the next one then.
TEST(Findings, TheFreeGameOfAPlayerWhoComesBackIsToldAsItBeginsHoweverLateItsSound) {
  Outing outing(1, "high-roller");
  Gambler gambler(outing.actor, "Brevik");
  gambler.LogIn(), gambler.Open(), gambler.FinishRound();
  gambler.Spin("FreeGames.Start");
  ASSERT_TRUE(gambler.PlayUntil([&] { return outing.actor.Server().received.Count("machine/spin") == 1; }));
  outing.actor.theatre.Restart();
  gambler.LogIn();
  Instance<IGameLayer>().FinishedLoading.AddOnce({&outing, [] { BackgroundLoads::Instance().SetHeld(true); }});
  gambler.Open();
  outing.actor.Wait(1);
  BackgroundLoads::Instance().SetHeld(false);
  outing.actor.Wait(0.5);
  EXPECT_EQ(Sight().WhyNotSaying("Meters/Games/Current", {"2"}), std::nullopt);
}

TEST(Findings, APromotionsPopupDoesNotTakeBackTheCoinsOfALogin) {
  Outing outing(1, "sale-2x");
  WayHome(outing).Go();
  Outing::Lobby()->Logins.ExecuteFacebookLogin();
  WayHome(outing).Go();
  EXPECT_EQ(Outing::Lobby()->Balance.Shown(), 1'250'000);
}

TEST(Findings, AnAwardThatFallsDueInABonusComesWithItsPopupAndNeverLowersTheBalance) {
  Outing outing(1, "goodie-bag");
  WayHome(outing).Go();
  Gambler gambler(outing.actor, "Halvard");
  Gambler::Lobby().Purchases.MakePurchase("coins_1.Promo_GoodieBag", "pelzo.coins_1.Promo_GoodieBag");
  WayHome(outing).Go();
  gambler.Open(), gambler.FinishRound();
  gambler.Spin("FreeGames.Start");
  ASSERT_TRUE(gambler.PlayUntil([&] { return gambler.Round().open; }));
  outing.actor.theatre.serverSeconds += 600;
  std::vector shown{Gambler::Lobby().Balance.Shown()};
  gambler.PlayUntil([&] {
    if (const auto now = Gambler::Lobby().Balance.Shown(); now != shown.back()) shown.push_back(now);
    return false;
  });
  EXPECT_TRUE(std::ranges::is_sorted(shown)) << testing::PrintToString(shown);
  gambler.CheckBalance();
}

// The game hears each reply at once, and the lobby only when its content is there.
TEST(Findings, ABonusThatTheLobbyHearsOfTooLateLeavesAWayHomeAndGivesNoStakeBack) {
  Outing outing(1, "high-roller");
  const Skeptic skeptic(outing.actor.theatre);
  Gambler gambler(outing.actor, "Sollux");
  gambler.LogIn(), gambler.Open(), gambler.FinishRound();
  outing.HoldMessages(9, true);
  outing.actor.Wait(0.5);
  gambler.Spin("Wheel.Coins");
  const auto countsWinBackInBaseGame = [&] {
    const auto& cabinet = Instance<ICabinetManager>();
    return !gambler.Round().open && cabinet.WhoseTurn() == Turn::Player && cabinet.WinAnimationPlaying();
  };
  ASSERT_TRUE(gambler.PlayUntil(countsWinBackInBaseGame));
  outing.Script().Clear();
  outing.actor.Server().ReleaseHeldFiles();
  gambler.FinishRound();
  gambler.CheckBalance();
}

TEST(Findings, ABrokenReplyInABonusLeavesAWayHome) {
  constexpr std::array<const char*, 3> Rows[] = {
      {"Sollux", "Wheel.Coins", R"({"data": {"spinResult": null}})"},
      {"Sollux", "Wheel.Coins", R"({"data": {"spinResult": {"NextLocation": null}}})"},
      {"Halvard", "FreeGames.Start", R"({"data": {"spinResult": {"NextLocation": {"Scene": "Nowhere"}}}})"},
      {"Halvard", "FreeGames.Start", R"({"data": {"spinResult": {"NextLocation": null}}})"},
      {"Sollux", "Wheel.Coins", R"({"data": {"spinResult": {"Location": null}}})"},
      {"Quandor", "Pick.Start", R"({"data": {"spinResult": {"SpinResult": {"PickBonus": {"PreviousPicks": []}}}}})"},
      {"Quandor", "Pick.Start", R"({"data": {"spinResult": {"SpinResult": {"PickBonus": {"PicksRemaining": null}}}}})"},
      {"Quandor", "Pick.Start", R"({"data": {"spinResult": {"SpinResult": {"PickBonus": null}}}})"},
      {"Pindle", "ReelPick.Start", R"({"data": {"spinResult": {"SpinResult": {"PickBonus": null}}}})"},
  };
  Outing outing(1, "high-roller");
  outing.actor.log.Announce("");
  WayHome(outing).Go();
  for (const auto& [title, cheat, patch] : Rows) {
    SCOPED_TRACE(title);
    Gambler gambler(outing.actor, title);
    gambler.Open(), gambler.FinishRound();
    outing.Script().Amend("machine/spin", patch);
    outing.Script().Withhold("machine/exit");
    const int before = outing.actor.Server().received.Count("machine/spin");
    gambler.Spin(cheat);
    WayHome(outing).Go();
    EXPECT_GT(outing.actor.Server().received.Count("machine/spin"), before);
  }
}

TEST(Findings, APurchaseIsDeliveredAfterAGameInMidBonusFailedToLoad) {
  Outing outing(1, "high-roller");
  outing.actor.log.Announce("ERROR LOADING");
  Gambler gambler(outing.actor, "Halvard");
  gambler.LogIn(), gambler.Open(), gambler.FinishRound();
  gambler.Spin("FreeGames.Start");
  ASSERT_TRUE(gambler.PlayUntil([&] { return gambler.Round().open; }));
  outing.actor.theatre.Restart();
  WayHome(outing).Go();

  outing.Script().Withhold("machine/info");
  Outing::Lobby()->Games.LaunchGame("Halvard", Casino::LaunchProgress::OnTile);
  WayHome(outing).Go();
  const std::int64_t coins = Outing::Lobby()->Balance.Shown();
  Outing::Lobby()->Purchases.MakePurchase("coins_1", "pelzo.coins_1");
  WayHome(outing).Go();
  EXPECT_GT(Outing::Lobby()->Balance.Shown(), coins);
  gambler.CheckBalance();
}

// Some went out again on every new socket, and cost them all. Others left the player waiting where they were asked.
TEST(Findings, ARequestThatTheServerCannotBearKeepsNobodyInAGameOrOutOfTheLobby) {
  using Sandbox::Script;
  Outing outing(1, "high-roller");
  outing.actor.log.Announce("ERROR LOADING");
  Gambler gambler(outing.actor, "Sollux");
  const auto payAndStartAgain = [&] {
    Gambler::Lobby().Purchases.MakePurchase("coins_1", "pelzo.coins_1");
    outing.actor.Wait(3);
    outing.actor.theatre.Restart();
  };
  const std::pair<const char*, std::function<void()>> Rows[] = {
      {"ecommerce/validate/receipt", payAndStartAgain},
      {"event/acknowledge", payAndStartAgain},
      {"machine/info", [] { Gambler::Lobby().Games.LaunchGame("Sollux", Casino::LaunchProgress::OnTile); }},
      {"machine/spin", [&] { gambler.Open(), gambler.Spin("Win.Big"); }},
      {"machine/exit", [&] { gambler.Open(); }},
  };
  for (const auto trouble : {&Script::DropLinkOn, &Script::Ignore, &Script::Refuse}) {
    for (const auto& [command, ask] : Rows) {
      SCOPED_TRACE(command);
      WayHome(outing).Go();
      (outing.Script().*trouble)(command, Script::Always);
      ask();
      outing.actor.Wait(1);
      WayHome way(outing);
      way.patience = 150;
      way.Go();
      outing.Script().Clear();
    }
  }
  WayHome(outing).Go();
  gambler.CheckBalance();
}

}  // namespace
}  // namespace Pelzo::Plays
