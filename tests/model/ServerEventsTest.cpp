/*
 * Checks the path of a server push from its JSON through the model into the event queue and out
 * again as a typed event. One table holds what each sample push must become, and three tests run
 * over all of its rows. The others look at single fields, at pushes that are dropped or refused,
 * and at what happens when a second push meets an event that is still waiting. Most go through
 * Sampled, which pushes a sample, optionally a second push, and then empties the queue.
 */
#include "host/content/AvailableGames.h"
#include "model/events/AccountEvents.h"
#include "model/events/GameEvents.h"
#include "model/events/OfferEvents.h"
#include "model/events/PromoEvents.h"
#include "model/events/ServerEventTable.h"
#include "tests/model/ModelStage.h"

namespace Pelzo::Casino {
namespace {

using testing::ElementsAre;
using Tiers = VIPTier::Tiers;

// The expiry written in the samples of the deal, the sticker card and the timed promotions; it has
// to change together with them.
constexpr std::int64_t SampleExpiry = 4'102'444'800'000;

// Gives each test a model with a logged in player and a catalogue that holds one game, Pindle.
// Pushes that name a game are judged against that catalogue, so the samples have to name Pindle to
// get through.
class ServerEventsTest : public ModelStage {
 public:
  ServerEventsTest() {
    Author("Catalogue: !AvailableGames { games: [{ workingName: Pindle }] }");
    AvailableGames::Adopt(LoadAsset<AvailableGames>("Catalogue"));
    // Comes before any push, because tests reach through model.Player() and need a player there.
    Deliver("account/login/facebook", R"({"player":{}})");
  }

  /// Empties the queue, whatever the scenes of its events.
  std::vector<std::shared_ptr<IEventData>> TakeAll() {
    std::vector<std::shared_ptr<IEventData>> events;
    // The queue hands out just the events that may show in the current scene, so one pass per
    // scene is needed. Events for both scenes leave in the lobby pass, so the result is not in
    // order of priority across the scenes. The current scene is Game afterwards.
    for (const Scene scene : {Scene::Lobby, Scene::Game}) {
      state.CurrentScene = scene;
      while (auto event = queue.GetNextQueuedEvent()) events.push_back(std::move(event));
    }
    return events;
  }

