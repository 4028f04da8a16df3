#include "casino/lobby/Lobby.h"
#include "casino/lobby/LobbyView.h"
#include "casino/vip/VipRewards.h"
#include "casino/vip/VipStatusUpgrade.h"

namespace Pelzo::Casino {

/// Gives the lobby the VIP popup, and that of a new tier. The coins that both offer are the deal's or the store's.
class VipFeature : public Component, public ILobbyFeature {
 public:
  void Join(Lobby& joined) override {
    lobby = joined;
    rewards = lobby->Views.Create<VipRewards>(LobbyView::VipRewards, "casino_vippopups/Popup_VipRewards");
    upgrade = lobby->Views.Create<VipStatusUpgrade>(LobbyView::VipStatusUpgrade, "casino_vippopups/Popup_VipLevelUp");
    rewards->OnCoinOffer += {this, [this](bool hasDeal) { OfferCoins(LobbyView::VipRewards, hasDeal); }};
    upgrade->CTAClickEvent += {this, [this] { OfferCoins(LobbyView::VipStatusUpgrade, upgrade->HasDeal()); }};
    lobby->Logins.LoggedInEvent += {this, &VipFeature::FollowModel};
    lobby->Model.PlayerChangedEvent += {this, &VipFeature::FollowModel};
  }

 private:
  void OfferCoins(LobbyView view, bool hasDeal) { lobby->Actions.OfferCoinsInPlaceOf(view, hasDeal); }

  /// The model has no VIP standing until the server tells of one.
  void FollowModel() {
    rewards->SetVipRewardsData(lobby->Model.VipRewards());
    upgrade->SetVipRewardsData(lobby->Model.VipRewards());
  }

  Ref<Lobby> lobby;
  Ref<VipRewards> rewards;
  Ref<VipStatusUpgrade> upgrade;
};

PELZO_REGISTER(VipFeature);

}  // namespace Pelzo::Casino
