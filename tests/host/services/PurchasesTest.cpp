#include "host/network/messages/ServerCommands.h"
#include "host/network/messages/ServerEvents.h"
#include "runtime/device/Device.h"
#include "runtime/device/SettingsStore.h"
#include "tests/host/services/ServicesStage.h"

namespace Pelzo {
namespace {

using ServerCommands::ValidateReceipt;
using namespace ServerEvents;
using testing::ElementsAre;

class PurchasesTest : public ServicesStage {
 protected:
  void Buy(const std::string& id) {
    Hub().PurchaseProduct(id, "pelzo." + id);
    Advance(0.2);
  }

  static std::string Remembered() { return SettingsStore::Instance().GetText("productId"); }

  /// The balance that the server gives at the next authentication shows one delivery of "coins_1".
  void ExpectDeliveredOnce() {
    Advance(1);
    EXPECT_FALSE(outside->store.IsPending("pelzo.coins_1"));
    EXPECT_EQ(Remembered(), "");
    const int receiptsSent = server.received.Count(ValidateReceipt);
    server.DropLinks();
    ASSERT_TRUE(AdvanceUntilHeard(ServerCommands::AuthenticateUser, Heard(ServerCommands::AuthenticateUser) + 1));
    Advance(1);
    EXPECT_EQ(messages.back().Long("data.player.coins"), 2'500'000);
    EXPECT_EQ(server.received.Count(ValidateReceipt), receiptsSent);
  }
};

TEST_F(PurchasesTest, APurchaseStaysPendingUntilTheServerHasJudgedIt) {
  StartAsGuest();
  server.script.Delay("ecommerce/validate/receipt", 2);
  Buy("coins_1");
  EXPECT_TRUE(outside->store.IsPending("pelzo.coins_1"));
  EXPECT_THAT(server.received.Last(ValidateReceipt).ParamNames(),
              ElementsAre("appToken", "productId", "receipt", "sandbox"));
  ASSERT_TRUE(AdvanceUntilHeard(PurchaseCoins));
  ExpectDeliveredOnce();
}

TEST_F(PurchasesTest, SurvivesTheLinkLostBehindTheStoresDialog) {
  StartAsGuest();
  outside->store.purchase.delay = 2;
  Buy("coins_1");
  LoseLink();
  Advance(4);
  RestoreLink();
  ASSERT_TRUE(AdvanceUntilHeard(PurchaseValidationSuccess));
  ExpectDeliveredOnce();
  EXPECT_EQ(server.received.Count(ValidateReceipt), 1);
}

TEST_F(PurchasesTest, SurvivesALostVerdictAndARefusedAuthentication) {
  StartAsGuest();
  server.script.DropLinkInsteadOf("PurchaseValidationSuccess");
  server.script.Refuse("account/authenticate");
  server.script.Delay("ecommerce/validate/receipt", 0.5, 2);
  Buy("coins_1");
  ASSERT_TRUE(AdvanceUntilHeard(PurchaseValidationSuccess));
  ExpectDeliveredOnce();
  EXPECT_EQ(Heard(PurchaseValidationSuccess), 1);
}

TEST_F(PurchasesTest, AReceiptWithoutAVerdictCostsOneSocketAndIsSentAgainWheneverTheSessionIsBack) {
  StartAsGuest();
  server.script.Ignore("ecommerce/validate/receipt", 2);
  Buy("coins_1");
  Advance(100);
  EXPECT_EQ(Heard(ServerCommands::AuthenticateUser), 1);
  EXPECT_EQ(server.received.Count(ValidateReceipt), 2);

  server.DropLinks();
  ASSERT_TRUE(AdvanceUntilHeard(PurchaseValidationSuccess));
  ExpectDeliveredOnce();
  // A verdict is the answer, though it is no reply.
  Buy("coins_2");
  Advance(40);
  EXPECT_EQ(Heard(ServerCommands::AuthenticateUser), 3);
}

TEST_F(PurchasesTest, AReceiptThatTheServerHangsUpAtIsTriedSinglyAndEverLaterAndKeepsNobodyFromPlaying) {
  StartAsGuest();
  server.script.DropLinkOn("ecommerce/validate/receipt", Sandbox::Script::Always);
  Buy("coins_1");
  Buy("coins_2");
  Advance(30);
  server.received.Clear();
  Advance(600);
  std::vector<std::string> tried;
  for (const auto& request : server.received.Of(ValidateReceipt)) tried.push_back(request.Param("productId"));
  EXPECT_THAT(tried, ElementsAre("coins_1", "coins_2", "coins_1", "coins_2", "coins_1"));
  EXPECT_LT(server.received.connections, 8);
  EXPECT_TRUE(Link().Is(ServerProxyState::Ready));

  // A login and a restart don't begin the trouble anew, but for the few sockets that tell of it.
  server.script.Clear();
  server.script.DropLinkOn("ecommerce/validate/receipt", 4);
  Restart();
  Start();
  Hub().AttemptAutoLogin();
  ASSERT_TRUE(AdvanceUntil([&] { return Heard(PurchaseValidationSuccess) == 2; }, 120));
  Advance(1);
  EXPECT_EQ(Remembered(), "");
}

TEST_F(PurchasesTest, ARefusedReceiptGoesOutWithTheNextSessionAlsoAfterOneThatWentSingly) {
  StartAsGuest();
  server.script.DropLinkOn("ecommerce/validate/receipt", 4);
  Buy("coins_1");
  ASSERT_TRUE(AdvanceUntil([&] { return Heard(PurchaseValidationSuccess) == 1; }, 120));
  server.script.Refuse("ecommerce/validate/receipt");
  Buy("coins_2");
  Advance(1);
  server.DropLinks();
  EXPECT_TRUE(AdvanceUntil([&] { return Heard(PurchaseValidationSuccess) == 2; }, 10));
}

TEST_F(PurchasesTest, SurvivesARestartEvenWhenTheProductIsNoLongerOnSale) {
  StartAsGuest();
  server.script.Withhold("PurchaseValidationSuccess");
  Buy("coins_1");

  Restart();
  server.Restart();
  server.script.Amend("account/login/auto", R"({"data": {"inventory": []}})");
  Start();
  Hub().AttemptAutoLogin();
  ASSERT_TRUE(AdvanceUntilHeard(PurchaseValidationSuccess));
  const auto sent = server.received.Of(ValidateReceipt);
  ASSERT_EQ(sent.size(), 2u);
  EXPECT_EQ(sent[1].Param("receipt"), sent[0].Param("receipt"));
  ExpectDeliveredOnce();
}

TEST_F(PurchasesTest, ARestartLosesNoneOfTwoPaidProductsThatAreNoLongerOnSale) {
  StartAsGuest();
  server.script.Ignore("ecommerce/validate/receipt", 2);
  Buy("coins_1");
  Buy("coins_2");

  Restart();
  server.script.Amend("account/login/auto", R"({"data": {"inventory": []}})");
  Start();
  Hub().AttemptAutoLogin();
  ASSERT_TRUE(AdvanceUntilHeard(PurchaseValidationSuccess, 2));
  Advance(0.1);
  EXPECT_FALSE(outside->store.IsPending("pelzo.coins_1"));
  EXPECT_FALSE(outside->store.IsPending("pelzo.coins_2"));
  EXPECT_EQ(Remembered(), "");
}

TEST_F(PurchasesTest, APendingPurchaseStaysRememberedWhateverBecomesOfOthers) {
  StartAsGuest();
  server.script.Delay("ecommerce/validate/receipt", 1);
  server.script.Ignore("ecommerce/validate/receipt");
  Buy("coins_2");
  Buy("coins_1");
  ASSERT_TRUE(AdvanceUntilHeard(PurchaseValidationSuccess));
  outside->store.PurchaseFailedEvent("coins_3", "Declined");
  Buy("coins_1");
  EXPECT_THAT(told, ElementsAre("coins_3 Declined", "coins_1 StillPending"));
  EXPECT_EQ(Remembered(), "coins_1");
}

TEST_F(PurchasesTest, APaidProductIsRememberedAgainOnceALaterPurchaseIsOver) {
  StartAsGuest();
  server.script.Ignore("ecommerce/validate/receipt");
  Buy("coins_1");
  Buy("coins_2");
  EXPECT_EQ(Remembered(), "coins_1");

  outside->store.purchase = {Outcome::Cancel, 1};
  Buy("coins_3");
  EXPECT_EQ(Remembered(), "coins_3");
  Advance(1);
  EXPECT_EQ(Remembered(), "coins_1");
  EXPECT_EQ(SettingsStore::Instance().GetText("productStoreId"), "pelzo.coins_1");

  // One that is confirmed behind another's dialog does not come back.
  Buy("coins_3");
  server.DropLinks();
  Advance(2);
  EXPECT_FALSE(outside->store.IsPending("pelzo.coins_1"));
  EXPECT_EQ(Remembered(), "");
}

TEST_F(PurchasesTest, TwoPaidProductsOutsideTheInventoryAreConfirmedAfterALoginRestartsTheStore) {
  server.script.Amend("account/login/guest", R"({"data": {"inventory": []}})", 2);
  StartAsGuest();
  server.script.Ignore("ecommerce/validate/receipt", 2);
  Buy("coins_1");
  Buy("coins_2");
  ASSERT_TRUE(outside->store.IsPending("pelzo.coins_1") && outside->store.IsPending("pelzo.coins_2"));

  Hub().GuestLogin(false);
  Advance(2);
  EXPECT_FALSE(outside->store.IsPending("pelzo.coins_1"));
  EXPECT_FALSE(outside->store.IsPending("pelzo.coins_2"));
  EXPECT_EQ(Remembered(), "");
}

TEST_F(PurchasesTest, AProductOutsideTheInventoryIsFetchedAndARejectedReceiptIsFinal) {
  StartAsGuest();
  Buy("unknown");
  EXPECT_EQ(Heard(PurchaseValidationFailure), 1);
  EXPECT_FALSE(outside->store.IsPending("pelzo.unknown"));
  EXPECT_EQ(Remembered(), "");
}

TEST_F(PurchasesTest, EachFailureIsToldWithItsCodeAndLeavesNothingBehind) {
  Buy("coins_1");
  outside->store.start = {Outcome::Fail};
  StartAsGuest();
  Buy("coins_2");

  outside->store.start = {};
  Hub().GuestLogin(false);
  Advance(0.2);
  outside->store.fetch = {Outcome::Fail};
  Buy("unknown");
  EXPECT_EQ(Remembered(), "");
  outside->store.purchase = {Outcome::Cancel};
  Buy("coins_3");
  outside->store.purchase = {Outcome::Fail};
  Buy("coins_4");

  EXPECT_THAT(told, ElementsAre("coins_1 IAP_INIT_FAILED", "coins_2 IAP_INIT_FAILED", "unknown NotOnSale",
                                "coins_3 USER_CANCELLED", "coins_4 Declined"));
  EXPECT_EQ(Remembered(), "");
  EXPECT_EQ(server.received.Count(ValidateReceipt), 0);
}

TEST_F(PurchasesTest, NobodyPaysIntoAnAccountThatTheDiskDoesNotKeep) {
  // Without a device id that is kept, the game does not even start.
  Device::Id();
  const auto folder = App().GetOptions().dataFolder / "secure";
  std::filesystem::remove_all(folder);
  // A file in the folder's place is in the way of every write.
  ASSERT_FALSE(WriteFileAtomically(folder, ""));
  StartAsGuest();
  Buy("coins_1");
  EXPECT_THAT(told, ElementsAre("coins_1 Declined"));
  EXPECT_EQ(Remembered(), "");

  std::filesystem::remove(folder);
  Advance(5);
  Buy("coins_1");
  ExpectDeliveredOnce();
}

}  // namespace
}  // namespace Pelzo
