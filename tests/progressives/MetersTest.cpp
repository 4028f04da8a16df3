#include <fmt/ranges.h>

#include <ranges>

#include "engine/flow/contract/IDelayElement.h"
#include "progressives/casino/JackpotPurchaseOverlay.h"
#include "progressives/casino/ProgressiveBetSelectorPopup.h"
#include "progressives/casino/ProgressiveEligibilityWidget.h"
#include "progressives/meters/OdoRollupMeter.h"
#include "runtime/base/Text.h"
#include "tests/progressives/JackpotStage.h"
#include "tests/support/Gestures.h"
#include "tests/support/Picture.h"

namespace Pelzo {
namespace {

using namespace Casino;

class Meters : public JackpotStage {
 protected:
  Meters() { SetBet(0); }

  /// The labels that stand in a text odometer's window, from the left.
  static std::string Reading(const Object& plaque) {
    std::map<float, std::string> parts;
    for (const Label* label : plaque.FindAllInChildren<Label>()) {
      if (!label->IsActiveAndEnabled() || !Contains(label->Owner().Path(), "/Row/")) continue;
      if (std::abs(label->GetTransform().position.y) < 25)
        parts[label->GetTransform().WorldPosition().x] = label->Text();
    }
    return fmt::to_string(fmt::join(parts | std::views::values, ""));
  }

  /// The same from the texture coordinates of an atlas odometer.
  static std::string MeshReading(const Object& plaque) {
    std::string text;
    const auto& vertices = plaque.FindInChildren<MeshRenderer>()->vertices;
    for (std::size_t i = 1; i < vertices.size(); i += 4) {
      text += vertices[i].uv.x > 0.5f ? ',' : '0' + std::lround((1 - vertices[i].uv.y) * 1024 / 102) % 10;
    }
    return text;
  }

  static float DigitWidth(const Object& plaque) {
    const auto& vertices = plaque.FindInChildren<MeshRenderer>()->vertices;
    return vertices[2].position.x - vertices[1].position.x;
  }

  Object& Show(const std::string& name, Vec2 at = Vec2(0)) {
    Object& object = Place(name, &canvas);
    object.GetTransform().position = {at, 0};
    return object;
  }

  /// The casino's level "a" falls in "Dice".
  void PushCasinoHit() {
    Push("ProgressiveJackpotHit", R"({"machineId": "Dice", "byTrigger": {"CasinoTriggered": {
        "a": {"type": "Linked", "amount": 45000000, "betStopResets": [10, 20]}}}})");
  }

  Object& canvas = []() -> Object& {
    Object& object = Object::Create("Canvas");
    object.Add<UiRect>();
    object.Add<Canvas>();
    return object;
  }();
};

