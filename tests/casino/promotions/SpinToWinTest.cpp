#include "casino/promotions/spintowin/PromoSpinToWinProgressWidget.h"
#include "casino/promotions/spintowin/PromoSpinToWinQualifier.h"
#include "model/events/ClientEvents.h"
#include "model/events/ServerEventTable.h"
#include "tests/casino/OfferStage.h"
#include "tests/support/Messages.h"
#include "toolkit/popups/PopupCTAComponent.h"

namespace Pelzo::Casino {
namespace {

class SpinToWin : public OfferStage {
 protected:
  SpinToWin() {
    LoadBundle("casino_promo_spintowin");
    lobby.Actions.PromotionEndedEvent += {this, [this] { ++ends; }};
  }

  static std::string Popup(std::string_view name) {
    return fmt::format("casino_promo_spintowin/Popup_Promo_SpinToWin_{}", name);
  }

  void Announce(int seconds) {
    DeliverEvent(
        "TriggerPromoSpinToWinProgressPopup",
        fmt::format(R"({{"assetId": "{}", "endedAssetId": "{}", "expiryTime": {}, "spinTarget": 25, "spinCount": 5}})",
                    Popup("Multi_Progress"), Popup("Multi_Ended"), In(seconds)));
  }
  void Prize(bool repeatable) {
    DeliverEvent(
        "TriggerPromoSpinToWinRewardPopup",
        fmt::format(R"({{"assetId": "{}", "repeatable": {}, "winCount": 1}})", Popup("Multi_Reward"), repeatable));
  }

  int ends = 0;
};

TEST_F(SpinToWin, TheNumberOfPrizesChoosesAPopupsFaces) {
  struct Case {
    std::string kind, variant;
    int wins;
    std::string faces;
  };
  const Case cases[] = {
      {"Progress", "", 4, "-+--"},        {"Progress", "Mega", 4, "++++"}, {"Progress", "Mystery", 0, "+---"},
      {"Progress", "Mystery", 2, "-++-"}, {"Achieved", "", 1, "+---"},     {"Achieved", "", 3, "-++-"},
      {"Reward", "", 4, "+---"},          {"Reward", "", 0, "----"},       {"Reward", "Mystery", 1, "+-++"},
      {"Reward", "Mystery", 3, "-+++"},   {"Ended", "Mystery", 0, "+--+"}, {"Ended", "Mystery", 5, "--++"},
  };
  for (const auto& [kind, variant, wins, expected] : cases) {
    const std::string name = fmt::format("PromoSpinToWin{}{}Popup", kind, variant);
    Bundle& bundle = Author(fmt::format(R"(
      Popup:
        components: [{}: {{ qualifiers: Face*{} }}]
        children:
          Face$i: {{ repeat: 4, components: [PromoSpinToWinQualifier] }}
          Clock: {{ template: Countdown_Pill }}
          Bar: {{ template: ProgressBar_Green }})",
                                        name, kind == "Progress" ? ", CountdownClock: Time, progressBar: Bar" : ""));
    auto& popup = Template<PopupCTAComponent>(bundle.Load<TemplateAsset>("Popup")).Instantiate(nullptr);
    const INetworkData data = Received(fmt::format(R"({{"assetId": "a/b", "winCount": {}}})", wins));
    popup.SetData(kind == "Ended" ? *TriggerPromoSpinToWinEndedPopupEvent(wins, AssetId("a/b"))
                                  : *CreateEventData(fmt::format("TriggerPromoSpinToWin{}Popup", kind), data));

    std::string faces;
    for (int i = 0; i < 4; ++i) faces += popup.Owner().FindChild("Face" + std::to_string(i))->IsActive() ? '+' : '-';
    EXPECT_EQ(faces, expected) << name << " after " << wins;
  }
}

TEST_F(SpinToWin, ItsTileShowsTheLatestCountAndItsClockEndsItWithAFarewell) {
  Announce(10);
  Choose("Popup_Promo_SpinToWin_Multi_Progress/CTA");
  Deliver("PromoSpinToWinProgressUpdate", R"({"spinTarget": 25, "spinCount": 7})");
  lobby.Actions.CheckPromoSpinToWinState();
  EXPECT_EQ(TextOf("Popup_Promo_SpinToWin_Multi_Progress/Count"), "7 / 25 Spins");
  EXPECT_EQ(ends, 0);

  Advance(10);
  EXPECT_EQ(ends, 1);
  Choose("Popup_Promo_SpinToWin_Multi_Ended/CTA");
  EXPECT_FALSE(lobby.Locks.Holds(Lock::Popup));
}

TEST_F(SpinToWin, AWonChallengeEndsWithoutAFarewell) {
  Announce(10);
  Choose("Popup_Promo_SpinToWin_Multi_Progress/CTA");
  Prize(false);
  Choose("Popup_Promo_SpinToWin_Multi_Reward/CTA");
  Advance(10);
  Deliver("Anything");
  Settle();
  EXPECT_FALSE(Seen("Popup_Promo_SpinToWin_Multi_Ended"));
}

TEST_F(SpinToWin, ALastPrizeEndsItOnceTheMeterHasCheeredAlsoAfterAnEarlierPrize) {
  auto& widget = Place<PromoSpinToWinProgressWidget>("casino_promo_spintowin/SpinToWin_Mystery_Panel", &Part("Toasts"));
  int cheers = 0;
  widget.OnAnimationComplete += {this, [&] { ++cheers; }};
  lobby.Queue.EventTakenEvent += {&widget, [&] { widget.TargetReached(); }};
  Prize(true);
  EXPECT_EQ(cheers, 1) << "A widget that is out of sight holds nothing up.";
  Choose("Popup_Promo_SpinToWin_Multi_Reward/CTA");

  widget.Show();
  Settle();
  Prize(false);
  Advance(0.5);
  widget.UpdateWidget(25, 1, 1, 0.04f);
  EXPECT_EQ(TextOf("SpinToWin_Mystery_Panel/Count"), "1 / 25");
  EXPECT_FALSE(Seen("Popup_Promo_SpinToWin_Multi_Reward"));
  EXPECT_EQ(ends, 0);

  Advance(2);
  EXPECT_TRUE(Seen("Popup_Promo_SpinToWin_Multi_Reward"));
  EXPECT_EQ(cheers, 2);
  EXPECT_EQ(ends, 1);
}

}  // namespace

}  // namespace Pelzo::Casino
