#pragma once

#include "progressives/meters/OdometerMeter.h"

namespace Pelzo {

/// Gives the odometers of each group digits of one size: the largest that fits them all.
class MeterScaleController : public Component {
 public:
  struct OdoMeters {
    static void Describe(Description<OdoMeters>& d) { d.Field("meters", &OdoMeters::meters); }

    std::vector<Ref<OdometerMeter>> meters;
  };

  static void Describe(Description<MeterScaleController>& d);

 protected:
  void WakeStep() override;

 private:
  void AdjustGroups();

  std::vector<OdoMeters> rollupMeters;
};

class UvMeterScaleController : public MeterScaleController {};

}  // namespace Pelzo
