#include "model/CasinoModel.h"
#include "runtime/core/UiRect.h"
#include "runtime/pointer/Collider.h"
#include "tests/support/Picture.h"
#include "tests/toolkit/popups/PopupStage.h"
#include "toolkit/popups/PopupCTACoinAwardComponent.h"
#include "toolkit/popups/PopupCTACountdownComponent.h"
#include "toolkit/popups/UserPromptDialog.h"
#include "toolkit/widgets/ScreenDim.h"

namespace Pelzo {
namespace {

using Casino::CasinoModel;
using testing::ElementsAre;

class PopupTest : public PopupStage {
 protected:
  PopupCTAComponent& MakePopup() {
    auto& popup = Place<PopupCTAComponent>("Popup_CTA", &canvas);
    Note(popup.CloseClickEvent, "Close");
    Note(popup.CTADownEvent, "Down");
    Note(popup.CTAClickEvent, "CTA");
    NoteStates(popup);
    return popup;
  }

  /// What the server was told of each closing.
  std::vector<std::string> ExitConditions() const {
    std::vector<std::string> told;
    for (const INetworkData& request : server.sent) {
      if (auto text = request.Try<std::string>("params.event_params.exit_condition")) told.push_back(*text);
    }
    return told;
  }

  /// Clicks at a moment at which no finger could reach the button.
  static void ClickCloseUnseen(PopupComponent& popup) {
    dynamic_cast<AnalyticButton&>(*popup.CloseButton).OnInputClick();
  }

