#include "casino/lobby/LobbyView.h"
#include "tests/casino/lobby/FakeView.h"

namespace Pelzo::Casino {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct Link : LobbyWithFakes {
  Link() { LogIn(); }
};

TEST_F(Link, ALostLinkLeavesThePlayerInTheirGameAndEveryLoginLeadsThemToTheLobby) {
  EnterGame();
  host.ShowConnectingDialog();
  EXPECT_EQ(Dialog(), DialogType::Reconnecting);
  Deliver("account/authenticate");
  Settle();
  EXPECT_TRUE(state.InGame() && Allows(Control::Home));

  for (const bool isRescue : {false, true}) {
    if (isRescue) {
      EnterGame();
      host.ShowConnectingDialog();
    }
    Deliver("account/login/auto");
    Settle();
    EXPECT_TRUE(IsFreeInLobby());
  }
}

TEST_F(Link, APlayerWhoWasSentAwayLeavesTheGameAndReconnectsOnlyByAsking) {
  EnterGame();
  lobby.Actions.ShowCoinStore();
  Deliver("ConcurrencyError");
  host.ShowConnectingDialog();
  host.HandleTransactionFailure("gold", "");
  Advance(10);
  EXPECT_EQ(Dialog(), DialogType::ErrorConcurrency);
  EXPECT_THAT(TakeAsked(), ElementsAre("close"));
  EXPECT_FALSE(Up());

  Answer();
  EXPECT_EQ(Dialog(), DialogType::Reconnecting);
  EXPECT_THAT(TakeAsked(), ElementsAre("reconnect"));
  Deliver("account/authenticate");
  Settle();
  EXPECT_TRUE(IsFreeInLobby());
}

TEST_F(Link, NothingStaysUpWhenThePlayerIsSentAway) {
  using enum LobbyView;
  EnterGame();
  for (const LobbyView view : {ProgressiveBetSelector, AccountManagement, PromoBonusRush, Settings}) {
    lobby.Popups.Show(view);
    Deliver("IdleError");
    Settle();
    EXPECT_FALSE(Up()) << static_cast<int>(view);
  }
}

TEST_F(Link, NothingThatIsUpOrWaitsStaysForTheNextPlayer) {
  using enum LobbyView;
  int accountId = 1;
  for (const bool waits : {false, true}) {
    for (const LobbyView view : {CoinStore, Privacy, Tournament, PromoBonusRush, VipRewards}) {
      CasinoModel::SetWaitOnAnimation(waits);
      lobby.Popups.Show(view);
      Settle();
      Deliver("account/login/facebook", fmt::format(R"({{"player": {{"accountId": "{}"}}}})", ++accountId));
      CasinoModel::SetWaitOnAnimation(false);
      Settle();
      EXPECT_TRUE(!Up() && IsFreeInLobby()) << static_cast<int>(view);
    }
  }
  host.UpdateData(Received(R"({"command": "PromoLinkExpired", "type": "EVENT", "requestId": "promo", "data": {}})"));
  Settle();
  EXPECT_EQ(Dialog(), DialogType::PromoLinkExpired);
  Deliver("account/login/facebook", R"({"player": {"accountId": "1"}})");
  Settle();
  EXPECT_EQ(Dialog(), DialogType::None);
}

TEST_F(Link, TheReconnectingDialogIsUpExactlyWhileTheLinkIsDownWhateverComesBetween) {
  host.ShowConnectingDialog();
  host.HandleTransactionFailure("gold", "");
  Advance(8);
  EXPECT_EQ(Dialog(), DialogType::Reconnecting);

  // The link is back while the dialog is still waiting for its turn.
  host.HandleTransactionFailure("gold", "");
  Settle();
  host.ShowConnectingDialog();
  Deliver("account/authenticate");
  Settle();
  EXPECT_TRUE(IsFreeInLobby());
}

TEST_F(Link, AnHourlyBonusThatWasLostWithTheLinkCanBeCollectedAgain) {
  lobby.HourlyBonus.Collect();
  host.ShowConnectingDialog();
  Deliver("account/authenticate");
  Settle();
  EXPECT_TRUE(Allows(Control::HourlyBonus));
}

TEST_F(Link, ARequiredUpdateShowsAtOnceInTheMiddleOfASpin) {
  EnterGame();
  host.SpinSequenceStarted(100, false);
  host.SuppressEventQueueExecution();
  host.ShowConnectingDialog();
  DeliverEvent("NewClientVersionRequired");
  host.ShowConnectingDialog();
  Deliver("account/login/facebook", R"({"player": {"accountId": "2"}})");
  Settle();
  EXPECT_EQ(Up(), LobbyView::AppUpdateRequired);
  EXPECT_EQ(Dialog(), DialogType::None);
}

TEST_F(Link, AMessageWithoutDataReachesNobody) {
  EnterGame();
  host.UpdateData(Received(R"({"command": "machine/exit"})"));
  EXPECT_THAT(TakeAsked(), IsEmpty());
}

}  // namespace
}  // namespace Pelzo::Casino
