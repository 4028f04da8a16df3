/*
 * Builds JSON messages by hand and passes them to the given receiver as if they had come over the
 * network. An operation either formats the members of "data" through Raise, which sends them as an
 * EVENT, or hands SendResponse a finished string and the type of its choice; TestDialog alone
 * sends nothing and drives a dialog controller. Enumerator names become parts of commands, asset
 * paths and values, so renaming one changes the messages. Several tables are indexed by an
 * enumerator's value and must keep the order of the enum in the header. The operations share the
 * counter `sent`, which keeps their ids apart.
 */
#include "devtools/workbench/TestManager.h"

#include <fmt/ranges.h>

#include <boost/describe/enum_to_string.hpp>

#include "host/content/AvailableGames.h"
#include "host/content/CasinoAssetBundles.h"
#include "host/network/messages/NetworkUtils.h"
#include "model/CasinoModel.h"
#include "runtime/base/Text.h"

namespace Pelzo::Casino {

namespace {

constexpr auto ShareLink = "https://pelzo.example/share";

// Gives the enumerator's own spelling, or an empty string for a value that is not described. The
// enum must therefore be declared with PELZO_CHOICE or described in another way.
std::string NameOf(auto member) { return boost::describe::enum_to_string(member, ""); }

/// The first seven games are playable, and the rest unlock from level 10 to 95.
std::string CarouselItems() {
  const auto games = AvailableGames::AllGames();
  std::vector<std::string> items;
  // Fewer than 28 games are repeated in turn to fill the places: with 10 games, place 12 shows
  // game 2 again. The check for an empty list also keeps the remainder from dividing by zero.
  for (int place = 0; place < 28 && !games.empty(); ++place) {
    const std::string id = games[place % games.size()].WorkingName();
    // The level multiplies before it divides, so that rounding does not pile up: place 7 gives 10,
    // place 8 gives 10 + 85 / 20 = 14, and place 27 gives 10 + 1700 / 20 = 95.
    items.push_back(fmt::format(R"({{"type": "Slot", "id": "{0}", "assetId": "casino_games_lobby_{1}/Carousel_Game_{0}",
                                     "data": {{"state": "{2}", "isOpen": false, "unlockLevel": {3}}}}})",
                                id, ToLower(id), place < 7 ? "Playable" : "Locked",
                                place < 7 ? 1 : 10 + (place - 7) * 85 / 20));
  }
  return fmt::to_string(fmt::join(items, ","));
}

}  // namespace

/// Each gets an id of its own, as the lobby's queue drops an event whose id is waiting already.
void TestManager::SendResponse(IDataUpdate& to, std::string_view type, std::string_view command,
                               std::optional<std::string> data) {
  // The id is "7e57" and the counter as 20 hexadecimal digits, 24 in all, the first ending in 1.
  // The data goes in as an argument, so its own braces are not read as format fields; nothing in
  // it is escaped, and it must already be valid JSON. With nullopt the "data" member is left out
  // altogether.
  to.UpdateData(NetworkUtils::TransformResponseData(
      fmt::format(R"({{"type": "{}", "requestId": "7e57{:020x}", "command": "{}"{}}})", type, ++sent, command,
                  data ? R"(, "data": {)" + *data + "}" : "")));
}

bool TestManager::CheckWinning(const INetworkData& receivedData) {
  // The total is read only once the command has matched, as other messages need not have that
  // path.
  return receivedData.Command() == "machine/spin" &&
         receivedData.Double("data.spinResult.SpinResult.Winnings.Total") > 0;
}

std::int64_t TestManager::GetNowInUnixTime(int addSeconds) {
  // The division drops the milliseconds before the seconds are added: a clock at 5,999 with 60
  // more seconds gives (5 + 60) * 1000 = 65,000.
  return (CasinoModel::ServerTime() / 1000 + addSeconds) * 1000;
}

// Playing.