TEST_F(Meters, AllThreeKindsShowTheLoadedGamesValueAsItGrowsAndShrinks) {
  Object& text = Show("progressives/Jackpot_Text", {-300, 0});
  Object& atlas = Show("progressives/Jackpot_Uv");
  Object& simple = Show("progressives/Jackpot_Simple", {300, 0});
  const auto expectAll = [&](const std::string& reading) {
    EXPECT_EQ(Reading(text), reading);
    EXPECT_EQ(MeshReading(atlas), reading);
    EXPECT_EQ(simple.FindChild("Meter")->Find<Label>()->Text(), reading);
  };
  EXPECT_EQ(MeshReading(atlas), "0");

  PushLevel("Grand", "Linked", {999'700, 123, 45'678'901}, 36'000);
  Advance(60);
  expectAll("1,000,300");
  SetBet(1);
  expectAll("723");
  SetBet(2);
  Advance(0.33);
  Picture().Save("jackpot-meters");
}

TEST_F(Meters, AWonJackpotsCardKeepsItsSumWhoeverWinsThePoolNext) {
  const Object& won =
      PlaceBesideReels("Won", "{ template: JackpotWin, set: { hitsToCheck: [{ name: Grand, rollupType: Linked }] } }");
  Step();
  PushLevel("Grand", "Linked", {4920});
  PushWin("ProgressiveJackpotHit", "Grand", "Linked");
  PushWin("ProgressiveJackpotWinner", "Grand", "Linked");
  won.Find<Games::IDelayElement>()->PerformDelayAction();
  Advance(1);
  EXPECT_EQ(MeshReading(won), "5,000");
  PushWin("ProgressiveJackpotWinner", "Grand", "Linked");
  Advance(0.5);
  EXPECT_EQ(MeshReading(won), "5,000");
}

TEST_F(Meters, TheSeparatorsOfAnAtlasOdometerFillTheirShareOfTheWidthWhereItsDigitsAreLimitedByTheHeight) {
  Object& plaque = Show("progressives/Jackpot_Uv");
  PushLevel("Grand", "Linked", {1234});
  Step();
  const auto& vertices = plaque.FindInChildren<MeshRenderer>()->vertices;
  const float fitted = 204.f / (4 * 83 + 34);
  EXPECT_NEAR(vertices[6].position.x - vertices[5].position.x, 34 * fitted, 0.01);
  EXPECT_NEAR(DigitWidth(plaque), 83 * 35.f / 102, 0.01);
}

TEST_F(Meters, ATextOdometerShrinksToItsWindowAndIsCentredInIt) {
  Object& plaque = Show("progressives/Jackpot_Text");
  const Rect window = plaque.FindChild("Meter/Row")->GetRect()->WorldRect();
  const auto edges = [&](int digits) {
    const auto drum = [&](int i) { return plaque.FindChild(fmt::format("Meter/Row/RollupDigit{},{}", i, digits)); };
    return Vec2(drum(0)->GetRect()->WorldRect().x - window.x,
                window.Max().x - drum(digits - 1)->GetRect()->WorldRect().Max().x);
  };
  PushLevel("Grand", "Linked", {1234, 1'234'567'890'123});
  EXPECT_GT(edges(4).x, 40);
  EXPECT_NEAR(edges(4).x, edges(4).y, 0.5);
  SetBet(1);
  EXPECT_NEAR(edges(13).x, 0, 0.5);
  EXPECT_NEAR(edges(13).y, 0, 0.5);
}

TEST_F(Meters, ATextOdometerWaitsForItsClipAndCanAbbreviate) {
  Author(R"(
Short:
  rect: { size: [300, 50] }
  components:
    - DigitObjectTemplate: { textTemplate: Digit }
    - OdoRollupMeter: { gameName: Dice, progressiveName: Grand, root: Row, usingAbbreviation: true, abbreviatedText: Suffix }
  children:
    Row: { rect: { size: [300, 50] }, children: { Suffix: { rect: { size: [9, 50] }, components: [Label: { font: Lato-Heavy }] } } }
    Digit: { active: false, rect: { size: [32.5, 50] }, components: [Label: { font: Lato-Heavy }] }
)");
  Object& meter = Show("Short");
  PushLevel("Grand", "Linked", {12'540'000, 125'000'000'000});
  Step(2);
  EXPECT_EQ(Reading(meter), "");
  LoadBundle("progressives");
  Step(2);
  EXPECT_EQ(Reading(meter), "12.5 Million");
  SetBet(1);
  EXPECT_EQ(Reading(meter), "125 Billion");
}

TEST_F(Meters, OdometersOfAGroupShareTheSmallestScaleAndGrowBackTogether) {
  Author(R"(
Pair:
  components: [UvMeterScaleController: [meters: [Grand/Meter, Minor/Meter]]]
  children:
    Grand: { template: progressives/Jackpot_Uv }
    Minor: { template: progressives/Jackpot_Uv, set: { Meter.progressiveName: Minor } }
)");
  Object& pair = Show("Pair");
  PushLevel("Grand", "Linked", {1'000'000'000'000, 2000});
  PushLevel("Minor", "Personal", {1000, 10});
  const float narrow = DigitWidth(pair.Child(0));
  EXPECT_FLOAT_EQ(DigitWidth(pair.Child(1)), narrow);
  SetBet(1);
  EXPECT_GT(DigitWidth(pair.Child(1)), narrow * 1.5f);
}

TEST_F(Meters, TheSidePanelListsTheGamesTiersAndDimsThemBelowTheMinimumBet) {
  auto& widget = *Show("casino_progressivejackpots/BigActionJackpots_Panel").Find<ProgressiveEligibilityWidget>();
  const auto row = [&](const std::string& path) -> Object& { return *widget.Owner().FindChild("Body/Rows/" + path); };
  const auto enter = [&](std::string_view active, std::string_view levels) {
    widget.UpdateData(Received(fmt::format(R"({{"command": "machine/info", "data": {{"machineId": "Dice",
        "casinoProgressiveActive": {}, "casinoProgressiveLevels": {}}}}})",
                                           active, levels)));
    std::string shown;
    for (const Object* child : row(".").Children()) shown += child->IsActive() ? child->Name() + " " : "";
    return shown;
  };
  widget.Show();
  Push("MaxBetStopUpdate", R"({"casinoMinBetIndices": {"Dice": 1}})");
  PushLevel("a", "Linked", {12'345'678, 45'000'000}, 0, "CasinoTriggered");
  EXPECT_EQ(enter("true", R"({"b": "Grand", "c": "grand", "d": "Mini"})"), "Spacer1 Spacer2 Grand Mini ");
  EXPECT_EQ(enter("false", "{}"), "Spacer1 Spacer2 Grand Mini ");
  EXPECT_EQ(enter("true", R"({"a": "Grand", "b": "Mighty", "c": "Major", "d": "Minor"})"),
            "Spacer1 Grand Mighty Major Minor ");
  Advance(1);
  EXPECT_EQ(MeshReading(row("Grand")), "12,345,678");
  EXPECT_TRUE(row("Grand/BetUp").IsActive());
  Picture().Save("jackpot-widget");
  SetBet(1), Step();
  EXPECT_FALSE(row("Grand/BetUp").IsActive());
  EXPECT_EQ(row("Grand").FindInChildren<MeshRenderer>()->color, Color());

  PushCasinoHit();
  Advance(3);
  EXPECT_FALSE(row("Grand/Won").IsActive()) << "The reels still turn.";
  cabinet.WinRollupCompleteEvent(false);
  EXPECT_TRUE(row("Grand/Won").IsActive());
  EXPECT_FALSE(row("Mighty/Won").IsActive());

  row("Grand/Won").SetActive(false);
  cabinet.WinRollupCompleteEvent(false);
  EXPECT_FALSE(row("Grand/Won").IsActive()) << "That was the next spin's win.";
}

