#include "progressives/casino/ProgressiveEligibilityWidget.h"

#include "host/network/messages/ServerCommands.h"

namespace Pelzo::Casino {

PELZO_REGISTER(ProgressiveEligibilityWidget);

void ProgressiveEligibilityWidget::Describe(Description<ProgressiveEligibilityWidget>& d) {
  using Widget = ProgressiveEligibilityWidget;
  d.Base<CasinoWidget>()
      .Field("grandContainer", &Widget::grandContainer, Required)
      .Field("grandOdometer", &Widget::grandOdometer, Required)
      .Field("mightyContainer", &Widget::mightyContainer, Required)
      .Field("mightyOdometer", &Widget::mightyOdometer, Required)
      .Field("majorContainer", &Widget::majorContainer, Required)
      .Field("majorOdometer", &Widget::majorOdometer, Required)
      .Field("minorContainer", &Widget::minorContainer, Required)
      .Field("minorOdometer", &Widget::minorOdometer, Required)
      .Field("miniContainer", &Widget::miniContainer, Required)
      .Field("miniOdometer", &Widget::miniOdometer, Required)
      .Field("spaceFller01", &Widget::spaceFller01)
      .Field("spaceFller02", &Widget::spaceFller02)
      .Field("odometerAlpha", &Widget::odometerAlpha);
}

void ProgressiveEligibilityWidget::UpdateData(const INetworkData& message) {
  if (message.Command() != ServerCommands::GetMachineInfo || !message.Bool("data.casinoProgressiveActive")) return;
  for (const Tier& tier : Tiers()) tier.container->SetActive(false);
  const INetworkData levels = message.At("data.casinoProgressiveLevels");
  for (const INetworkData& level : levels) MapProgressiveLeveltoJackpot(level, message.Text("data.machineId"));
  SetActive(spaceFller01, levels.Size() == 3 || levels.Size() == 4);
  SetActive(spaceFller02, levels.Size() == 3);
}

void ProgressiveEligibilityWidget::LateStep() {
  for (const Tier& tier : Tiers()) tier.odometer->SetAlpha(odometerAlpha);
}

std::array<ProgressiveEligibilityWidget::Tier, 5> ProgressiveEligibilityWidget::Tiers() const {
  return {{{"Grand", grandContainer, grandOdometer},
           {"Mighty", mightyContainer, mightyOdometer},
           {"Major", majorContainer, majorOdometer},
           {"Minor", minorContainer, minorOdometer},
           {"Mini", miniContainer, miniOdometer}}};
}

void ProgressiveEligibilityWidget::MapProgressiveLeveltoJackpot(const INetworkData& level,
                                                                const std::string& gameId) const {
  for (const Tier& tier : Tiers()) {
    if (tier.name != level.Text()) continue;
    tier.odometer->SetProgressiveIds(gameId, level.Name());
    tier.container->SetActive(true);
  }
}

}  // namespace Pelzo::Casino