void TestManager::TestBigWin(IDataUpdate& to, BigWinType type, std::int64_t winAmount, bool bonusGameWon) {
  // The command is the same for all four types, and the receiver tells them apart by "type" in the
  // data: ColossalWin becomes "ColossalWinEvent".
  Raise(to, "BigWinEvent", R"("type": "{}Event", "bonusGameWon": {}, "amountWon": {}, "shareUrl": "{}")", NameOf(type),
        bonusGameWon, winAmount, ShareLink);
}

void TestManager::TestLinkedProgressiveJackpotUpdate(IDataUpdate& to) {
  // This text goes straight to SendResponse, which does not format it, so its braces are single.
  // Text given to Raise is a format and must double each brace that is meant literally.
  SendResponse(to, UPDATE, "LinkedProgressiveJackpotUpdate", R"(
    "currentState": {"TestPool": {"type": "Linked", "machineIds": ["Sollux"], "maxLevel": "4",
                                  "levels": {"3": {"baseAmount": 250000}, "4": {"baseAmount": 5000000}},
                                  "sharedPool": true, "shareSpinAmount": 9000, "sharedGrowthPerHour": 60000}},
    "updateFrequency": 600000, "accountId": "test")");
}

void TestManager::TestTournamentComplete(IDataUpdate& to, TournamentResult type) {
  // The ranks stand in the order of TournamentResult: losing gives 37, being placed 4 and winning
  // 1. The reward is shared out by rank, so a place earns 400,000 / 4 = 100,000 and a win the full
  // 400,000, while a loss is set to 0.
  const int rank = std::array{37, 4, 1}[static_cast<int>(type)];
  Raise(to, "TournamentComplete", R"("playerResult": {{"avatarUrl": "", "rank": {}, "reward": {}, "result": "{}"}})",
        rank, type == TournamentResult::TournamentLose ? 0 : 400'000 / rank, NameOf(type));
}

void TestManager::TestProgressiveJackpotHit(IDataUpdate& to, const INetworkData& receivedData) {
  if (!CheckWinning(receivedData)) return;
  SendResponse(to, EVENT, "ProgressiveJackpotHit", R"(
    "name": "MegaJackpot", "type": "Standalone", "coins": 5000000, "machineId": "Sollux",
    "assetId": "casino_progressivejackpots/Popup_JackpotWin", "byTrigger": {"GameTriggered": {"Grand": {"amount": 5000000}}},
    "winnerAvatarUrl": "", "winnerName": "Tester", "winnerId": "test",
    "player": {"coins": 7000000, "level": 12, "xp": 300, "levelProgress": 0.25, "avatarUrl": "", "name": "Tester",
               "alreadyMerged": false, "vipLevel": "Bronze", "vipXP": 20})");
}

void TestManager::TestVIPLevelUp(IDataUpdate& to, const INetworkData& receivedData) {
  if (CheckWinning(receivedData))
    Raise(to, "VIPLevelUp", R"("startLevel": "Silver", "endLevel": "Gold", "startXP": 0, "endXP": 0)");
}

// The lobby and the player.

void TestManager::TestCarousel(IDataUpdate& to, ThemeType type) {
  const std::string theme = NameOf(type);
  // The default skin lies in the common carousel bundle, and other themes have a bundle each:
  // Halloween gives "casino_theme_halloween/Carousel_Halloween". The bundle part is in lower case,
  // while the asset keeps the enumerator's spelling.
  const std::string skin = type == ThemeType::Default
                               ? "casino_carousel/Carousel"
                               : fmt::format("casino_theme_{}/Carousel_{}", ToLower(theme), theme);
  // The carousel travels in a reply to a guest login, so the receiver handles it as it would a
  // login. The slots are already formatted and go in as a value, which keeps their braces as they
  // are.
  Raise(to, "account/login/guest", R"("carouselData": {{"assetId": "{}", "slots": [{}], "promos": [
          {{"type": "PromoNoAction", "id": "BeSocialFreeCoins", "data": {{}},
            "assetId": "casino_carousel/Carousel_Default_BeSocialFreeCoins"}}]}})",
        skin, CarouselItems());
}

void TestManager::TestEmailVerified(IDataUpdate& to, VerificationResult verificationResult) {
  Raise(to, "EmailVerified", R"("type": "{}", "coinReward": 100000)", NameOf(verificationResult));
}

