#include <boost/describe/enum_to_string.hpp>

#include "runtime/text/Label.h"
#include "tests/casino/LobbyStage.h"
#include "tests/support/Picture.h"
#include "toolkit/buttons/AnalyticButton.h"

namespace Pelzo::Casino {
namespace {

using testing::ElementsAre;

class Dialogs : public LobbyStage {
 protected:
  using enum DialogType;

  Dialogs() {
    dialogs.DialogHidingEvent += {this, [this](DialogType type) { heard.push_back("hiding " + NameOf(type)); }};
    dialogs.DialogHiddenEvent +=
        {this, [this](DialogType type, std::optional<bool> answer) {
           heard.push_back("hidden " + NameOf(type) + (!answer ? "" : *answer ? " yes" : " no"));
         }};
  }

  static std::string NameOf(DialogType type) { return boost::describe::enum_to_string(type, ""); }
  bool IsDimmed() const { return Part("Dialogs/ScreenDim").Find<ScreenDim>()->ShownOrShowing(); }

  DialogController& dialogs = *host.dialogController;
  Texts heard;
};

TEST_F(Dialogs, EachOfTheFifteenHasWordsOfItsOwn) {
  std::set<std::string> titles;
  for (int i = 1; i <= 15; ++i) {
    const auto type = static_cast<DialogType>(i);
    auto& dialog = dialogs.GetDialogTemplateReference(type).Instantiate(&Part("Dialogs"));
    dialog.Show(false);
    Settle();
    titles.insert(dialog.Owner().FindChild("Body/Title")->Find<Label>()->Text());
    Picture().Save("dialog-" + NameOf(type));
    dialog.Owner().Destroy();
  }
  EXPECT_EQ(titles.size(), 15u);
}

TEST_F(Dialogs, TheNewestRequestTakesThePlaceOfTheOneThatWaitsAndTheDimStays) {
  dialogs.ShowDialog(LoggingIn);
  Settle();
  dialogs.ShowDialog(ErrorGeneric);
  dialogs.ShowDialog(PromoLinkExpired, true);
  dialogs.HideDialog(PromoLinkExpired);
  EXPECT_EQ(dialogs.CurrentDialog(), None);
  EXPECT_TRUE(dialogs.DialogShown() && IsDimmed());
  Settle();
  EXPECT_TRUE(dialogs.IsDialogOfTypeShown(PromoLinkExpired));

  Advance(3);
  EXPECT_THAT(
      heard, ElementsAre("hiding LoggingIn", "hidden LoggingIn", "hiding PromoLinkExpired", "hidden PromoLinkExpired"));
  EXPECT_FALSE(dialogs.DialogShown() || IsDimmed());
  EXPECT_EQ(Part("Dialogs").ChildCount(), 1u);
}

TEST_F(Dialogs, OneThatIsAskedForWhileItHidesComesBackAndForgetsItsAnswer) {
  dialogs.ShowDialog(GiftCardPrompt);
  dialogs.ShowDialog(GiftCardPrompt);
  Settle();
  Tap(Part("Dialogs/Dialog_Message_GiftCard/Body/Accept"));
  dialogs.ShowDialog(GiftCardPrompt);
  Settle();
  EXPECT_TRUE(dialogs.IsDialogOfTypeShown(GiftCardPrompt) && IsDimmed());
  dialogs.HideDialog(GiftCardPrompt);
  Settle();
  EXPECT_THAT(heard, ElementsAre("hiding GiftCardPrompt", "hidden GiftCardPrompt"));
  EXPECT_FALSE(IsDimmed());
}

TEST_F(Dialogs, ATypeWithoutATemplateIsLoggedAndLocksNothing) {
  LogIn();
  lobby.Dialogs.Show(None);
  EXPECT_TRUE(TookError("No asset found for dialog of type: None"));
  EXPECT_TRUE(lobby.Locks.Allows(Control::TopHud));
}

TEST_F(Dialogs, TheSpinnerKeepsTapsFromTheScreenUntilOneHide) {
  int taps = 0;
  Place<AnalyticButton>("Button_Green", &Part("Casino")).ClickEvent += [&] { ++taps; };
  LoadingSpinnerController& spinner = *host.loadingSpinnerController;
  spinner.Hide();
  Tap({640, 360});
  spinner.Show();
  spinner.Show();
  Settle();
  Tap({640, 360});
  EXPECT_EQ(taps, 1);
  spinner.Hide();
  Settle();
  Tap({640, 360});
  EXPECT_EQ(taps, 2);
}

}  // namespace
}  // namespace Pelzo::Casino