  static std::string Shown(const PopupCTACoinAwardComponent& popup) {
    return popup.CoinBalance->Owner().FindInChildren<ITextSink>()->Text();
  }
};

TEST_F(PopupTest, TheCloseButtonAnswersOnlyWhileThePopupIsFullyShown) {
  auto& popup = MakePopup();
  popup.Show();
  Advance(0.3);
  Tap(*popup.CloseButton);
  EXPECT_EQ(TakeEvents(), "Showing ");

  Advance(Settled);
  Tap(*popup.CloseButton);
  Tap(*popup.CloseButton);
  Advance(Settled);
  EXPECT_EQ(TakeEvents(), "Shown Close Hiding Hidden ");
  EXPECT_THAT(ExitConditions(), ElementsAre("closed"));
}

TEST_F(PopupTest, TheCallToActionAnswersFromTheStartAndLeavesHidingToTheOwner) {
  auto& popup = MakePopup();
  popup.CTAButton->Disable();
  popup.Show();
  Advance(0.3);
  Tap(*popup.CTAButton);
  Advance(Settled);
  EXPECT_EQ(TakeEvents(), "Showing Down CTA Shown ");
  HideFully(popup);
  EXPECT_FALSE(popup.CTAButton->EnabledState() || popup.CloseButton->EnabledState());

  ShowFully(popup);
  HideFully(popup);
  EXPECT_THAT(ExitConditions(), ElementsAre("cta", "auto"));
}

TEST_F(PopupTest, APopupThatWasSwitchedOffWithoutHidingAnswersEachClickOnce) {
  auto& popup = MakePopup();
  ShowFully(popup);
  popup.Owner().SetActive(false);
  popup.Show();
  TakeEvents();
  ClickCloseUnseen(popup);
  Advance(Settled);

  canvas.SetActive(false);
  canvas.SetActive(true);
  Tap(*popup.CTAButton);
  Tap(*popup.CloseButton);
  EXPECT_EQ(TakeEvents(), "Shown Down CTA Close Hiding ");
}

TEST_F(PopupTest, APopupMayBeHiddenOrDestroyedFromItsOwnEvents) {
  auto& hidden = MakePopup();
  hidden.ComponentShownEvent += {&hidden, &PopupComponent::Hide};
  hidden.Show();
  ASSERT_TRUE(AdvanceUntil([&] { return hidden.VisualState() == ComponentState::Hiding; }));
  ClickCloseUnseen(hidden);
  Advance(Settled);
  EXPECT_EQ(TakeEvents(), "Showing Shown Hiding Hidden ");

  const Ref<PopupCTAComponent> destroyed = MakePopup();
  destroyed->CloseClickEvent += {&destroyed->Owner(), &Object::Destroy};
  ShowFully(*destroyed);
  Tap(*destroyed->CloseButton);
  EXPECT_FALSE(destroyed);
  EXPECT_EQ(TakeEvents(), "Showing Shown Close ");
}

TEST_F(PopupTest, AnAwardIsCountedUpAtEveryShowWhetherOrNotThePopupHadWoken) {
  for (const bool woken : {true, false}) {
    SCOPED_TRACE(woken);
    canvas.SetActive(woken);
    auto& popup = Place<PopupCTACoinAwardComponent>("Popup_CoinAward", &canvas);
    popup.WinAmount = 12'000'000'000;
    canvas.SetActive(true);
    popup.Show();
    Advance(1);
    EXPECT_THAT(Shown(popup), testing::StartsWith("6,"));
    EXPECT_TRUE(Sounds(popup.CoinBalance->TallyAudioLoop));
    Advance(1.1);
    EXPECT_EQ(Shown(popup), "12,000,000,000");

    popup.Show(false);
    EXPECT_THAT(Shown(popup), testing::StartsWith("100,000,"));
    popup.Owner().Destroy();
  }
}

TEST_F(PopupTest, AnAwardOfNothingOrWithoutAnimationStandsAtOnceInSilence) {
  auto& popup = Place<PopupCTACoinAwardComponent>("Popup_CoinAward", &canvas);
  for (const auto& [amount, animate, text] : {std::tuple(5000, false, "5,000"), std::tuple(0, true, "0")}) {
    popup.WinAmount = amount;
    popup.AnimateBalance = animate;
    popup.Show();
    EXPECT_EQ(Shown(popup), text);
    Step(5);
    EXPECT_FALSE(Sounds(popup.CoinBalance->TallyAudioLoop));
  }
}

TEST_F(PopupTest, ACountdownSetBeforeWakingRunsAndExpiresOnceForEachEnable) {
  canvas.SetActive(false);
  auto& popup = Place<PopupCTACountdownComponent>("Popup_Countdown", &canvas);
  Note(popup.CountdownExpiredEvent, "Expired");
  popup.SetExpirationTime(CasinoModel::ServerTime() + 3000);
  canvas.SetActive(true);
  ShowFully(popup);
  EXPECT_EQ(popup.CountdownClock->Owner().Find<ITextSink>()->Text(), "00:03");
  Advance(3);
  EXPECT_EQ(TakeEvents(), "Expired ");

  popup.SetExpirationTime(0);
  Step(2);
  EXPECT_EQ(TakeEvents(), "");
  HideFully(popup);
  popup.SetExpirationTime(0);
  ShowFully(popup);
  EXPECT_EQ(TakeEvents(), "Expired ");
}

TEST_F(PopupTest, ADialogTellsHowItWasClosed) {
  const struct {
    const char* dialog;
    const char* tapped;
    std::optional<bool> closeMethod;
  } cases[] = {{"Dialog_Prompt", "Body/Accept", true},
               {"Dialog_Prompt", "Body/Cancel", false},
               {"Dialog_Alert", "Body/Accept", true},
               {"Dialog_Prompt", nullptr, std::nullopt},
               {"Dialog_Message", nullptr, std::nullopt}};
  for (const auto& [name, tapped, closeMethod] : cases) {
    auto& dialog = Place<GenericDialog>(name, &canvas);
    ShowFully(dialog);
    if (tapped) {
      Tap(*dialog.Owner().FindChild(tapped));
    } else {
      dialog.Hide();
    }
    Advance(Settled);
    EXPECT_EQ(dialog.VisualState(), ComponentState::Hidden) << name;
    EXPECT_EQ(dialog.CloseMethod, closeMethod) << name;
  }
}

TEST_F(PopupTest, TheDimDarkensAndBlocksWhatLiesBehindItUntilItHasHidden) {
  auto& behind = MakePopup();
  auto& dim = Place<ScreenDim>("ScreenDim_Base", &canvas);
  auto& collider = dim.Owner().Add<BoxCollider>();
  ShowFully(behind);
  const Pixel bright = Picture().At(*behind.CloseButton);
  ShowFully(dim);
  TakeEvents();

  Tap(*behind.CTAButton);
  EXPECT_EQ(TakeEvents(), "");
  EXPECT_LT(Picture().At(*behind.CloseButton).r, bright.r / 2);
  EXPECT_EQ(collider.size, dim.Owner().GetRect()->Size());

  HideFully(dim);
  Tap(*behind.CTAButton);
  EXPECT_EQ(TakeEvents(), "Down CTA ");
}

}  // namespace
}  // namespace Pelzo