void TestManager::TestOnboarding(IDataUpdate& to, const std::string& type) {
  Raise(to, "TriggerOnboardingPopup", R"("type": "{}")", type);
}

void TestManager::TestGiftReceived(IDataUpdate& to) {
  // `sent` is read here before SendResponse raises it, so the first message of a fresh manager
  // would carry gift id "test-0" and a request id ending in 1. Gifts still differ from one
  // another, as each message sent raises the counter.
  SendResponse(to, NOTIFICATION, "GiftReceived",
               fmt::format(R"(
    "id": "test-{}", "type": "Gift", "canGift": true, "fromId": "test", "fromFbId": 1000001, "fromName": "Tester",
    "fromAvatarUrl": "", "coins": 10000, "level": 12, "vipLevel": "Bronze")",
                           sent));
}

void TestManager::TestRewardsPopup(IDataUpdate& to, const std::string& type) {
  constexpr auto Asset = R"("assetId": "casino_elements_3/Popup_Reward_FacebookAccountMerged")";
  // The two known types carry different names for their amount, "coins" and "coinReward". Any
  // other type is sent on as a command without data.
  if (type == "AccountMergeReward") return Raise(to, type, R"({}, "coins": 250000)", Asset);
  if (type == "EmailVerified") return Raise(to, type, R"({}, "coinReward": 100000, "type": "Verified")", Asset);
  SendResponse(to, EVENT, type, std::nullopt);
}

Routine TestManager::TestDialog(Ref<DialogController> dialogController) {
  using enum DialogType;
  static constexpr DialogType Cycle[] = {ErrorAssetLoad,   ErrorConcurrency, ErrorConnectionTimeout,
                                         ErrorGeneric,     GameLoadFailed,   GiftCardPrompt,
                                         IapFailedToInit,  LoggingIn,        PromoLinkClaimed,
                                         PromoLinkExpired, PurchaseFailure,  PurchaseProcessing,
                                         PurchaseSuccess,  Reconnecting,     None};
  // The index wraps round after the last entry. Each of the 15 entries takes seven seconds, so a
  // full round lasts 105 seconds, and the routine runs until it is stopped from outside.
  for (std::size_t dialogIndex = 0;; dialogIndex = (dialogIndex + 1) % std::size(Cycle)) {
    // None stands for a pause in the cycle: nothing new is shown, but both waits still pass.
    if (Cycle[dialogIndex] != None) dialogController->ShowDialog(Cycle[dialogIndex]);
    co_await Seconds(5);
    // What is hidden is the dialog current after the wait, which may be another than the one shown
    // above if something else has opened one meanwhile.
    dialogController->HideDialog(dialogController->CurrentDialog());
    co_await Seconds(2);
  }
}

// The store.

void TestManager::TestPurchaseAnimation(IDataUpdate& to, PurchaseAnimationType type) {
  // The enumerator's name is itself the command, such as "PurchasePiggyBank", and the data is the
  // same for each.
  Raise(to, NameOf(type), R"("delivered": {{"coins": 3000000, "total": 3000000}})");
}

void TestManager::TestSalesPopup(IDataUpdate& to, SaleType type) {
  // The entries follow SaleType one for one, so a new sale needs its entry at the same position.
  // Halloween2XSale has the value 5 and picks "2X_Halloween", which gives
  // "casino_sale_2x_halloween/Popup_Sale_2X_Halloween".
  constexpr std::array Sales{"2X_Default",     "3X_Default",   "4X_Default",      "5X_Default",
                             "UpTo4X_Default", "2X_Halloween", "4X_Thanksgiving", "UpTo4X_BlackFriday"};
  const char* sale = Sales[static_cast<int>(type)];
  Raise(to, "TriggerSalePopup", R"("assetId": "casino_sale_{}/Popup_Sale_{}")", ToLower(sale), sale);
}

