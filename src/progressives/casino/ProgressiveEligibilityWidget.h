#pragma once

#include <array>

#include "host/network/messages/IDataUpdate.h"
#include "progressives/casino/CasinoOdoRollupMeter.h"
#include "toolkit/widgets/CasinoWidget.h"

namespace Pelzo::Casino {

/// The side panel's list of the casino-wide jackpots that the running game plays for, by tier.
class ProgressiveEligibilityWidget : public CasinoWidget, public IDataUpdate {
 public:
  static void Describe(Description<ProgressiveEligibilityWidget>& d);

  void UpdateData(const INetworkData& message) override;

 protected:
  void LateStep() override;

 private:
  struct Tier {
    std::string_view name;
    const Ref<Object>& container;
    const Ref<CasinoOdoRollupMeter>& odometer;
  };

  std::array<Tier, 5> Tiers() const;
  void MapProgressiveLeveltoJackpot(const INetworkData& level, const std::string& gameId) const;

  Ref<Object> grandContainer, mightyContainer, majorContainer, minorContainer, miniContainer;
  Ref<CasinoOdoRollupMeter> grandOdometer, mightyOdometer, majorOdometer, minorOdometer, miniOdometer;
  /// They keep three or four meters laid out like five.
  Ref<Object> spaceFller01, spaceFller02;
  /// For the clips that show and hide the widget.
  float odometerAlpha = 1;
};

}  // namespace Pelzo::Casino