  /// The event of a sample, after it has absorbed a second push if there is one.
  template <class T = IEventData>
  T Sampled(std::string_view command, std::string_view secondData = {}) {
    PushSample(command);
    if (!secondData.empty()) Push(command, secondData);
    const auto events = TakeAll();
    // More than one event means that the second push did not join the first. With none, at()
    // throws and ends the test instead of reading past the end.
    EXPECT_EQ(events.size(), 1u) << command;
    // Returns a copy, since the events taken from the queue are released when this method ends.
    return events.at(0)->As<T>();
  }
};

// One row of the table below: a sample push and what it must look like in the queue, once alone
// and once after a second push with the same data.
struct Expected {
  std::string_view command;
  int priority;
  // "lobby", "game" or "both", the scenes in which the event may show.
  std::string_view scenes;
  std::int64_t coins;
  /// What a second, equal push leaves in the queue.
  std::size_t eventsAfterTwo;
  // The coins of the whole queue after the second push. Together with the number of events it
  // tells the kinds of merging apart: LevelUp stays one event with 120'000, PurchaseCoins stays
  // one event but adds up to 6'000'000, and PromoLinkClaimed becomes two events of 40'000 each.
  std::int64_t coinsAfterTwo;
  /// "*" for the sample's "assetId".
  std::string_view popup;
  // The type under which the event is queued. It differs from the command where one event serves
  // two commands: PromoLinkClaimed is queued as WelcomeBonusPromo, and PromoLinkError as
  // PromoLinkExpired.
  std::string_view type = command;
};

constexpr std::string_view Flourish = "casino_elements_1/PurchaseAnimation_CoinFlourish";
// A new row needs a sample of the same name under events/, and it also takes part in the tests for
// merging and for useless data.
constexpr Expected Samples[] = {
    {"AccountMergeReward", 2, "lobby", 250'000, 1, 250'000, "casino_elements_3/Popup_Reward_FacebookAccountMerged"},
    {"BigWinEvent", 4, "game", 0, 1, 0, "casino_winevents/WinEvent_MassiveWin"},
    {"DeeplinkIntoLocation", 1000, "lobby", 0, 1, 0, ""},
    {"EmailVerified", 1, "both", 100'000, 1, 100'000, "casino_mobile/Popup_Reward_EmailVerification"},
    {"FreeCoinsOffer", 12, "lobby", 0, 2, 0, ""},
    {"GameUnlocked", 24, "both", 0, 2, 0, "casino_games_unlockpopup_pindle/Popup_SlotUnlock_Pindle"},
    {"GDRP", -1, "both", 0, 1, 0, "casino_elements_3/Popup_GDPR"},
    {"LevelUp", 23, "game", 120'000, 1, 120'000, ""},
    {"NewClientVersionAvailable", 2000, "both", 0, 1, 0, ""},
    {"NewClientVersionRequired", -2, "both", 0, 1, 0, ""},
    {"PopupOpenToAllPromo", 999, "lobby", 0, 1, 0, "*"},
    {"ProgressiveJackpotHit", 4, "game", 1'000'000, 2, 2'000'000, "*"},
    {"PromoLinkClaimed", 9, "lobby", 40'000, 2, 80'000, "*", "WelcomeBonusPromo"},
    {"PromoLinkError", 11, "both", 0, 2, 0, "", "PromoLinkExpired"},
    {"PromoLinkExpired", 11, "both", 0, 1, 0, ""},
    {"PurchaseCoins", 5, "both", 3'000'000, 1, 6'000'000, Flourish},
    {"PurchaseHourlyBonus", 5, "both", 600'000, 1, 1'200'000, Flourish},
    {"PurchasePiggyBank", 5, "both", 4'500'000, 1, 9'000'000, Flourish},
    {"PushNotificationsEnableInstructions", 36, "lobby", 0, 1, 0, ""},
    {"TournamentComplete", 30, "both", 80'000, 2, 160'000, "casino_elements_2/Popup_Tournament_Placed"},
    {"TriggerBonusGameSharePopup", 14, "game", 0, 1, 0, "*"},
    {"TriggerDailyBonus", 0, "lobby", 0, 1, 0, ""},
    {"TriggerDealPopup", 12, "lobby", 0, 1, 0, "*"},
    {"TriggerMarketingPopup", 12, "both", 0, 2, 0, "*"},
    {"TriggerOnboardingPopup", 29, "both", 0, 1, 0, "casino_elements_3/Popup_Onboarding_IncentivizeEmail"},
    {"TriggerProgressiveBetSelectorPopup", 1100, "game", 0, 1, 0, "*"},
    {"TriggerPromoBOGOInfoPopup", 12, "both", 0, 1, 0, "*"},
    {"TriggerPromoBOGOPurchasePopup", 12, "both", 0, 1, 0, "*"},
    {"TriggerPromoBOGORewardPopup", 12, "both", 3'000'000, 1, 3'000'000, "*"},
    {"TriggerPromoBonusRushInfoPopup", 16, "both", 0, 1, 0, "*"},
    {"TriggerPromoGoodieBagActivate", 7, "both", 0, 1, 0, "*"},
    {"TriggerPromoGoodieBagInfoPopup", 18, "both", 0, 1, 0, "*"},
    {"TriggerPromoGoodieBagReward", 17, "both", 375'000, 1, 375'000, "*"},
    {"TriggerPromoInviteFriendsProgressPopup", 20, "both", 0, 1, 0, "*"},
    {"TriggerPromoInviteFriendsRewardPopup", 21, "both", 200'000, 1, 200'000, "*"},
    {"TriggerPromoPigsInSpaceInfoPopup", 16, "both", 0, 1, 0, "*"},
    {"TriggerPromoSpinToWinAchievedPopup", 17, "both", 0, 1, 0, "*"},
    {"TriggerPromoSpinToWinProgressPopup", 19, "both", 0, 1, 0, "*"},
    {"TriggerPromoSpinToWinRewardPopup", 18, "both", 150'000, 1, 150'000, "*"},
    {"TriggerPromoXPKapowBonanzaPopup", 21, "both", 0, 1, 0, "*"},
    {"TriggerRateUsPopup", 40, "both", 0, 1, 0, ""},
    {"TriggerSalePopup", 11, "lobby", 0, 1, 0, "*"},
    {"TriggerStickerCardPopup", 6, "both", 50'000, 2, 100'000, "*"},
    {"VIPLevelUp", 25, "both", 0, 1, 0, ""},
    {"WelcomeBonusPromo", 9, "lobby", 1'000'000, 2, 2'000'000, "*"},
};

// Each row starts with an empty queue, which the TakeAll at the end of the row before has left
// behind.
TEST_F(ServerEventsTest, EverySampleBecomesItsEvent) {
  for (const Expected& expected : Samples) {
    SCOPED_TRACE(expected.command);
    const INetworkData sample = Received(Sandbox::SampleText(fmt::format("events/{}", expected.command)));
    model.UpdateData(sample);
    // The false leaves the event in the queue, where the second push further down has to find it.
    const auto event = queue.GetQueuedEventByType(expected.type, false);
    ASSERT_TRUE(event);

    EXPECT_EQ(event->Priority(), expected.priority);
    EXPECT_EQ(!event->ShowInGame() ? "lobby" : !event->ShowInLobby() ? "game" : "both", expected.scenes);
    EXPECT_EQ(event->TotalCoinsAwarded, expected.coins);
    // A "*" row takes its popup from the sample itself, while the other rows name a popup that is
    // built into the event or, when empty, none.
    EXPECT_EQ(event->Asset.Text, expected.popup == "*" ? sample["data"]["assetId"].GetStringData() : expected.popup);
    EXPECT_EQ(Written(event->ServerCallbackObjects().at(0)), Written(sample["passThrough"]));
    // The link is compared just for samples that carry one, and such an event must then be a
    // ShareableEventData.
    if (const auto link = sample.Try<std::string>("data.shareUrl")) {
      EXPECT_EQ(event->As<ShareableEventData>().ShareUrl, *link);
    }

    // Repeats the sample with nothing but the request id changed, so any difference in the queue
    // comes from merging and not from the data.
    PushSample(expected.command, R"({"requestId":"second"})");
    // The total has to be read before TakeAll, which empties the queue.
    EXPECT_EQ(queue.TotalCoinsFromQueuedEvents(), expected.coinsAfterTwo);
    EXPECT_EQ(TakeAll().size(), expected.eventsAfterTwo);
  }
}

// For most events the later push wins or adds to the first. The two named here keep the popup and
// coins of the first push.
TEST_F(ServerEventsTest, AMergedEventTakesOnTheLaterPushUnlessItsFirstWordCounts) {
  const std::set<std::string_view> firstWordCounts = {"EmailVerified", "PopupOpenToAllPromo"};
  for (const Expected& first : Samples) {
    // Leaves out rows whose pushes stay two events, and rows with neither coins nor a popup of
    // their own, where no change could be seen.
    if (first.eventsAfterTwo != 1 || (first.coins == 0 && first.popup != "*")) continue;
    PushSample(first.command);
    // Sets the reward to 7 under each name that the events use for it, so the patch fits every row
    // without a case of its own.
    PushSample(first.command, R"({"requestId":"second","data":{"assetId":"later/Popup","coins":7,"coinReward":7,
                                  "totalCoinRewards":7,"inviteReward":7,"spinReward":7}})");
    const auto event = TakeAll().at(0);
    // Either sign is enough, because some events have a fixed popup and can change just in their
    // coins.
    const bool changed = event->Asset.Text == "later/Popup" || event->TotalCoinsAwarded != first.coins;
    EXPECT_EQ(changed, !firstWordCounts.contains(first.command)) << first.command;
  }
}

// Fields that are missing or of the wrong kind must not stop an event from being queued, and it
// must award no coins. GameUnlocked is the exception: without a game from the catalogue it has
// nothing to show.
TEST_F(ServerEventsTest, EveryEventSurvivesDataOfNoUse) {
  const char* wrongKinds = R"({"assetId":{},"type":[],"machines":{},"betStops":1,"jackpotPowerUp":null,"url":[]})";
  for (const Expected& expected : Samples) {
    for (const char* data : {"{}", wrongKinds}) {
      Push(expected.command, data);
      EXPECT_EQ(queue.TotalCoinsFromQueuedEvents(), 0) << expected.command;
      // Empties the queue between the two kinds of data, so that the second push is judged alone
      // and not as a merge.
      EXPECT_EQ(TakeAll().size(), expected.command == "GameUnlocked" ? 0u : 1u) << expected.command << ' ' << data;
    }
  }
}

// A missing number is fine, as the test before shows, but one that is present and unreadable
// rejects the whole push. 3000000000 is above the 32-bit limit of 2'147'483'647, and 1e19 is above
// the 64-bit limit of about 9.2e18. The readable minor amount of 5 does not save its push, nor
// does the readable amount stand in for a totalAmount that is a list.
TEST_F(ServerEventsTest, APushWithAnUnreadableNumberIsReportedAndShowsNothing) {
  const std::pair<const char*, const char*> cases[] = {
      {"BigWinEvent", R"({"amountWon":null})"},
      {"PurchaseCoins", R"({"delivered":3})"},
      {"PurchasePiggyBank", R"({"delivered":{"coins":"many"}})"},
      {"LevelUp", R"({"totalVIPXPRewards":3000000000})"},
      {"ProgressiveJackpotHit", R"({"byTrigger":{"t":{"minor":{"amount":5},"major":{"amount":1e19}}}})"},
      {"ProgressiveJackpotHit", R"({"byTrigger":7})"},
      {"ProgressiveJackpotHit", R"({"jackpotPowerUp":{"product":{"priceList":{"USD":{"amount":"$3"}}}}})"},
      {"TriggerDealPopup", R"({"product":{"deliverables":{"Coins":{"totalAmount":[],"amount":5}}}})"},
      {"TriggerPromoSpinToWinRewardPopup", "null"},
  };
  for (const auto& [command, data] : cases) {
    // Each push must leave an error behind and no event, so a case cannot spill over into the
    // next.
    Push(command, data);
    EXPECT_TRUE(TookError("cannot be read")) << data;
    EXPECT_THAT(TakeAll(), testing::IsEmpty()) << data;
  }
}

// Merging is all or nothing. The second deal has a readable id and price, but its salePrice is
// null, so neither "dearer" nor 99 may reach the waiting event, and no second callback is added to
// it.
TEST_F(ServerEventsTest, APushWithAnUnreadableNumberLeavesTheQueuedEventAsItIs) {
  const auto deal = Sampled<TriggerDealEvent>(
      "TriggerDealPopup", R"({"product":{"id":"dearer","priceList":{"USD":{"amount":99,"salePrice":null}}}})");
  EXPECT_EQ(std::tuple(deal.ProductId, deal.OriginalPrice, deal.SalePrice, deal.ServerCallbackObjects().size()),
            std::tuple("deal_1", 9.99f, 4.99f, 1u));

  // The second push fails on totalCoinRewards, so the event keeps its 120'000, while the player
  // part of the same push still sets the balance to 77.
  EXPECT_EQ(Sampled("LevelUp", R"({"totalCoinRewards":{},"player":{"coins":77}})").TotalCoinsAwarded, 120'000);
  EXPECT_EQ(model.Player()->Coins, 77) << "The balance is the server's word, whatever becomes of the popup.";
  EXPECT_TRUE(TookError("cannot be read"));
}

// These pushes are well formed but are dropped because of the player, a flag in the data or the
// catalogue.
TEST_F(ServerEventsTest, PushesThatMeanNothingToThisPlayerAreDropped) {
  // Needed for the share popup alone: in the table test the same sample is queued for the player
  // as logged in.
  model.Player()->FacebookConnected = false;

  PushSample("TriggerBonusGameSharePopup");
  PushSample("ProgressiveJackpotHit", R"({"data":{"suppressPopup":true}})");
  PushSample("GameUnlocked", R"({"data":{"machineId":"NotInThisBuild"}})");
  // One unknown game is enough to drop the promotion, even though Pindle is known.
  PushSample("PopupOpenToAllPromo", R"({"data":{"machines":["NotInThisBuild","Pindle"]}})");
  EXPECT_THAT(TakeAll(), testing::IsEmpty());

  // An empty list names no unknown game, so the promotion is shown.
  PushSample("PopupOpenToAllPromo", R"({"data":{"machines":[]}})");
  EXPECT_EQ(TakeAll().size(), 1u);
}

TEST_F(ServerEventsTest, AccountEventsCarryWhatTheirPopupsRead) {
  const auto terms = Sampled<TriggerPrivacyPopupEvent>("GDRP");
  EXPECT_EQ(std::tie(terms.CallbackId, terms.PrivacyPolicyUrl, terms.TermsOfServiceUrl),
            std::tuple("terms-1", "https://pelzo.example/privacy", "https://pelzo.example/terms"));
  EXPECT_EQ(Sampled<NewClientVersionRequiredEvent>("NewClientVersionRequired").ActionUrl,
            "https://pelzo.example/update");

  // The second push reports another result and 1 coin, but for this event the first push counts,
  // so both are ignored.
  const auto email = Sampled<EmailVerifiedEvent>("EmailVerified", R"({"type":"Verified","coinReward":1})");
  EXPECT_EQ(std::tie(email.Result, email.TotalCoinsAwarded),
            std::tuple(EmailVerifiedEvent::VerificationResult::VerifiedOtherAccount, 100'000));

  // The later tier is taken, while an empty link does not wipe out the one already there.
  const auto vip = Sampled<VIPLevelUpEvent>("VIPLevelUp", R"({"endLevel":"Platinum","shareUrl":""})");
  EXPECT_EQ(std::tie(vip.EndLevel, vip.ShareUrl), std::tuple(Tiers::Platinum, "https://pelzo.example/share/vip"));

  // An unknown action leaves the waiting link as it was, still leading to Pindle. A known one
  // replaces it and clears the content id, which belonged to the old target.
  EXPECT_EQ(Sampled<DeepLinkIntoLocationEvent>("DeeplinkIntoLocation", R"({"action":"Other"})").ContentId, "Pindle");
  const auto link = Sampled<DeepLinkIntoLocationEvent>("DeeplinkIntoLocation", R"({"action":"OpenCoinStore"})");
  EXPECT_EQ(std::tie(link.DeepLinkLocation, link.ContentId),
            std::tuple(DeepLinkIntoLocationEvent::Location::OpenCoinStore, ""));
}

// Five pushes give four events. The second AddEmail joins the first, but the fourth push gets an
// event of its own although an AddEmail is still waiting, because the notification push has come
// in between. The unknown feature "Other" is queued with an empty bundle.
TEST_F(ServerEventsTest, AnOnboardingPushJoinsOnlyTheFirstInTheQueueAndThatOnlyForTheSameFeature) {
  for (const char* feature : {"AddEmail", "AddEmail", "PushNotificationsIncentive", "AddEmail", "Other"}) {
    Push("TriggerOnboardingPopup", fmt::format(R"({{"type":"{}"}})", feature));
  }

  EXPECT_THAT(Drain([](const IEventData& event) { return event.Asset.BundleId; }),
              testing::UnorderedElementsAre("casino_elements_3", "casino_mobile", "casino_elements_3", ""));
}

TEST_F(ServerEventsTest, GameEventsCarryWhatTheirPopupsRead) {
  // A win type without a known animation leaves the template name at its bare prefix. The amount
  // is above the 32-bit range to show that it is kept in full.
  const auto win = Sampled<BigWinEvent>("BigWinEvent", R"({"type":"HugeWinEvent","amountWon":6000000000})");
  EXPECT_EQ(std::tie(win.Asset.TemplateId, win.WinAmount), std::tuple("WinEvent_", 6'000'000'000));

  const auto hit = Sampled<ProgressiveJackpotHitEvent>("ProgressiveJackpotHit");
  EXPECT_EQ(std::tie(hit.ShowOverlay, hit.OverlayAsset.TemplateId, hit.OverlayProductId, hit.OverlayStoreId,
                     hit.OverlayCoinAmount, hit.OverlayVipPoints, hit.OverlayPurchasePrice, hit.OverlayCurrency),
            std::tuple(true, "Overlay_PowerUp", "powerup_1", "pelzo.powerup_1", 900'000, 30, 2.99f, "USD"));
  // Builds the event directly, without the queue. The triggers are written as "z" before "a", and
  // the coins are those of "z", so the first in the order of the text counts, not the first by
  // name and not the sum. Without a jackpotPowerUp there is no overlay.
  const auto plainHit = CreateEventData("ProgressiveJackpotHit",
                                        Received(R"({"byTrigger":{"z":{"l":{"amount":1}},"a":{"l":{"amount":2}}}})"));
  EXPECT_EQ(std::tie(plainHit->TotalCoinsAwarded, plainHit->As<ProgressiveJackpotHitEvent>().ShowOverlay),
            std::tuple(1, false));

  const auto level = Sampled<PlayerLevelUpEvent>("LevelUp");
  EXPECT_EQ(std::tie(level.Level, level.MaxBetAmount, level.VipPoints, level.VipLevel),
            std::tuple(12, 50'000, 15, Tiers::Silver));
  // The largest bet belongs to the level: a later push that brings a new level without it sets it
  // to 0 instead of keeping the 50'000 of the old one.
  EXPECT_EQ(Sampled<PlayerLevelUpEvent>("LevelUp", R"({"endLevel":13})").MaxBetAmount, 0);

  const auto selector = Sampled<TriggerProgressiveBetSelectorPopupEvent>("TriggerProgressiveBetSelectorPopup");
  // The second stop has index 4, so a stop's place in the list and its "index" are different
  // things.
  EXPECT_EQ(std::tuple(selector.BetMultiplier, selector.BetStops.at(1).Int("index")), std::tuple(1.5f, 4));
  EXPECT_EQ(Sampled<SlotUnlockedEvent>("GameUnlocked").MachineType, "Slot");
}

// The results are pieces of JSON, which is why the names carry their own quotes and null has none.
// A loss gets the bundle without a popup name, and a null result counts as a loss without any
// asset.
TEST_F(ServerEventsTest, ATournamentsResultPicksItsPopup) {
  using enum TournamentCompleteEvent::TournamentResult;
  for (const auto& [result, kind, popup] :
       {std::tuple(R"("TournamentWin")", Win, "casino_elements_2/Popup_Tournament_Win"),
        {R"("TournamentLose")", Lose, "casino_elements_2/"},
        {"null", Lose, ""}}) {
    const auto event = CreateEventData("TournamentComplete",
                                       Received(fmt::format(R"({{"playerResult":{{"rank":8,"result":{}}}}})", result)));
    const auto& tournament = event->As<TournamentCompleteEvent>();
    EXPECT_EQ(std::tie(tournament.Result, tournament.Asset.Text, tournament.Rank), std::tuple(kind, popup, 8));
  }
}

TEST_F(ServerEventsTest, OffersKeepWhatALaterPushLeavesOut) {
  // The second push brings nothing but a text, so every other field compared here must still come
  // from the sample.
  const auto deal = Sampled<TriggerDealEvent>("TriggerDealPopup", R"({"promoText":"New"})");
  EXPECT_EQ(
      std::tie(deal.PromoText, deal.Asset.TemplateId, deal.ExpiryTime, deal.ProductId, deal.StoreId, deal.Currency,
               deal.OriginalPrice, deal.SalePrice, deal.Coins, deal.VipXp),
      std::tuple("New", "Popup_Deal", SampleExpiry, "deal_1", "pelzo.deal_1", "USD", 9.99f, 4.99f, 12'000'000, 100));
  // With totalAmount left out, the plain amount is read, and it replaces the sample's coins
  // instead of adding to them.
  EXPECT_EQ(
      Sampled<TriggerDealEvent>("TriggerDealPopup", R"({"product":{"deliverables":{"Coins":{"amount":5}}}})").Coins, 5);

  // From here on the second push is empty, or has an empty list of games, and must not erase what
  // the first one brought.
  EXPECT_EQ(Sampled<TriggerSaleEvent>("TriggerSalePopup", "{}").PromoText, "200%");
  EXPECT_EQ(Sampled<TriggerBOGOCongratsPopupEvent>("TriggerPromoBOGOPurchasePopup", "{}").CoinReward, 3'000'000);
  EXPECT_EQ(Sampled("TriggerPromoBOGORewardPopup", "{}").TotalCoinsAwarded, 3'000'000);
  EXPECT_THAT(Sampled<OpenToPublicEvent>("PopupOpenToAllPromo", R"({"machines":[]})").machines, ElementsAre("Pindle"));
}

TEST_F(ServerEventsTest, OffersCarryWhatTheirPopupsRead) {
  // These coins are merely offered: the table above expects the same sample to award 0, so they
  // must not enter the queue's total.
  const auto offer = Sampled<FreeCoinsOfferEvent>("FreeCoinsOffer");
  EXPECT_EQ(std::tie(offer.CoinsOffered, offer.Url), std::tuple(75'000, "https://pelzo.example/free-coins"));
  EXPECT_EQ(Sampled<TriggerMarketingPopupEvent>("TriggerMarketingPopup").ExternalUrl, "https://pelzo.example/news");

  const auto welcome = Sampled<WelcomeOfferEvent>("WelcomeBonusPromo");
  EXPECT_EQ(std::tie(welcome.VipXP, welcome.VipTier), std::tuple(20, "Silver"));

  // CoinsInfoAmount is separate from the award, which the table gives as 50'000 for this sample.
  const auto card = Sampled<TriggerStickerCardPopupEvent>("TriggerStickerCardPopup");
  EXPECT_EQ(std::tie(card.CoinsInfoAmount, card.ExpiryTime, card.FirstRound),
            std::tuple(5'000'000, SampleExpiry, true));
}

TEST_F(ServerEventsTest, PromotionsCarryWhatTheirPopupsRead) {
  const auto pigs = Sampled<TriggerPromoPigsInSpaceInfoPopupEvent>("TriggerPromoPigsInSpaceInfoPopup");
  // The percentage is kept as text here, unlike the goodie bag's, which is a number.
  EXPECT_EQ(std::tie(pigs.ExpiryTime, pigs.BonusPercent), std::tuple(SampleExpiry, "40"));
  EXPECT_EQ(Sampled<TimedPromoEvent>("TriggerPromoXPKapowBonanzaPopup", R"({"expiryTime":9})").ExpiryTime, 9);

  const auto bag = Sampled<TriggerPromoGoodieBagActivatePopupEvent>("TriggerPromoGoodieBagActivate");
  EXPECT_EQ(std::tie(bag.CoinBonusPercent, bag.FirstActivation), std::tuple(12.5f, true));
  // A numRewards of 2 means that the bag has been active before.
  EXPECT_FALSE(Sampled<TriggerPromoGoodieBagActivatePopupEvent>("TriggerPromoGoodieBagActivate", R"({"numRewards":2})")
                   .FirstActivation);
  EXPECT_EQ(Sampled<TriggerPromoGoodieBagInfoPopupEvent>("TriggerPromoGoodieBagInfoPopup").CoinBonusPercent, 50);

  const auto progress = Sampled<TriggerPromoSpinToWinProgressPopupEvent>("TriggerPromoSpinToWinProgressPopup");
  EXPECT_EQ(std::tie(progress.WinCount, progress.SpinCount, progress.SpinTarget, progress.ExpiryTime),
            std::tuple(2, 25, 100, SampleExpiry));
  // Unlike the offers, a later prize push without coins sets the award from 150'000 to 0, while
  // Repeatable keeps the sample's value.
  const auto prize =
      Sampled<TriggerPromoSpinToWinRewardPopupEvent>("TriggerPromoSpinToWinRewardPopup", R"({"winCount":4})");
  EXPECT_EQ(std::tie(prize.Repeatable, prize.WinCount, prize.TotalCoinsAwarded), std::tuple(true, 4, 0));
}

// As must refuse a type that the event does not have, and its message names the event, so that a
// popup wired to the wrong one can be found.
TEST_F(ServerEventsTest, APopupThatIsGivenTheWrongEventSaysSo) {
  EXPECT_THAT([&] { Sampled<ShareableEventData>("TriggerRateUsPopup"); },
              testing::ThrowsMessage<std::logic_error>(testing::HasSubstr("TriggerRateUsPopup")));
}

}  // namespace
}  // namespace Pelzo::Casino
