/*
 * Runs the server's promotions against a clock that the tests move by hand, and checks which
 * popups arrive and what reaches the balance. Begin opens a scenario with a new player, Wait moves
 * the clock and ticks the server once, and Buy and PlayRound do what a player would do in between.
 * Most expectations compare the balance before and after, because a reward must be paid once,
 * however often it is asked for or the player logs in. Players stay in one database for the length
 * of a test, so a second login with the same device name returns to the same player.
 */
#include "tests/sandbox/SandboxGame.h"

namespace Pelzo::Sandbox {
namespace {

using testing::Contains;
using testing::Not;

class Promoting : public SandboxGame {
 protected:
  // The base class has already opened a game at its own early time. Tests therefore open their
  // scenario anew, through Begin or Reopen, before they do anything else.
  Promoting() { now = ScenarioStartTime; }

  /// As a player that the server has not seen before.
  Game::Messages Begin(const std::string& scenario) {
    // The scenario's name also serves as the device's name, so a test that goes through several
    // scenarios has a new player in each.
    Reopen(scenario);
    return LogIn(scenario);
  }
  // However long the wait, the server sees a single tick at its end, as if it had slept in
  // between.
  Game::Messages Wait(std::int64_t milliseconds) {
    now += milliseconds;
    return game->Tick(seat);
  }
  Game::Messages Buy(const std::string& product) {
    // The random transactionId makes each call a purchase of its own, not a repeated receipt.
    const Json receipt = {{"store", "desktop"}, {"transactionId", RandomText()}, {"storeId", "pelzo." + product}};
    return Ask("ecommerce/validate/receipt", {{"productId", product}, {"receipt", receipt.dump()}});
  }
  /// A paid spin with all that follows from it. Its win is added to `won`.
  Game::Messages PlayRound(unsigned betStop = 0) {
    Game::Messages all;
    for (bool goesOn = true; goesOn;) {
      const auto messages =
          Ask("machine/spin", {{"machineId", "Sollux"}, {"BetInformation", {{"BetStopIndex", betStop}}}});
      const Json result = At(ReplyIn(messages), "data.spinResult");
      // The sum runs on over several rounds. A test that needs the win of one round sets it to 0
      // first.
      won += At(result, "SpinResult.Winnings.Total").get<std::int64_t>();
      // Free games and bonuses go on with the same bet, so the round ends with the first reply
      // that no longer asks for it.
      goesOn = At(result, "NextLocation.UseSameBet") == true;
      all.insert(all.end(), messages.begin(), messages.end());
    }
    return all;
  }

  /// The "data" of the last message with this command, or null.
  static Json DataOf(const Game::Messages& messages, std::string_view command) {
    Json data;
    for (const Json& message : messages) {
      if (TextAt(message, "command") == command) data = message["data"];
    }
    return data;
  }
  bool Succeeds(const std::string& command) { return ReplyIn(Ask(command))["success"]; }

