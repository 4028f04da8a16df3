#include "casino/lobby/Lobby.h"
#include "casino/lobby/LobbyView.h"
#include "casino/settings/PushNotificationsEnable.h"
#include "casino/settings/Rating.h"
#include "casino/settings/SettingsPopup.h"
#include "model/events/ClientEvents.h"
#include "runtime/base/Relay.h"

namespace Pelzo::Casino {

/// Gives the lobby what the settings menu leads to: the settings popup, the rating and the help with notifications.
class SettingsFeature : public Component, public ILobbyFeature {
 public:
  void Join(Lobby& joined) override {
    lobby = joined;
    auto& settings = lobby->Views.Create<SettingsPopup>(LobbyView::Settings, "casino_mobile/Popup_Settings");
    WireAccount(settings);
    WireFriends(settings);
    settings.ContactUsEvent += Relay(this, lobby->Host.SendFeedbackEvent);
    settings.EnablePushNotificaitonsEvent +=
        {this, [this] { lobby->Actions.QueueInPlaceOf(LobbyView::Settings, TriggerPushNotificationPopupEvent()); }};

    auto& rating = lobby->Views.Create<Rating>(LobbyView::Rating, "casino_mobile/Popup_RateUs");
    rating.SubmitRatingEvent += Relay(this, lobby->Host.RateAppEvent);
    rating.SendFeedbackEvent += Relay(this, lobby->Host.SendFeedbackEvent);

    lobby->Views.Create<PushNotificationsEnable>(LobbyView::PushNotificationsEnable, "casino_mobile/Popup_PushEnable");
  }

 private:
  void WireAccount(SettingsPopup& settings) {
    const auto open = [this](AccountScreen screen) -> Callback<> {
      return {this, [this, screen] { lobby->Logins.OpenAccountScreen(screen); }};
    };
    settings.AddEmailEvent += open(AccountScreen::AddEmail);
    settings.UpdateEmailEvent += open(AccountScreen::UpdateEmail);
    settings.UpdatePasswordEvent += open(AccountScreen::UpdatePassword);
    settings.VerifyEmailEvent += open(AccountScreen::VerifyEmail);
    settings.SwitchAccountsEvent += open(AccountScreen::SwitchAccounts);
    settings.FacebookConnectEvent += {this, &SettingsFeature::ConnectHandler};
    settings.FacebookLogoutEvent += {&lobby->Logins, &LobbyLogins::FacebookLogout};
    lobby->Logins.FacebookLoggedOutEvent += {&settings, &SettingsPopup::HandleFacebookLoggedOut};
  }

  void WireFriends(SettingsPopup& settings) {
    settings.InviteFriendsEmailEvent += Relay(this, lobby->Host.SendEmailInvitesEvent);
    settings.InviteFriendsSmsEvent += Relay(this, lobby->Host.SendSmsInvitesEvent);
    settings.InviteFriendsFacebookEvent += {this, &SettingsFeature::InviteHandler};
    settings.ShareGameEvent += {&lobby->Actions, &LobbyActions::ShareGame};
  }

  void ConnectHandler() {
    lobby->Views.Hide(LobbyView::Settings);
    lobby->Logins.ExecuteFacebookLogin();
  }

  void InviteHandler() {
    lobby->Actions.QueueGifting(GiftingTab::InviteFriends);
    lobby->Views.Hide(LobbyView::Settings);
  }

  Ref<Lobby> lobby;
};

PELZO_REGISTER(SettingsFeature);

}  // namespace Pelzo::Casino
