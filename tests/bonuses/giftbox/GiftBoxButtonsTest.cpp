#include "bonuses/giftbox/GiftBoxButtonController.h"
#include "tests/cabinet/CabinetStage.h"

namespace Pelzo::Games {
namespace {

using enum GiftBoxButtonController::ButtonType;

/// The real dash, whose Spin first skips a scramble and then takes the offer.
class GiftBoxButtons : public CabinetStage {
 protected:
  void SetUp() override {
    CabinetStage::SetUp();
    Author(R"(Bonus:
  components:
    - GiftBoxButtonController:
        { fastForwardButtonController: Skip, takeOfferButtonController: Take, tryAgainButtonController: Again }
  children:
    $b: { repeat: [Skip, Take, Again], components: [TexturedDashButtonController: { controlType: Spin }] }
    Again: { set: { controlType: MaxBet } })");
    buttons = Place<GiftBoxButtonController>("Bonus");
    buttons->PressedEvent(TakeOffer) += {this, [this] { ++taken; }};
    buttons->TakeControl();
  }

  /// Taps Spin in the given rhythm, and says how many of the taps it has heard.
  int TapSpin(int times, float rhythm) {
    const int before = taken;
    for (int tap = 0; tap < times; ++tap) {
      Tap("Spin");
      Advance(rhythm);
    }
    return taken - before;
  }

  Ref<GiftBoxButtonController> buttons;
  int taken = 0;
};

TEST_F(GiftBoxButtons, WhoKeepsTappingSkipTakesNoOfferBeforeItCouldBeSeen) {
  buttons->Enable(FastForward, true);
  Tap("Spin");
  buttons->EnableChoices(true);
  EXPECT_EQ(TapSpin(3, 0.2), 0);
  Advance(0.2);
  EXPECT_EQ(TapSpin(1, 0), 1);

  buttons->EnableChoices(false);
  buttons->Enable(FastForward, true);
  EXPECT_EQ(TapSpin(3, 0.1), 3) << "The next scramble is skipped at any pace.";
  buttons->EnableChoices(true);
  buttons->Release();
  TakeEvents();
  Tap("Spin");
  EXPECT_EQ(TakeEvents(), Texts{"spin"}) << "The game has left its guard on the button.";
}

}  // namespace
}  // namespace Pelzo::Games
