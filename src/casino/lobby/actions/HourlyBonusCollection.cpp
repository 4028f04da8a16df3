#include "casino/lobby/actions/HourlyBonusCollection.h"

#include "casino/lobby/Lobby.h"
#include "casino/lobby/LobbyView.h"
#include "host/network/messages/LobbyRequests.h"

namespace Pelzo::Casino {

HourlyBonusCollection::HourlyBonusCollection(Lobby& lobby) : lobby(lobby) {
  lobby.Model.PlayerChangedEvent += {this, &HourlyBonusCollection::PlayerChangedHandler};
  lobby.Link.LostEvent += {this, &HourlyBonusCollection::GiveUp};
}

void HourlyBonusCollection::Collect() {
  if (lobby.Locks.Holds(Lock::HourlyBonus)) return;
  lobby.Locks.Take({Lock::HourlyBonus});
  lobby.Send(HourlyBonusCollectRequest());
}

void HourlyBonusCollection::CollectedHandler() {
  lobby.Balance.Show({.coinsFly = true});
  lobby.Hints.Complete(Hint::HourlyBonus);
  lobby.Runner.Run(offer, OfferBooster());
}

void HourlyBonusCollection::GiveUp() { lobby.Locks.Release({Lock::HourlyBonus}); }

void HourlyBonusCollection::PlayerChangedHandler() {
  offer.Stop();
  SupressBoosterPopup = true;
  GiveUp();
}

Routine HourlyBonusCollection::OfferBooster() {
  const bool isSpared = std::exchange(SupressBoosterPopup, false) && lobby.Hints.IsFirstSession();
  co_await Seconds(BalanceTally::DefaultRollupDuration);
  // The player may have opened a popup meanwhile, or started a round, whose bonus the offer must not break into.
  if (!isSpared) co_await Until([&] { return lobby.Locks.Allows(Control::SideWidgets); });

  const IVisualComponent* booster = lobby.Views.Find(LobbyView::BoosterCoins);
  if (!isSpared && booster && booster->CanBeRendered()) lobby.Popups.Show(LobbyView::BoosterCoins);
  lobby.Locks.Release({Lock::HourlyBonus});
}

}  // namespace Pelzo::Casino