void TestManager::TestPromoStickerCard(IDataUpdate& to, StickerCardType type, bool isFirstRound) {
  // The number of stickers follows from the enumerator's position: Default_3 has the value 2 and
  // gives a count of 3. The expiry is in milliseconds, and 600,000,000 of them put it almost seven
  // days ahead.
  Raise(to, "TriggerStickerCardPopup", R"("assetId": "casino_sticker_card/Popup_StickerCard_{}", "coins": 5000000,
          "coinsAmount": 5000000, "count": {}, "expiryTime": {}, "firstRound": {})",
        NameOf(type), static_cast<int>(type) + 1, CasinoModel::ServerTime() + 600'000'000, isFirstRound);
}

void TestManager::TestStickerCardUpdate(IDataUpdate& to) {
  SendResponse(to, UPDATE, "StickerCardUpdate", R"("assetId": "casino_sticker_card/Module_StickerCard_Default",
    "coinsAmount": 5000000, "expiryTime": 4102444800000, "count": 2)");
}

// Promotions.

void TestManager::TestBOGOPromo(IDataUpdate& to, BOGOType type) {
  // The entries follow BOGOType: Congrats, Info, Reward. Each one that is not empty begins with a
  // comma, because it is appended to the asset's member.
  const char* coins = std::array{R"(, "coinsTomorrow": 3000000)", "", R"(, "coins": 3000000)"}[static_cast<int>(type)];
  // Congrats is the exception in naming: its command says "Purchase", while its asset still ends
  // in "Congrats".
  Raise(to, fmt::format("TriggerPromoBOGO{}Popup", type == BOGOType::Congrats ? "Purchase" : NameOf(type)),
        R"("assetId": "casino_promo_bogo/Popup_Promo_Bogo_{}"{})", NameOf(type), coins);
}

void TestManager::TestMarketing(IDataUpdate& to, MarketingType type) {
  constexpr auto Asset = R"("assetId": "casino_marketing_spintowin_comingsoon/Popup_Marketing_SpinToWin_ComingSoon")";
  // Raise takes a format that is checked at compile time, so text chosen at run time has to go in
  // as a value.
  Raise(to, "TriggerMarketingPopup", "{}", type == MarketingType::SpinToWin_ComingSoon ? Asset : "");
}

void TestManager::TestOpenToPublic(IDataUpdate& to, const std::string& game) {
  const std::string name = game.empty() ? "AllGames" : game;
  Raise(to, "PopupOpenToAllPromo", R"("assetId": "{}/Popup_Promo_OpenToAll_{}"{})",
        CasinoAssetBundles::GetPromoOpenToAllPopupBundleId(name), name,
        game.empty() ? "" : fmt::format(R"(, "machines": ["{}"])", game));
}

void TestManager::TestPromoBonusRushPopup(IDataUpdate& to) {
  Raise(to, "TriggerPromoBonusRushInfoPopup",
        R"("assetId": "casino_promo_bonusrush/Popup_Promo_BonusRush_Info", "expiryTime": {})", GetNowInUnixTime(60));
}

void TestManager::TestPromoInviteFriendsPopup(IDataUpdate& to, InviteFriendsType type) {
  // These members are built for both types but sent only for Progress. The leading comma lets them
  // follow the reward directly.
  const std::string progress =
      fmt::format(R"(, "expiryTime": {}, "inviteCount": 2, "inviteTarget": 5)", GetNowInUnixTime(60));
  Raise(to, fmt::format("TriggerPromoInviteFriends{}Popup", NameOf(type)),
        R"("assetId": "casino_promo_invitefriends/Popup_Promo_InviteFriends_{}", "inviteReward": 200000{})",
        NameOf(type), type == InviteFriendsType::Progress ? progress : "");
}

void TestManager::TestPromoLinkClaimed(IDataUpdate& to) {
  Raise(to, "PromoLinkClaimed", R"("assetId": "casino_promo_welcomeoffer/Popup_WelcomeOffer_Coins", "coins": 40000)");
}

void TestManager::TestPromoPigsInSpacePopup(IDataUpdate& to) {
  Raise(to, "TriggerPromoPigsInSpaceInfoPopup", R"("bonusPercent": "40", "expiryTime": {},
          "assetId": "casino_promo_pigsinspacesale/Popup_Promo_PigsInSpaceSale_Info")",
        GetNowInUnixTime(60));
}

