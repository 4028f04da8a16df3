#include "casino/lobby/Lobby.h"
#include "casino/lobby/LobbyView.h"
#include "casino/social/accounts/AccountManagementController.h"
#include "casino/social/accounts/PrivacyPopup.h"
#include "host/network/messages/LobbyRequests.h"
#include "toolkit/popups/EventPopupHost.h"

namespace Pelzo::Casino {

struct AccountFeature : Component, ILobbyFeature {
  void Join(Lobby& lobby) override {
    auto& screens = lobby.Views.Create<AccountManagementController>(LobbyView::AccountManagement,
                                                                    "casino_mobile/AccountManagement");
    lobby.Views.ServerErrorEvent += {&screens, &AccountManagementController::HandleServerError};
    // A request that was under way when the link was lost will never be answered.
    lobby.Link.RestoredEvent += {&screens, &AccountManagementController::Unlock};

    const auto sendOn = [&lobby]<class... Texts>(Event<Texts...>& event, auto makeRequest) {
      event += {&lobby, [&lobby, makeRequest](Texts... texts) { lobby.Send(makeRequest(texts...)); }};
    };
    sendOn(screens.CheckEmailEvent, CheckEmailRequest);
    sendOn(screens.CreateEmailAccountEvent, AddEmailRequest);
    sendOn(screens.ForgotPasswordEvent, ForgotPasswordRequest);
    sendOn(screens.ResendVerificationEmailEvent, ResendVerificationEmailRequest);
    sendOn(screens.UpdateEmailEvent, UpdateEmailRequest);
    sendOn(screens.UpdatePasswordEvent, UpdatePasswordRequest);

    screens.EmailLoginEvent += {&lobby.Logins, &LobbyLogins::EmailLogin};
    screens.SwitchAccountCancelledEvent += {&lobby.Logins, &LobbyLogins::HandleUserLogin};
    screens.FacebookLoginEvent += {&screens, &AccountManagementController::Hide};
    screens.FacebookLoginEvent += {&lobby, [&lobby] { lobby.Logins.ExecuteFacebookLogin(); }};
  }
};

class PrivacyPopupHost : public EventPopupHost {
 public:
  PrivacyPopupHost() : EventPopupHost("privacy popup") {}

  Event<const std::string&> AcceptedEvent;

 private:
  void CTAClickHandler() override { AcceptedEvent(dynamic_cast<PrivacyPopup&>(*currentPopup).CallbackId()); }
};

struct PrivacyFeature : Component, ILobbyFeature {
  void Join(Lobby& lobby) override {
    auto& host = lobby.Views.Create<PrivacyPopupHost>(LobbyView::Privacy);
    host.AcceptedEvent += {&lobby, [&lobby](const std::string& id) { lobby.Send(PrivacyTermsAcceptedRequest(id)); }};
  }
};

PELZO_REGISTER(AccountFeature);
PELZO_REGISTER(PrivacyFeature);

}  // namespace Pelzo::Casino