  std::int64_t won = 0;
};

TEST_F(Promoting, ARowIsAnnouncedAtEveryLoginOfItsHourAndThenTheNextBegins) {
  EXPECT_THAT(Commands(Begin("regular")), Contains("TriggerSalePopup"));
  Wait(59 * Minute);
  EXPECT_THAT(Commands(LogIn("regular")), Contains("TriggerSalePopup"));
  // A full hour has now passed since the row began, and the store falls back to its usual goods
  // without a new login.
  EXPECT_EQ(At(DataOf(Wait(Minute), "StoreInventoryUpdate"), "coinStore.type"), "Default");
  EXPECT_THAT(Commands(LogIn("regular")), Contains("TriggerMarketingPopup"));

  const auto before = Coins();
  Buy("coins_1.Sale_100Extra");
  // The plain coins_1 brings 500'000 coins, and the offer doubles them.
  EXPECT_EQ(Coins(), before + 1'000'000) << "A late receipt gets what its offer promised.";
  // This player first logs in after the offer's hour, yet the purchase must still be delivered.
  LogIn("somebody else on the device that paid");
  EXPECT_THAT(Commands(Buy("coins_1.Sale_100Extra")), Contains("PurchaseCoins"));
}

TEST_F(Promoting, AGoodieBagBanksAShareOfTheWinsAndPaysItOnceWhenItsTimeIsUp) {
  Begin("goodie-bag");
  Buy("coins_1.Promo_GoodieBag");
  EXPECT_EQ(DataOf(Buy("coins_1.Promo_GoodieBag"), "TriggerPromoGoodieBagActivate")["numRewards"], 2);
  while (won == 0) PlayRound();
  // Read after the rounds, so it holds their wins already, and the difference below is the bag's
  // payment alone.
  const auto before = Coins();

  Wait(9 * Minute);
  EXPECT_FALSE(Succeeds("account/goodie/reward"));
  // This is 1.5 seconds short of the bag's ten minutes, which the server already accepts; at nine
  // minutes it refused.
  Wait(Minute - 1500);
  EXPECT_EQ(DataOf(Ask("account/goodie/reward"), "TriggerPromoGoodieBagReward")["coinReward"], 20'000 + won / 4);
  // Neither a second request nor the ticks after it may pay the bag again, which the balance below
  // shows.
  Ask("account/goodie/reward");
  Wait(Hour);
  EXPECT_EQ(Coins(), before + 20'000 + won / 4);
}

TEST_F(Promoting, WhatFellDueWhileThePlayerWasAwayIsPaidOnce) {
  for (const auto& [row, product, reward] :
       {std::tuple{"goodie-bag", "coins_1.Promo_GoodieBag", "TriggerPromoGoodieBagReward"},
        {"buy-one-get-one", "coins_1.Promo_BOGO", "TriggerPromoBOGORewardPopup"}}) {
    Begin(row);
    Buy(product);
    EXPECT_THAT(Commands(Wait(Minute)), Not(Contains(reward)));
    EXPECT_THAT(Commands(Wait(Day)), Contains(reward));
    EXPECT_THAT(Commands(Wait(Day)), Not(Contains(reward)));
  }
  // The balance is that of the last player: 1'000'000 to begin with, 500'000 bought and 500'000 as
  // the reward.
  EXPECT_EQ(Coins(), 2'000'000);
}

// Otherwise the balance would show the coins in the bonus, and lose them again when their popup is queued at last.
TEST_F(Promoting, WhatFallsDueInABonusIsPaidWithItsPopupOnceThatIsOver) {
  const auto verifyEmail = [&] {
    Ask("account/add/email", {{"email", "a@pelzo.example"}, {"password", "first-secret"}});
    game->VerifyEmail(MailedSecret());
  };
  const auto inviteFriends = [&] {
    Ask("account/login/facebook", {{"userAccessToken", "me"}, {"uniqueDeviceId", "invite-friends"}});
    Ask("invite/send", {{"ids", {"a", "b", "c"}}});
  };
  const std::tuple<const char*, std::function<void()>, const char*, int> awards[] = {
      {"goodie-bag", [&] { Buy("coins_1.Promo_GoodieBag"); }, "TriggerPromoGoodieBagReward", 20'000},
      {"buy-one-get-one", [&] { Buy("coins_1.Promo_BOGO"); }, "TriggerPromoBOGORewardPopup", 500'000},
      {"invite-friends", inviteFriends, "TriggerPromoInviteFriendsRewardPopup", 300'000},
      {"quiet", verifyEmail, "EmailVerified", 100'000},
      {"regular", [&] { Cheat("Sollux", "Jackpot.Grand"); }, "TournamentComplete", 100'000}};
  for (const auto& [scenario, earn, popup, coins] : awards) {
    SCOPED_TRACE(popup);
    // The ten minutes waited below thus cross midnight and also use up the goodie bag's time. Each
    // scenario moves on to a later day, so the clock does not run back.
    now = MidnightAfter(now) - 5 * Minute;
    Begin(scenario);
    earn();
    // Opens a bonus and leaves it unplayed, so that the award falls due while the player is in it.
    Cheat("Sollux", "Wheel.Coins");
    const auto before = Coins();
    Wait(10 * Minute);
    EXPECT_EQ(Coins(), before);

    // Only the wins from here on count, as the balance was read after the cheated spin.
    won = 0;
    EXPECT_THAT(Commands(PlayRound()), Contains(popup));
    EXPECT_EQ(Coins(), before + won + coins);
  }
}

TEST_F(Promoting, WhatFellDueInABonusIsPaidOnceToAPlayerWhoLeavesIt) {
  for (const auto& [way, params] : {std::pair{"account/login/auto", Json::object()},
                                    {"account/authenticate", {{"machineId", "Lobby"}}},
                                    {"machine/exit", Json::object()}}) {
    SCOPED_TRACE(way);
    Reopen("goodie-bag");
    // The way serves as the device's name, which gives each case a player without an earlier bag.
    LogIn(way);
    Buy("coins_1.Promo_GoodieBag");
    Cheat("Sollux", "Wheel.Coins");
    const auto before = Coins();
    Wait(10 * Minute);
    EXPECT_THAT(Commands(Ask(way, params)), Contains("TriggerPromoGoodieBagReward"));
    // The same request once more must add nothing: the balance holds one bag's 20'000.
    Ask(way, params);
    EXPECT_EQ(Coins(), before + 20'000);
  }
}

TEST_F(Promoting, SpinToWinPaysAtEveryTargetOrOnlyAtTheFirst) {
  // Each entry is the number of the spin and its prize. The first row pays 7250 at spins 25 and
  // 50, the other pays 54500 at 25 and nothing at 50.
  for (const auto& [row, expected] :
       {std::pair{"spin-to-win", "25: 7250 50: 7250 "}, {"spin-to-win-mega", "25: 54500 "}}) {
    Begin(row);
    std::string prizes;
    for (int spin = 1; spin <= 50; ++spin) {
      const auto messages = PlayRound();
      const Json prize = DataOf(messages, "TriggerPromoSpinToWinRewardPopup");
      if (prize.is_null()) continue;
      prizes += fmt::format("{}: {} ", spin, prize["spinReward"].get<int>());
      EXPECT_EQ(DataOf(messages, "PromoSpinToWinProgressUpdate")["progressBar"], 1.0);
    }
    EXPECT_EQ(prizes, expected);
  }
}

TEST_F(Promoting, TheBoosterDoublesExperienceOnOddLevelsOnly) {
  Begin("experience-booster");
  const auto progress = [&] {
    return At(Ask("account/authenticate").at(0), "data.player.levelProgress").get<double>();
  };
  PlayRound();
  EXPECT_DOUBLE_EQ(progress(), 0.1);
  for (int spin = 0; spin < 10; ++spin) PlayRound();
  // Each spin fills a tenth of the first level, so ten complete it. The eleventh counts on the
  // second level, without the booster, and fills 0.025 of it; doubled, it would be 0.05.
  EXPECT_DOUBLE_EQ(progress(), 0.025);
}

TEST_F(Promoting, ThreeFriendsWhoAcceptTheirInvitationsPayOnce) {
  // Only three accept in a day, so midnight comes after the third.
  now = MidnightAfter(now) - 3 * Minute;
  Begin("invite-friends");
  Ask("account/login/facebook", {{"userAccessToken", "me"}, {"uniqueDeviceId", "invite-friends"}});
  const auto before = Coins();
  for (const std::string newcomer : {"a", "b", "c", "d", "e", "f"}) {
    Ask("invite/send", {{"ids", Json::array({newcomer})}});
    // One popup is expected, at the third friend. The last three would make up a second group,
    // which must not pay again.
    EXPECT_EQ(DataOf(Wait(Minute), "TriggerPromoInviteFriendsRewardPopup").is_null(), newcomer != "c") << newcomer;
  }
  EXPECT_EQ(Coins(), before + 300'000);
}

TEST_F(Promoting, NobodyIsAskedForMoreInvitationsThanTheDayHasLeft) {
  Reopen("old-regular");
  for (const std::string player : {"shy", "outgoing"}) {
    LogIn(player);
    Wait(Hour);
    EXPECT_THAT(Commands(LogIn(player)), Contains("TriggerSalePopup"));
    Ask("account/login/facebook", {{"userAccessToken", player}, {"uniqueDeviceId", player}});
    // With one invitation sent, fewer than three are left for the day, so the popup that asks for
    // three must stay away.
    if (player == "outgoing") Ask("invite/send", {{"ids", {"a"}}});
    Wait(Hour);
    const Json invitation = DataOf(LogIn(player), "TriggerPromoInviteFriendsProgressPopup");
    EXPECT_EQ(invitation.is_null(), player == "outgoing");
  }
}

TEST_F(Promoting, ATitleIsOpenAsLongAsItsTileSaysSoAndUntilThePlayerLeavesIt) {
  const auto enters = [&] { return ReplyIn(Ask("machine/info", {{"machineId", "Falcrest"}}))["success"].get<bool>(); };
  const auto leave = [&] { Ask("machine/exit", {{"machineId", "Falcrest"}}); };
  for (const char* row : {"open-to-all", "open-one-title"}) {
    Begin(row);
    EXPECT_TRUE(enters());
    leave();
    // The offer may end meanwhile, but the player still has the tile from the last login, which
    // says that the title is open.
    Wait(2 * Hour);
    EXPECT_TRUE(enters());
    // The new tiles no longer open the title. The player has not left it since the last entry,
    // though, and may go on.
    LogIn(row);
    EXPECT_TRUE(enters());
    leave();
    // Now the player has left and the tiles are new, so nothing keeps the title open.
    LogIn(row);
    EXPECT_FALSE(enters());
  }
}

TEST_F(Promoting, AWelcomeGrantsWhatItsPopupTellsOnce) {
  const std::tuple<const char*, const char*, Json> grants[] = {
      {"welcome-coins", "coins", 1'500'000}, {"welcome-vip-points", "vipXP", 50}, {"welcome-tier", "vipLevel", "Gold"}};
  for (const auto& [row, key, value] : grants) {
    EXPECT_THAT(Commands(Begin(row)), Contains("WelcomeBonusPromo"));
    // The second login shows whether the grant was repeated: the coins would then be 2'000'000 and
    // the points 100.
    EXPECT_EQ(At(ReplyIn(LogIn(row)), "data.player")[key], value);
  }

  const Json tiles = At(ReplyIn(Begin("welcome-title")), "data.carouselData.slots");
  EXPECT_EQ(std::count_if(tiles.begin(), tiles.end(), [](const Json& tile) { return At(tile, "data.isOpen") == true; }),
            1);
}

TEST_F(Promoting, TheHourlyBonusWaitsItsHourOrTheMinutesOfARush) {
  constexpr auto Collect = "minigame/play/HourlyBonusMinigame";
  for (const auto& [scenario, wait] : {std::pair{"quiet", Hour}, {"bonus-rush", 5 * Minute}}) {
    Begin(scenario);
    EXPECT_EQ(DataOf(Ask(Collect), "HourlyBonusUpdate")["collectTime"], now + wait);
    // Three seconds early is refused, but 1.5 seconds early is accepted, so the server allows for
    // a small difference between the clocks.
    Wait(wait - 3000);
    EXPECT_FALSE(Succeeds(Collect));
    Wait(1500);
    EXPECT_TRUE(Succeeds(Collect));
    // The 1'000'000 of a new player and two bonuses of 250'000, the first of which needed no wait.
    EXPECT_EQ(Coins(), 1'500'000);
  }
}

TEST_F(Promoting, TheHourlyBonusStaysAsPromisedWhileOnePlaysAndRisesForWhoIsNearlyOut) {
  constexpr auto Collect = "minigame/play/HourlyBonusMinigame";
  const auto promisedTo = [&](std::int64_t coins) {
    Amend({{"coins", coins}});
    // Without an update DataOf gives null, and so does its "total". A result of nullptr thus means
    // that the promise was left as it was.
    return DataOf(Wait(1000), "HourlyBonusUpdate")["total"];
  };
  EXPECT_EQ(DataOf(Begin("quiet"), "HourlyBonusUpdate")["total"], 250'000);
  EXPECT_EQ(promisedTo(5'000'000), nullptr);
  // The request pays the 250'000 promised before the balance rose; the 100 is the next promise,
  // made for a player with plenty.
  EXPECT_EQ(DataOf(Ask(Collect), "HourlyBonusUpdate")["total"], 100);
  EXPECT_EQ(Coins(), 5'250'000);

  EXPECT_EQ(promisedTo(500'000), nullptr);
  // One coin below 500'000 raises the promise at once. It then holds although the balance rises
  // again, and is paid in full an hour later.
  EXPECT_EQ(promisedTo(499'999), 500'000);
  EXPECT_EQ(promisedTo(5'000'000), nullptr);
  Wait(Hour);
  EXPECT_EQ(ReplyIn(Ask(Collect))["data"]["delivered"]["total"], 500'000);

  EXPECT_EQ(promisedTo(2'000'000), nullptr);
  // A login works out the promise anew from the balance, which a tick did not do for the same
  // 2'000'000.
  EXPECT_EQ(DataOf(LogIn("quiet"), "HourlyBonusUpdate")["total"], 250'000);
}

TEST_F(Promoting, WhoHasPlentyGetsFreeCoinsForPlayingAndTheDailyWheelPaysWhatItShows) {
  constexpr auto Wheel = "minigame/play/DailyBonusMinigame";
  constexpr auto Collect = "minigame/play/HourlyBonusMinigame";
  Begin("mystery-day");
  Amend({{"coins", 100'000'000}, {"level", 85}});
  EXPECT_EQ(DataOf(Ask(Collect), "HourlyBonusUpdate")["total"], 120);
  EXPECT_THAT(Commands(LogIn("mystery-day")), Not(Contains("TriggerDailyBonus")));
  EXPECT_FALSE(Succeeds(Wheel));
  PlayRound();
  EXPECT_EQ(DataOf(LogIn("mystery-day"), "TriggerDailyBonus")["wheelAmounts"][0], 2'000);

  // Six rounds, which by this count stake 5'400'000 in all.
  for (int stakes = 0; stakes < 5'000'000; stakes += 900'000) PlayRound(6);
  EXPECT_EQ(DataOf(Wait(1000), "HourlyBonusUpdate")["total"], 30'000) << "A half, and what the tier adds.";
  const Json wedges = DataOf(LogIn("mystery-day"), "TriggerDailyBonus")["wheelAmounts"];
  EXPECT_EQ(wedges[0], 10'000);
  // With an empty balance, what the wheel pays is all that Coins can show.
  Amend({{"coins", 0}});
  const Json delivered = DataOf(Ask(Wheel), Wheel)["delivered"];
  // The wedge, five times 1'500 and 37'500: the two fixed parts are half of those in the test of
  // the daily wheel below. The VIP percentage is added to the sum and rounded down.
  const std::int64_t sum = wedges.at(delivered["winningIndex"].get<int>()).get<std::int64_t>() + 5 * 1'500 + 37'500;
  EXPECT_EQ(Coins(), sum + sum * delivered["vipBonusPercent"].get<int>() / 100);

  Amend({{"coins", 100'000'000}});
  Wait(Hour);
  // The stakes raised the bonus just collected, not the next one, which is back at the 120 of a
  // player who has not played.
  EXPECT_EQ(DataOf(Ask(Collect), "HourlyBonusUpdate")["total"], 120);
}

TEST_F(Promoting, APurchaseMakesNoDailyWheelSmaller) {
  Begin("daily-wheel");
  Buy("coins_6");
  // The purchase raises the balance, and a high balance can make the wheel small, as the 2'000
  // above shows. Here it must not.
  EXPECT_EQ(DataOf(Wait(Day), "TriggerDailyBonus")["wheelAmounts"][0], 20'000);
}

TEST_F(Promoting, TheDailyWheelIsOfferedUntilItIsPlayedAndPaysOnceADay) {
  constexpr auto Play = "minigame/play/DailyBonusMinigame";
  Begin("mystery-day");
  const Json wedges = DataOf(LogIn("mystery-day"), "TriggerDailyBonus")["wheelAmounts"];
  const Json delivered = DataOf(Ask(Play), Play)["delivered"];
  const std::int64_t sum = wedges.at(delivered["winningIndex"].get<int>()).get<std::int64_t>() + 5 * 3'000 + 75'000;
  EXPECT_EQ(delivered["total"], sum + sum * delivered["vipBonusPercent"].get<int>() / 100);
  EXPECT_GT(delivered["vipTotal"], 0);

  // Playing again repeats the first answer with the same wedge and total, and the balance grows
  // only once.
  EXPECT_EQ(DataOf(Ask(Play), Play)["delivered"], delivered);
  EXPECT_EQ(Coins(), 1'000'000 + delivered["total"].get<std::int64_t>());
  EXPECT_THAT(Commands(LogIn("mystery-day")), Not(Contains("TriggerDailyBonus")));

  EXPECT_THAT(Commands(Wait(2 * Day)), Contains("TriggerDailyBonus"));
  EXPECT_THAT(Commands(Wait(1000)), Not(Contains("TriggerDailyBonus")));
  Ask("account/login/facebook", {{"userAccessToken", "me"}, {"uniqueDeviceId", "mystery-day"}});
  const Json next = DataOf(Ask(Play), Play)["delivered"];
  // Two days have passed since the last play, so the streak starts again at 1.
  EXPECT_EQ(next["dailyStreak"], 1);
  EXPECT_EQ(next["playingFriendsTotal"], 5'000);
}

TEST_F(Promoting, TheFifthStickerPaysAndThePiggyBankSellsWhatWagersHaveAdded) {
  Begin("quiet");
  EXPECT_EQ(DataOf(PlayRound(), "PiggyBankData")["total"], 2'002'250);
  const auto before = Coins();
  EXPECT_EQ(DataOf(Buy("piggy_bank"), "PiggyBankData")["total"], 2'000'000);
  for (int i = 0; i < 4; ++i) Buy("coins_1");
  // The piggy bank's purchase gives the first sticker and the four coins_1 the others, so the
  // fifth adds its 2'000'000. The bank itself paid 2'002'250, its basic 2'000'000 and what the
  // round had added.
  EXPECT_EQ(Coins(), before + 2'002'250 + 4 * 500'000 + 2'000'000);
}

}  // namespace

}  // namespace Pelzo::Sandbox
