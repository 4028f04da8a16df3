#include "progressives/casino/CasinoOdoRollupMeter.h"

namespace Pelzo::Casino {

PELZO_REGISTER(CasinoOdoRollupMeter);

void CasinoOdoRollupMeter::Describe(Description<CasinoOdoRollupMeter>& d) {
  d.Base<UvOdoRollupMeter>()
      .Field("availabilityOverlay", &CasinoOdoRollupMeter::availabilityOverlay)
      .Field("scaleReference", &CasinoOdoRollupMeter::scaleReference, Required)
      .Field("activeColor", &CasinoOdoRollupMeter::activeColor)
      .Field("disabledColor", &CasinoOdoRollupMeter::disabledColor);
}

void CasinoOdoRollupMeter::SetProgressiveIds(std::string gameId, std::string progressiveId) {
  gameName = std::move(gameId);
  progressiveName = std::move(progressiveId);
}

void CasinoOdoRollupMeter::SetAvailability(bool available) {
  SetActive(availabilityOverlay, !available);
  Mesh().color = available ? activeColor : disabledColor;
}

void CasinoOdoRollupMeter::EnableStep() {
  UvOdoRollupMeter::EnableStep();
  whileEnabled.Add(scaleReference->SizeChangedEvent, {this, &CasinoOdoRollupMeter::FitIntoReference});
  FitIntoReference();
}

void CasinoOdoRollupMeter::FitIntoReference() {
  const Vec2 room = scaleReference->Size() / MeterDimensions;
  GetTransform().scale = {Vec2(std::min(room.x, room.y)), 1};
}

}  // namespace Pelzo::Casino