TEST_F(Meters, AWonJackpotLightsUpInItsOwnGameAlone) {
  Object& row = Show("casino_progressivejackpots/Eligibility_Row");
  const Object& light = *row.FindChild("Won");
  const auto enterGame = [&] {
    row.SetActive(false);
    row.FindInChildren<CasinoOdoRollupMeter>()->SetProgressiveIds("Dice", "a");
    row.SetActive(true);
  };
  enterGame();
  PushCasinoHit();
  enterGame();
  cabinet.WinRollupCompleteEvent(false);
  EXPECT_FALSE(light.IsActive()) << "The player had left before that win was counted.";

  PushCasinoHit();
  row.SetActive(false);
  cabinet.WinRollupCompleteEvent(true);
  row.SetActive(true);
  EXPECT_TRUE(light.IsActive()) << "The game only took the whole screen for a while.";
  enterGame();
  EXPECT_FALSE(light.IsActive()) << "Leaving had cut the count short.";
}

TEST_F(Meters, TheBetSelectorAddsThePremiumToAllButTheFirstBetAndTellsTheChoiceOnce) {
  auto& popup = *Show("casino_progressivejackpots/Popup_BetSelector").Find<ProgressiveBetSelectorPopup>();
  std::vector<int> chosen;
  popup.BetIndexSelectedEvent += {this, [&](int index) { chosen.push_back(index); }};
  TriggerProgressiveBetSelectorPopupEvent event(EventKind{});
  event.ReadFields(Received(R"({"bonusBetPremium": 1.15, "betStops": [{"index": 0, "totalWager": 9000},
      {"index": 2, "totalWager": 45000}, {"index": 4, "totalWager": 100000}]})"));
  popup.SetData(event);
  popup.Show();
  Advance(1);
  Object& choices = *popup.Owner().FindChild("Body/Choices");
  EXPECT_THAT(choices.FindChild("Choice0/Amount")->Find<Label>()->Text(), testing::EndsWith(" 9,000"));
  EXPECT_THAT(choices.FindChild("Choice2/Amount")->Find<Label>()->Text(), testing::EndsWith(" 115,000"));
  EXPECT_FALSE(choices.Child(3).IsActive());
  Picture().Save("jackpot-bets");
  Tap(choices.Child(2));
  EXPECT_THAT(chosen, testing::ElementsAre(4));
}

TEST_F(Meters, ThePowerUpCountsItsCoinsShowsItsPriceAndCanBeDismissed) {
  auto& overlay = *Show("casino_progressivejackpots/Overlay_PowerUp").Find<JackpotPurchaseOverlay>();
  const auto text = [&](const std::string& path) {
    return overlay.Owner().FindChild("Body/" + path)->Find<ITextSink>()->Text();
  };
  ProgressiveJackpotHitEvent event(EventKind{});
  event.OverlayCoinAmount = 1'800'000, event.OverlayVipPoints = 30;
  event.OverlayPurchasePrice = 2.5f, event.OverlayCurrency = "USD";
  overlay.SetData(event);
  overlay.Show();
  EXPECT_NE(text("Award/Amount/Figures"), "1,800,000");
  Advance(3);
  EXPECT_EQ(text("Award/Amount/Figures"), "1,800,000");
  EXPECT_THAT(text("Message"), testing::ContainsRegex("1,800,000.* 30 VIP"));
  EXPECT_EQ(text("CTA/Price/Dollars") + text("CTA/Price/Cents"), "$2.50");
  Picture().Save("jackpot-power-up");
  Tap(*overlay.Owner().FindChild("Body/Dismiss"));
  EXPECT_TRUE(overlay.HiddenOrHiding());
}

}  // namespace
}  // namespace Pelzo
