#pragma once

#include "casino/lobby/dialogs/DialogController.h"
#include "host/network/messages/IDataUpdate.h"
#include "runtime/core/Singleton.h"

namespace Pelzo::Casino {

/// Raises the lobby's situations without a server: each operation hands a receiver the message that a server would
/// send. The bundles that a message names must have been loaded.
class TestManager : public Tracked, public Singleton<TestManager> {
 public:
  static constexpr auto EVENT = "EVENT", NOTIFICATION = "NOTIFICATION", UPDATE = "UPDATE";

#define PELZO_CHOICE(Name, ...)    \
  enum class Name { __VA_ARGS__ }; \
  BOOST_DESCRIBE_NESTED_ENUM(Name, __VA_ARGS__)
  PELZO_CHOICE(BigWinType, BigWin, ColossalWin, GreatWin, MassiveWin)
  PELZO_CHOICE(BOGOType, Congrats, Info, Reward)
  PELZO_CHOICE(InviteFriendsType, Progress, Reward)
  PELZO_CHOICE(MarketingType, GameTeaser, Sale_2X_Halloween_Teaser, SpinToWin_ComingSoon)
  PELZO_CHOICE(PurchaseAnimationType, PurchaseCoins, PurchaseHourlyBonus, PurchasePiggyBank)
  PELZO_CHOICE(SaleType, Default2XSale, Default3XSale, Default4XSale, Default5XSale, DefaultUpTo4XSale, Halloween2XSale,
               Thanksgiving4XSale, BlackFridayUpTo4XSale)
  PELZO_CHOICE(SpinToWinBehaviour, MegaPrizeChallenge, Multi, Mystery)
  PELZO_CHOICE(SpinToWinBundle, SpinToWin, SpinToWin_Xmas)
  PELZO_CHOICE(SpinToWinType, Achieved, Progress, Reward)
  PELZO_CHOICE(StickerCardType, Default_1, Default_2, Default_3, Default_4, Default_5)
  PELZO_CHOICE(ThemeType, Default, Halloween, Xmas)
  PELZO_CHOICE(TournamentResult, TournamentLose, TournamentPlaced, TournamentWin)
  PELZO_CHOICE(VerificationResult, Verified, AlreadyVerified, AccountNotFound, MalformedData, VerifiedOtherAccount)
  PELZO_CHOICE(WelcomeOfferType, Coins, VipPoints, VipUpgrade)
#undef PELZO_CHOICE

  /// The data is the members of a JSON object, without its braces. Without any, the message has no "data".
  void SendResponse(IDataUpdate& to, std::string_view type, std::string_view command, std::optional<std::string> data);

  // Playing.
  void TestBigWin(IDataUpdate& to, BigWinType type, std::int64_t winAmount, bool bonusGameWon);
  void TestLinkedProgressiveJackpotUpdate(IDataUpdate& to);
  void TestTournamentComplete(IDataUpdate& to, TournamentResult type);
  /// These two send nothing unless the message is the reply to a spin that won.
  void TestProgressiveJackpotHit(IDataUpdate& to, const INetworkData& receivedData);
  void TestVIPLevelUp(IDataUpdate& to, const INetworkData& receivedData);

  // The lobby and the player.
  void TestCarousel(IDataUpdate& to, ThemeType type);
  void TestEmailVerified(IDataUpdate& to, VerificationResult verificationResult);
  void TestFacebookLike(IDataUpdate& to) { TestOnboarding(to, "FacebookLike"); }
  void TestOnboarding(IDataUpdate& to, const std::string& type);
  void TestGiftReceived(IDataUpdate& to);
  void TestRewardsPopup(IDataUpdate& to, const std::string& type);
  /// Shows each dialog for five seconds, and never ends.
  Routine TestDialog(Ref<DialogController> dialogController);

  // The store.
  void TestPurchaseAnimation(IDataUpdate& to, PurchaseAnimationType type);
  void TestSalesPopup(IDataUpdate& to, SaleType type);
  void TestPromoStickerCard(IDataUpdate& to, StickerCardType type, bool isFirstRound);
  void TestStickerCardUpdate(IDataUpdate& to);

  // Promotions.
  void TestBOGOPromo(IDataUpdate& to, BOGOType type);
  void TestMarketing(IDataUpdate& to, MarketingType type);
  /// Without a game, all are open.
  void TestOpenToPublic(IDataUpdate& to, const std::string& game);
  void TestPromoBonusRushPopup(IDataUpdate& to);
  void TestPromoInviteFriendsPopup(IDataUpdate& to, InviteFriendsType type);
  void TestPromoLinkClaimed(IDataUpdate& to);
  void TestPromoLinkError(IDataUpdate& to) { Raise(to, "PromoLinkError", ""); }
  void TestPromoPigsInSpacePopup(IDataUpdate& to);
  void TestPromoSpinToWinPopup(IDataUpdate& to, SpinToWinType type, SpinToWinBehaviour behaviour,
                               SpinToWinBundle bundle);
  void TestPromoSpinToWinProgressUpdate(IDataUpdate& to, SpinToWinBehaviour behaviour);
  void TestPromoSpinToWinReward(IDataUpdate& to, const std::string& behaviour, SpinToWinBundle bundle);
  void TestPromoXPKapowBonanzaPopup(IDataUpdate& to);
  void TestWelcomeOffers(IDataUpdate& to, WelcomeOfferType type);

  static bool CheckWinning(const INetworkData& receivedData);
  /// Whole seconds, in milliseconds, by the server's clock.
  static std::int64_t GetNowInUnixTime(int addSeconds);

 private:
  template <class... Values>
  void Raise(IDataUpdate& to, std::string_view command, fmt::format_string<Values...> data, Values&&... values) {
    SendResponse(to, EVENT, command, fmt::format(data, std::forward<Values>(values)...));
  }

  int sent = 0;
};

}  // namespace Pelzo::Casino
