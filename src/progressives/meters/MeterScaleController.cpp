#include "progressives/meters/MeterScaleController.h"

namespace Pelzo {

PELZO_REGISTER(MeterScaleController);
PELZO_REGISTER(UvMeterScaleController);

void MeterScaleController::Describe(Description<MeterScaleController>& d) {
  d.Field("rollupMeters", &MeterScaleController::rollupMeters);
}

void MeterScaleController::WakeStep() {
  for (const OdoMeters& group : rollupMeters) {
    for (const auto& meter : group.meters) meter->ScalingAdjusted += {this, &MeterScaleController::AdjustGroups};
  }
  AdjustGroups();
}

void MeterScaleController::AdjustGroups() {
  for (const OdoMeters& group : rollupMeters) {
    float scale = 1;
    for (const auto& meter : group.meters) scale = std::min(scale, meter->FittingScale());
    for (const auto& meter : group.meters) meter->AdjustGroupScaling(scale);
  }
}

}  // namespace Pelzo
