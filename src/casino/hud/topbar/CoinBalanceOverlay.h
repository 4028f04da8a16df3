#pragma once

#include <cstdint>

#include "toolkit/panels/ReversableAnimatedComponent.h"
#include "toolkit/widgets/CoinBalance.h"

namespace Pelzo::Casino {

/// A second balance that rises over the popups' backdrop while it counts, so that the player sees their coins arrive.
class CoinBalanceOverlay : public ReversableAnimatedComponent {
 public:
  static void Describe(Description<CoinBalanceOverlay>& d);

  float TallyDuration = 2;

  /// Without `showOverlay` it takes the balance at once and in silence, and goes if it was up. The balance that it was
  /// given last is ignored.
  void SetBalance(std::int64_t balance, bool animate, bool playSounds, bool showOverlay);
  /// Its next count begins where that of the bar beneath it is. Once up, it keeps in step with the bar by itself.
  void StartFrom(std::int64_t shown);

 protected:
  void WakeStep() override;

 private:
  Ref<CoinBalance> coinBalance;
  std::int64_t currentBalance = 0;
};

}  // namespace Pelzo::Casino
