/*
 * Plays a share popup against a simulated Facebook service and checks when its call to action is
 * reported, which link is shared and what frees a player from a share that hangs. The fixture
 * gives the popup its link before it is shown; a test then logs in if it needs sharing, shows the
 * popup and taps. Clicks arrive as "CTA " in the recorded events, which TakeEvents empties, so
 * each expectation covers just the time since the previous one.
 */
#include "host/services/ExternalServicesManager.h"
#include "host/services/desktop/DesktopServices.h"
#include "model/CasinoModel.h"
#include "model/events/ServerEventTable.h"
#include "tests/toolkit/popups/PopupStage.h"
#include "toolkit/popups/SharePopupCTACoinAwardComponent.h"

namespace Pelzo {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class SharePopupTest : public PopupStage {
 protected:
  static constexpr auto Link = "https://example.com/win";

  SharePopupTest() {
    Casino::CasinoModel::SetShareFlag(true);
    // A share succeeds two seconds after it starts, so the tests advance 2.1 seconds to see its
    // end.
    outside.social.share = {Outcome::Succeed, 2};
    Note(popup.CTAClickEvent, "CTA");
    popup.SetData(*Casino::CreateEventData("BigWinEvent", Received(fmt::format(R"({{"shareUrl": "{}"}})", Link))));
  }

  // Sharing is on offer only after this has run. The login must come after the service's start
  // delay, hence the extra 0.1 second, and two frames then let it take effect.
  void LogInToFacebook() {
    ExternalServicesManager::Instance().Init();
    Advance(ExternalServicesManager::FacebookStartDelay + 0.1);
    ExternalServicesManager::Instance().FacebookLogin(false, false);
    Step(2);
  }

  Casino::CasinoModel model;
  DesktopServices outside = ProvideDesktopServices();
  SharePopupCTAComponent& popup = Place<SharePopupCTACoinAwardComponent>("Popup_ShareCoinAward", &canvas);
};

TEST_F(SharePopupTest, WithoutSharingOrWithoutATickTheCallToActionCompletesAtOnce) {
  ShowFully(popup);
  EXPECT_FALSE(popup.ShareCheckbox->Owner().IsActive());
  Tap(*popup.CTAButton);
  EXPECT_EQ(TakeEvents(), "CTA ");

  HideFully(popup);
  LogInToFacebook();
  ShowFully(popup);
  // The box appears already ticked after a login, so this tap unticks it.
  Tap(*popup.ShareCheckbox);
  Tap(*popup.CTAButton);
  EXPECT_EQ(TakeEvents(), "CTA ");
  EXPECT_THAT(outside.social.sharedLinks, IsEmpty());
}

TEST_F(SharePopupTest, AnImpatientPlayerSharesOnceAndCompletesOnceWhenTheSharingIsOver) {
  LogInToFacebook();
  ShowFully(popup);
  Tap(*popup.CTAButton);
  // The second tap falls within the running share: it neither starts another one nor completes the
  // popup.
  Tap(*popup.CTAButton);
  EXPECT_EQ(TakeEvents(), "");

  Advance(2.1);
  EXPECT_EQ(TakeEvents(), "CTA ");
  EXPECT_THAT(outside.social.sharedLinks, ElementsAre(Link));
  EXPECT_EQ(popup.GetCloseAnalytic()->ExitCondition, AnalyticsManager::UIExitCondition::CTA);

  // A later share through the same proxy must not reach the popup again, or a second "CTA " would
  // follow.
  ExternalServicesManager::Instance().GetShareProxy().ShareContent("https://example.com/another");
  Advance(2.1);
  EXPECT_EQ(TakeEvents(), "");
}

TEST_F(SharePopupTest, UntickingTheBoxIsAWayOutOfASharingThatDoesNotEnd) {
  LogInToFacebook();
  ShowFully(popup);
  Tap(*popup.CTAButton);
  Tap(*popup.ShareCheckbox);
  Tap(*popup.CTAButton);
  EXPECT_EQ(TakeEvents(), "CTA ");
  // The abandoned share would have ended by now; its late answer must not add a second click.
  Advance(2.1);
  EXPECT_EQ(TakeEvents(), "");
}

TEST_F(SharePopupTest, ClickingOnceMoreIsAWayOutOfASharingThatDoesNotEnd) {
  outside.social.share = {Outcome::NeverAnswer};
  LogInToFacebook();
  ShowFully(popup);
  Tap(*popup.CTAButton);
  // A repeated tap is ignored right after the first, but six seconds later it completes the popup
  // without an answer.
  Advance(6);
  Tap(*popup.CTAButton);
  EXPECT_EQ(TakeEvents(), "CTA ");
  EXPECT_THAT(outside.social.sharedLinks, ElementsAre(Link));
}

TEST_F(SharePopupTest, APopupThatWouldCloseByItselfWaitsForItsSharing) {
  outside.social.share = {Outcome::Succeed, 60};
  popup.AutoClose = true;
  LogInToFacebook();
  ShowFully(popup);
  Tap(*popup.CTAButton);
  Advance(60.1);
  EXPECT_EQ(TakeEvents(), "CTA ");
}

TEST_F(SharePopupTest, APopupThatIsDestroyedWhileItSharesIsNotCalled) {
  LogInToFacebook();
  ShowFully(popup);
  Tap(*popup.CTAButton);
  popup.Owner().Destroy();
  Advance(2.1);
  EXPECT_THAT(outside.social.sharedLinks, ElementsAre(Link));
  EXPECT_EQ(TakeEvents(), "");
}

TEST_F(SharePopupTest, WithoutALinkItStaysOpenUntilTheBoxIsUnticked) {
  EXPECT_ANY_THROW(popup.SetData(*Casino::CreateEventData("TriggerRateUsPopup", Received("{}"))));

  // Data without a link is accepted here; the error comes only when the player tries to share.
  popup.SetData(*Casino::CreateEventData("BigWinEvent", Received("{}")));
  LogInToFacebook();
  ShowFully(popup);
  Tap(*popup.CTAButton);
  EXPECT_TRUE(TookError("Unable to find share url for Popup_ShareCoinAward"));
  EXPECT_EQ(TakeEvents(), "");
  EXPECT_FALSE(popup.GetCloseAnalytic()->ExitConditionSet());
  Tap(*popup.ShareCheckbox);
  Tap(*popup.CTAButton);
  EXPECT_EQ(TakeEvents(), "CTA ");
}

}  // namespace
}  // namespace Pelzo
