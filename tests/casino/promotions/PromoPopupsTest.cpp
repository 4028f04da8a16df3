#include "casino/promotions/popups/PromoPopups.h"

#include <nlohmann/json.hpp>

#include "casino/lobby/LobbyView.h"
#include "host/content/CasinoAssetBundles.h"
#include "model/events/ServerEventTable.h"
#include "sandbox/Samples.h"
#include "tests/casino/OfferStage.h"
#include "tests/support/Messages.h"

namespace Pelzo::Casino {
namespace {

using PromoPopups = OfferStage;

TEST_F(PromoPopups, EveryTemplateThatTheCalendarNamesExistsAndIsLoadedAtTheStart) {
  Texts loaded = CasinoAssetBundles::CoreAssetBundleIds();
  const Sandbox::Json greeting = Sandbox::Sample("pushes/PreloadAssets");
  for (const std::string bundle : greeting["data"]["assetIds"]) loaded.push_back(bundle);

  for (const Sandbox::Json& value : Sandbox::Sample("calendar").flatten()) {
    if (!value.is_string() || !value.get<std::string>().starts_with("casino_")) continue;
    const AssetId id(value.get<std::string>());
    EXPECT_THAT(loaded, testing::Contains(id.BundleId));
    EXPECT_TRUE(LoadAsset<TemplateAsset>(id.Text)) << id.Text;
  }
}

TEST_F(PromoPopups, EachButtonLeadsWhereItsPopupSaysHoweverOftenItIsTapped) {
  struct Case {
    std::string command, asset, button, next;
  };
  const Case cases[] = {
      {"TriggerPromoBOGOInfoPopup", "bogo/Popup_Promo_Bogo_Info", "CTA", "TriggerCoinStorePopup"},
      {"TriggerPromoBOGOPurchasePopup", "bogo/Popup_Promo_Bogo_Congrats", "CTA", "TriggerCoinStorePopup"},
      {"TriggerPromoBOGORewardPopup", "bogo/Popup_Promo_Bogo_Reward", "CTA", ""},
      {"TriggerPromoGoodieBagInfoPopup", "goodiebag/Popup_Promo_GoodieBag_Info", "CTA", "TriggerCoinStorePopup"},
      {"TriggerPromoGoodieBagActivate", "goodiebag/Popup_Promo_GoodieBag_Activate", "CTA", ""},
      {"TriggerPromoInviteFriendsProgressPopup", "invitefriends/Popup_Promo_InviteFriends_Progress", "CTA",
       "TriggerGiftingPopup"},
      {"TriggerPromoInviteFriendsRewardPopup", "invitefriends/Popup_Promo_InviteFriends_Reward", "CTA", ""},
      {"TriggerPromoPigsInSpaceInfoPopup", "pigsinspacesale/Popup_Promo_PigsInSpaceSale_Info", "CTA",
       "TriggerPiggyBankPopup"},
      {"WelcomeBonusPromo", "welcomeoffer/Popup_WelcomeOffer_Coins", "CTA", ""},
      {"WelcomeBonusPromo", "welcomeoffer/Popup_WelcomeOffer_VipUpgrade", "TierGold/Name", "TriggerVipRewardsPopup"},
  };
  for (const auto& [command, path, button, next] : cases) {
    const AssetId asset("casino_promo_" + path);
    LoadBundle(asset.BundleId);
    DeliverEvent(command,
                 fmt::format(R"({{"assetId": "{}", "expiryTime": {}, "vipLevel": "Gold"}})", asset.Text, In(600)));
    Settle();
    const Spot spot(*Ref(Seen(asset.TemplateId + "/" + button)));
    Tap(spot);
    Tap(spot);

    std::string queued;
    while (lobby.Model.Events.EventsQueued()) queued += lobby.Model.Events.GetNextQueuedEvent()->Type();
    EXPECT_EQ(queued, next) << path;
    Settle();
    EXPECT_FALSE(Seen(asset.TemplateId)) << path;
  }
}

TEST_F(PromoPopups, ATileOpensItsPromotionUntilThatEndsAndAgainForTheNext) {
  LoadBundle("casino_promo_xpkapowbonanza");
  for (int promotion = 0; promotion < 2; ++promotion) {
    DeliverEvent("TriggerPromoXPKapowBonanzaPopup",
                 fmt::format(R"({{"assetId": "any/Other", "expiryTime": {}}})", In(8)));
    Choose("Popup_Promo_XpKapowBonanza/Close");
    lobby.Actions.ShowPromotion(LobbyView::PromoXPKapowBonanza);
    EXPECT_TRUE(Seen("Popup_Promo_XpKapowBonanza"));
    Advance(8);
    lobby.Actions.ShowPromotion(LobbyView::PromoXPKapowBonanza);
    EXPECT_FALSE(Seen("Popup_Promo_XpKapowBonanza"));
  }
}

TEST_F(PromoPopups, OneThatEndedWhileItWaitedIsPassedOver) {
  LoadBundle("casino_promo_bonusrush");
  LoadBundle("casino_sticker_card");
  for (const auto& [command, asset] :
       {std::pair{"TriggerPromoBonusRushInfoPopup", "casino_promo_bonusrush/Popup_Promo_BonusRush_Info"},
        {"TriggerStickerCardPopup", "casino_sticker_card/Popup_StickerCard_Default_1"}}) {
    for (const int seconds : {60, 4}) {
      lobby.Locks.Take({Lock::Launch});
      DeliverEvent(command, fmt::format(R"({{"assetId": "{}", "expiryTime": {}}})", asset, In(seconds)));
      Advance(3.5);
      lobby.Locks.Release({Lock::Launch});
      lobby.Queue.ExecuteEventQueue();
      EXPECT_EQ(Seen(AssetId(asset).TemplateId) != nullptr, seconds == 60) << asset;
      EXPECT_EQ(lobby.Run.IsPresenting(), seconds == 60);
      if (seconds == 60) Choose(AssetId(asset).TemplateId + "/Close");
    }
  }
}

TEST_F(PromoPopups, OneWhoseBundleWasNotLoadedIsPassedOver) {
  DeliverEvent("TriggerMarketingPopup", R"({"assetId": "casino_marketing_gone/Popup"})");
  Settle();
  EXPECT_TRUE(TookError("Unable to find marketing popup asset casino_marketing_gone/Popup"));
  EXPECT_TRUE(TookError("casino_marketing_gone"));
  EXPECT_FALSE(lobby.Locks.Holds(Lock::Popup));
}

TEST_F(PromoPopups, FreeCoinsHandTheirLinkToWhoeverListens) {
  auto& offer = Place<FreeCoinsOfferPromo>("casino_promo_freecoins/Popup_Promo_FreeCoins", &Part("Popups"));
  offer.SetData(*CreateEventData("FreeCoinsOffer", Received(R"({"coins": 75000, "url": "https://x.example"})")));
  offer.Show();
  Choose("Popup_Promo_FreeCoins/Free");
  EXPECT_THAT(TextOf("Popup_Promo_FreeCoins/Coins"), testing::EndsWith("75,000"));

  std::string link;
  offer.OnFreeCoinsOffer += {this, [&](const std::string& url) { link = url; }};
  Choose("Popup_Promo_FreeCoins/Free");
  EXPECT_EQ(link, "https://x.example");
  EXPECT_FALSE(Seen("Popup_Promo_FreeCoins"));
}

}  // namespace

}  // namespace Pelzo::Casino
