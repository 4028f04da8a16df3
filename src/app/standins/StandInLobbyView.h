#pragma once

#include "model/CasinoModel.h"
#include "runtime/content/Template.h"
#include "runtime/text/Label.h"
#include "toolkit/buttons/AnalyticButton.h"
#include "toolkit/panels/AnimatedComponent.h"
#include "toolkit/widgets/CoinBalance.h"
#include "toolkit/widgets/ProgressBar.h"

namespace Pelzo::Casino {

/// Shows what the casino model knows: the player, the server's clock, the store's first offer and the latest events.
class StandInLobbyView : public AnimatedComponent {
 public:
  static void Describe(Description<StandInLobbyView>& d);

  /// With the product's id and its id in the platform's store.
  Event<const std::string&, const std::string&> BuyEvent;

  void ShowPlayer(const CasinoModel& model);
  /// It counts up over so many seconds.
  void ShowBalance(std::int64_t coins, float duration);
  /// Puts the event at the top of the list, from which the oldest drop out.
  void List(const IEventData& event);

 protected:
  void StartStep() override;
  void FrameStep() override;

 private:
  void ShowOffer();

  Ref<Label> playerName;
  Ref<Label> standing;
  Ref<ProgressBar> levelProgress;
  Ref<CoinBalance> balance;
  Ref<Label> serverClock;
  Ref<Label> offerCoins;
  Ref<Label> offerPrice;
  Ref<AnalyticButton> buyButton;
  Ref<Object> eventList;
  Template<Object> eventRow;
  Ref<Object> noEvents;
  int mostRows = 5;

  INetworkData offer;
  std::optional<std::int64_t> shownCoins;
};

}  // namespace Pelzo::Casino
