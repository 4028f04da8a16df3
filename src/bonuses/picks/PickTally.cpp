#include "bonuses/picks/cycles/PickListeners.h"
#include "bonuses/picks/requested/PickBonusDataForwarder.h"
#include "bonuses/shared/Labels.h"
#include "engine/flow/contract/FlowStep.h"

namespace Pelzo::Games {

/// Writes the picks that remain at once, and the coins so far when it is performed, so that it gives no reveal away.
/// It hears of them from its forwarder, or from a `PickDataSender` that lists it.
class PickTally : public InstantStep, public IPicksRemainingListener, public ITotalPickWinDataListener {
 public:
  static void Describe(Description<PickTally>& d) {
    d.Field("pickDataForwarder", &PickTally::pickDataForwarder)
        .Field("picksRemaining", &PickTally::picksRemaining)
        .Field("totalWin", &PickTally::totalWin);
  }

  void UpdatePicksRemaining(int picks) override { Write(picksRemaining, std::to_string(std::max(picks, 0))); }
  void UpdateTotalPickWin(std::int64_t win) override { total = win; }

 private:
  void WakeStep() override {
    if (pickDataForwarder) pickDataForwarder->OnPickBonusDataReceived += {this, &PickTally::Update};
  }

  void Update(const PickBonusData& data) {
    UpdatePicksRemaining(data.PicksRemaining);
    UpdateTotalPickWin(data.TotalBonusWin);
  }

  void Act() override { WriteCoins(totalWin, total); }
  void Interrupt() override { Act(); }

  Ref<PickBonusDataForwarder> pickDataForwarder;
  Labels picksRemaining;
  Labels totalWin;

  std::int64_t total = 0;
};

PELZO_REGISTER(PickTally);

}  // namespace Pelzo::Games