void TestManager::TestPromoSpinToWinPopup(IDataUpdate& to, SpinToWinType type, SpinToWinBehaviour behaviour,
                                          SpinToWinBundle bundle) {
  const std::string folder = "casino_promo_" + ToLower(NameOf(bundle));
  // Only the plain bundle has a popup for each behaviour: SpinToWin with Mystery gives
  // "SpinToWin_Mystery", while SpinToWin_Xmas keeps its name whatever the behaviour. Multi uses
  // one panel name for both bundles.
  const std::string name = NameOf(bundle) + (bundle == SpinToWinBundle::SpinToWin ? "_" + NameOf(behaviour) : "");
  const std::string panel = behaviour == SpinToWinBehaviour::Multi ? "SpinToWin_Panel_Multi" : name + "_Panel";
  // The members that belong to one type alone, in the order of SpinToWinType: Achieved, Progress,
  // Reward. All three are built and one is sent.
  const std::string own[] = {
      R"("progressBar": 1)",
      fmt::format(R"("progressBar": 0.25, "panelAssetId": "{0}/{1}", "endedAssetId": "{0}/Popup_Promo_{2}_Ended",
                     "expiryTime": {3})",
                  folder, panel, name, GetNowInUnixTime(600)),
      R"("spinReward": 150000)"};
  // The count must agree with the bar chosen above: Progress has 25 of 100 spins and a bar of
  // 0.25, and the other types have reached the target.
  Raise(
      to, fmt::format("TriggerPromoSpinToWin{}Popup", NameOf(type)),
      R"("assetId": "{}/Popup_Promo_{}_{}", "spinCount": {}, "spinTarget": 100, "winCount": 2, "behaviour": "{}", {})",
      folder, name, NameOf(type), type == SpinToWinType::Progress ? 25 : 100, NameOf(behaviour),
      own[static_cast<int>(type)]);
}

void TestManager::TestPromoSpinToWinProgressUpdate(IDataUpdate& to, SpinToWinBehaviour behaviour) {
  // The bar is not computed from the spins, so the three numbers must be changed together: 60 of
  // 100 is 0.6.
  SendResponse(to, UPDATE, "PromoSpinToWinProgressUpdate",
               fmt::format(R"("spinTarget": 100, "spinCount": 60, "winCount": 2,
    "progressBar": 0.6, "behaviour": "{}", "accountId": "test")",
                           NameOf(behaviour)));
}

void TestManager::TestPromoSpinToWinReward(IDataUpdate& to, const std::string& behaviour, SpinToWinBundle bundle) {
  // The behaviour comes as text here, and anything but the two names listed falls back to Mystery.
  // It is part of the asset's name for both bundles, as in
  // "Popup_Promo_SpinToWin_Xmas_Multi_Reward".
  const bool known = behaviour == "MegaPrizeChallenge" || behaviour == "Multi";
  Raise(to, "TriggerPromoSpinToWinRewardPopup",
        R"("spinStake": 9000, "spinReward": 150000, "winCount": 2, "accountId": "test",
          "assetId": "casino_promo_{}/Popup_Promo_{}_{}_Reward", "shareUrl": "{}")",
        ToLower(NameOf(bundle)), NameOf(bundle), known ? behaviour : "Mystery", ShareLink);
}

void TestManager::TestPromoXPKapowBonanzaPopup(IDataUpdate& to) {
  Raise(to, "TriggerPromoXPKapowBonanzaPopup", R"("accountId": "test", "expiryTime": {},
          "assetId": "casino_promo_xpkapowbonanza/Popup_Promo_XpKapowBonanza")",
        GetNowInUnixTime(60));
}

void TestManager::TestWelcomeOffers(IDataUpdate& to, WelcomeOfferType type) {
  // The type selects the popup only; coins, level and points are the same for each offer.
  Raise(to, "WelcomeBonusPromo", R"("assetId": "casino_promo_welcomeoffer/Popup_WelcomeOffer_{}", "coins": 1000000,
          "vipLevel": "Gold", "vipXP": 500)",
        NameOf(type));
}

}  // namespace Pelzo::Casino
