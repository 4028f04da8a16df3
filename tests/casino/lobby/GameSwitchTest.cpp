#include "casino/lobby/LobbyView.h"
#include "runtime/core/Screen.h"
#include "tests/casino/lobby/FakeView.h"
#include "tests/support/FakeGameLayer.h"
#include "tests/support/Picture.h"

namespace Pelzo::Casino {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

class Switching : public LobbyWithFakes {
 protected:
  Switching() { LogIn(R"({"isNewPlayer": true})"); }

  void Choose(std::string_view type, std::string_view tileState = "Playable") {
    const auto tile = fmt::format(R"({{"id": "Dice", "type": "{}", "data": {{"state": "{}"}}}})", type, tileState);
    lobby.Actions.CarouselItemSelectHandler(SlotItemModel(Received(tile)));
  }
  /// A link into a game waits in the queue.
  void Link(std::string_view game = "Dice") {
    DeliverEvent("DeeplinkIntoLocation", fmt::format(R"({{"action": "LaunchGame", "machineId": "{}"}})", game));
  }
  void CloseAPopupThatALinkFollows() {
    lobby.Popups.Show(LobbyView::Rating);
    Link();
    CloseAll();
  }
};

TEST_F(Switching, ATileLaunchesOnceShowsItsProgressAndHomeComesBack) {
  struct SlowLayer : FakeGameLayer {
    bool Loading() const override { return true; }
    float LoadProgress() const override { return progress; }
    float progress = 0.25f;
  };
  auto& layer = App().Provide<IGameLayer, SlowLayer>();
  std::vector<float> progress;
  lobby.Games.LoadProgressEvent += {this, [&](const std::string&, float share) { progress.push_back(share); }};

  Choose("Slot", "Locked");
  Choose("ComingSoon");
  EXPECT_THAT(TakeAsked(), IsEmpty());
  Choose("ProgressiveSlot");
  Choose("Slot");
  EXPECT_THAT(TakeAsked(), ElementsAre("launch Dice"));
  EXPECT_FALSE(Allows(Control::TopHud) || Allows(Control::Carousel) || IsDimmed());
  layer.progress = 0.5f;
  Advance(0.3);
  host.GameLoaded("Dice");
  Advance(2);
  EXPECT_THAT(progress, ElementsAre(0.25f, 0.5f, 1));
  EXPECT_TRUE(Allows(Control::Home) && !Allows(Control::Carousel) && Screen::Instance().keepAwake);
  EXPECT_FALSE(lobby.Music.audioLobbyMusic.IsPlaying());
  EXPECT_FLOAT_EQ(lobby.Music.audioGameMusic.Volume(), 0.4f);

  lobby.Games.GoHome();
  lobby.Games.GoHome();
  EXPECT_FALSE(cabinet.dashEnabled);
  Deliver("machine/exit");
  Deliver("machine/exit");
  Advance(2);
  EXPECT_THAT(TakeAsked(), ElementsAre("send machine/exit", "close"));
  EXPECT_TRUE(IsFreeInLobby() && cabinet.dashEnabled && !Screen::Instance().keepAwake);
  EXPECT_FALSE(lobby.Music.audioGameMusic.IsPlaying());

  EnterGame("Gems");
  EXPECT_EQ(std::ranges::count(cabinet.calls, "ShowOnboardingAnimation"), 1);
}

TEST_F(Switching, EveryKindOfLaunchThatFailsEndsInAFreeLobby) {
  const std::function<void()> launches[] = {
      [&] { Choose("Slot"); },
      [&] { Link(); },
      [&] { lobby.Popups.Show(LobbyView::OpenToPublic), lobby.Games.PlayOpenGame("Dice"); },
      [&] { lobby.Popups.Show(LobbyView::SlotUnlocks), lobby.Games.PlayUnlockedGame("Dice"); },
      [&] { EnterGame("Gems"), lobby.Games.PlayUnlockedGame("Dice"), host.GameUnloaded("Gems"); },
  };
  for (const auto& launch : launches) {
    SCOPED_TRACE(&launch - launches);
    launch();
    Settle();
    EXPECT_THAT(TakeAsked(), Contains("launch Dice"));
    host.HandleGameLoadError("Dice");
    EXPECT_EQ(Dialog(), DialogType::GameLoadFailed);
    Answer();
    EXPECT_TRUE(IsFreeInLobby());
    EXPECT_EQ(state.CurrentGameId, "");
  }
}

TEST_F(Switching, AnUnlockedGameReplacesTheRunningOneBehindTheSpinner) {
  EnterGame();
  DeliverEvent("GameUnlocked", R"({"machineId": "Gems", "type": "Slot"})");
  lobby.Games.PlayUnlockedGame("Gems");
  lobby.Games.PlayUnlockedGame("Gems");
  Settle();
  Picture().Save("spinner");
  EXPECT_TRUE(host.loadingSpinnerController->IsUp());
  // The game loads on while the link is away. Only the spinner ends when that is back.
  host.ShowConnectingDialog();
  Deliver("account/authenticate");
  Settle();
  EXPECT_THAT(TakeAsked(), ElementsAre("send event/acknowledge", "close"));
  EXPECT_FALSE(host.loadingSpinnerController->IsUp() || Allows(Control::TopHud));
  host.GameUnloaded("Dice");
  host.GameLoaded("Gems");
  Settle();
  EXPECT_THAT(TakeAsked(), ElementsAre("launch Gems"));
  EXPECT_EQ(state.CurrentGameId, "Gems");
  EXPECT_FALSE(Up() || IsDimmed() || host.loadingSpinnerController->IsUp());
  EXPECT_TRUE(Allows(Control::Home) && cabinet.dashEnabled);
}

TEST_F(Switching, TheNextGameHasItsDashThoughThePopupThatLedThereClosedOnTheWay) {
  EnterGame();
  lobby.Popups.Show(LobbyView::SlotUnlocks);
  lobby.Games.PlayUnlockedGame("Gems");
  CloseAll();
  host.DisableTopHud();
  host.GameUnloaded("Dice");
  host.GameLoaded("Gems");
  EXPECT_TRUE(cabinet.dashEnabled && Allows(Control::Home));
}

TEST_F(Switching, AGameHearsOfTheEndOfThePopupThatStayedUpUntilItWasThere) {
  int finished = 0;
  host.PopupQueueFinishedEvent += {this, [&] { ++finished; }};
  lobby.Popups.Show(LobbyView::SlotUnlocks);
  lobby.Games.PlayUnlockedGame("Dice");
  Settle();
  EXPECT_TRUE(Up() && IsDimmed() && finished == 0);
  host.GameLoaded("Dice");
  Settle();
  EXPECT_FALSE(Up() || IsDimmed());
  EXPECT_TRUE(finished == 1 && Allows(Control::Home) && cabinet.dashEnabled);
}

TEST_F(Switching, APopupThatWaitsForTheGameTakesOverTheSpinnersBackdrop) {
  Link();
  DeliverEvent("LevelUp");
  Settle();
  host.GameLoaded("Dice");
  EXPECT_EQ(host.popupBackground->VisualState(), ComponentState::Shown);
  EXPECT_EQ(Up(), LobbyView::PlayerLevelUp);
  EXPECT_FALSE(cabinet.dashEnabled);
}

TEST_F(Switching, MusicStaysLowAndToastsWaitWhileALinkLeadsFromAPopupIntoAGame) {
  const auto followLink = [&] {
    CloseAPopupThatALinkFollows();
    EXPECT_FLOAT_EQ(lobby.Music.audioLobbyMusic.Volume(), 0.4f);
    EXPECT_FALSE(Allows(Control::Notices));
  };
  followLink();
  host.HandleGameLoadError("Dice");
  Answer();
  EXPECT_FLOAT_EQ(lobby.Music.audioLobbyMusic.Volume(), 0.8f);
  EXPECT_TRUE(IsFreeInLobby());

  followLink();
  // The game has had no popup yet.
  host.PopupQueueFinishedEvent += {this, [] { ADD_FAILURE(); }};
  host.GameLoaded("Dice");
  EXPECT_TRUE(Allows(Control::Notices) && Allows(Control::Home) && cabinet.dashEnabled);
}

TEST_F(Switching, AGameThatAPopupLedToHearsNothingOfThatPopupsEndThoughMoreWaitInTheLobby) {
  lobby.Popups.Show(LobbyView::OpenToPublic);
  DeliverEvent("TriggerSalePopup");
  lobby.Games.PlayOpenGame("Dice");
  Settle();
  host.PopupQueueFinishedEvent += {this, [] { ADD_FAILURE(); }};
  host.GameLoaded("Dice");
  EXPECT_TRUE(Allows(Control::Notices) && Allows(Control::Home) && cabinet.dashEnabled);
}

TEST_F(Switching, ABackdropThatALinkTookOverFromAPopupGoesWithTheSpinnerWhenTheServerIsBack) {
  CloseAPopupThatALinkFollows();
  // The balance that a refused bonus asks for says nothing of the game.
  Deliver("account/authenticate");
  Settle();
  EXPECT_TRUE(IsDimmed() && host.loadingSpinnerController->IsUp());
  host.ShowConnectingDialog();
  Deliver("account/authenticate");
  Settle();
  EXPECT_FALSE(IsDimmed() || host.loadingSpinnerController->IsUp());
}

TEST_F(Switching, PurchasedCoinsAreHeardWhereverALinkLeads) {
  BalanceTally tally;
  lobby.Balance.BalanceEvent += {this, [&](std::int64_t, const BalanceTally& how) { tally = how; }};
  for (const auto game : {"Unlisted", "Dice"}) {
    DeliverEvent("PurchaseCoins", R"({"delivered": {"coins": 100}})");
    Link(game);
    CloseAll();
    EXPECT_TRUE(tally.playSounds && tally.showOverlay) << game;
  }
  // The count goes on through the door, and back.
  host.GameLoaded("Dice");
  lobby.Games.QuitGame();
  EXPECT_TRUE(tally.playSounds);
}

TEST_F(Switching, HomeLeadsToTheLobbyWhateverBecomesOfItsRequest) {
  const std::function<void()> outcomes[] = {
      [&] { Refuse("machine/exit"); },
      [&] { Advance(GameSwitch::ExitPatience); },
      [&] {
        host.ShowConnectingDialog();
        Advance(2 * GameSwitch::ExitPatience);
        EXPECT_TRUE(state.InGame());
        Deliver("account/authenticate");
      },
  };
  for (const auto& outcome : outcomes) {
    SCOPED_TRACE(&outcome - outcomes);
    EnterGame();
    TakeAsked();
    lobby.Games.GoHome();
    EXPECT_FALSE(cabinet.dashEnabled);
    outcome();
    Settle();
    EXPECT_THAT(TakeAsked(), ElementsAre("send machine/exit", "close", "send machine/exit"));
    EXPECT_TRUE(IsFreeInLobby());
  }
}

TEST_F(Switching, AnAnswerToHomeThatNobodyAwaitsAnyMoreEndsNoGame) {
  const auto answer = [&](const INetworkData& request) {
    Deliver("machine/exit", "{}", fmt::format(R"({{"requestId": "{}"}})", request.Text("requestId")));
  };
  EnterGame();
  lobby.Games.GoHome();
  Advance(GameSwitch::ExitPatience);
  EnterGame("Gems");
  for (const INetworkData& request : sent) answer(request);
  Refuse("machine/exit");
  EXPECT_TRUE(state.InGame());

  lobby.Games.GoHome();
  answer(sent.back());
  EXPECT_FALSE(state.InGame());
}

TEST_F(Switching, AGameThatIsLeftInMidFeatureLeavesNothingLockedOrWithheld) {
  EnterGame();
  host.SpinSequenceStarted(100, false);
  cabinet.SetGameControlledAutoPlay(true);
  host.SuppressEventQueueExecution();
  host.DisableTopHud();
  host.WitholdCoinsFromPlayerBalance(200);
  DeliverEvent("LevelUp", R"({"totalCoinRewards": 50})");
  DeliverEvent("TriggerRateUsPopup");
  lobby.Games.QuitGame();

  EXPECT_THAT(TakeAsked(), Contains("close"));
  EXPECT_FALSE(cabinet.configuration.AutoPlayEnabled);
  EXPECT_EQ(lobby.Balance.Shown(), 1000);
  EXPECT_THAT(CloseAll(), ElementsAre(LobbyView::Rating));
  EXPECT_TRUE(IsFreeInLobby());
}

}  // namespace
}  // namespace Pelzo::Casino
