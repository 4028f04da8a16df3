#include "casino/lobby/Lobby.h"
#include "casino/lobby/LobbyView.h"
#include "casino/social/gifting/GiftingPopup.h"
#include "host/network/messages/LobbyRequests.h"
#include "model/events/ClientEvents.h"
#include "runtime/base/Relay.h"

namespace Pelzo::Casino {

struct GiftingFeature : Component, ILobbyFeature {
  void Join(Lobby& lobby) override {
    using Ids = const GiftingPopup::Ids&;
    auto& popup = lobby.Views.Create<GiftingPopup>(LobbyView::Gifting, "casino_elements_1/Popup_Gifting");
    lobby.Views.ServerErrorEvent += {&popup, &GiftingPopup::HandleServerError};
    lobby.Logins.FacebookPermissionsEvent += {&popup, &GiftingPopup::UpdateFacebookPermissions};
    lobby.Logins.FacebookLoggedOutEvent += {&popup, &GiftingPopup::HandleFacebookLoggedOut};

    popup.CollectGiftsEvent += {&lobby, [&lobby](Ids ids) { lobby.Send(CollectGiftRequest(ids)); }};
    popup.SendHelpEvent += {&lobby, [&lobby](Ids ids, bool sendHelp) { lobby.Send(SendHelpRequest(ids, !sendHelp)); }};
    popup.EmailInviteEvent += Relay(&lobby, lobby.Host.SendEmailInvitesEvent);
    popup.SmsInviteEvent += Relay(&lobby, lobby.Host.SendSmsInvitesEvent);
    popup.FacebookConnectEvent += {&lobby, [&lobby] { lobby.Logins.ExecuteFacebookLogin(); }};
    popup.UpdatePermissionsEvent += {&lobby, [&lobby] { lobby.Logins.ExecuteFacebookLogin(true); }};
    popup.GetCoinsEvent +=
        {&lobby, [&lobby] { lobby.Actions.QueueInPlaceOf(LobbyView::Gifting, TriggerCoinStoreEvent()); }};
  }
};

PELZO_REGISTER(GiftingFeature);

}  // namespace Pelzo::Casino
