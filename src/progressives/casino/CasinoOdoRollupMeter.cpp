#include "progressives/casino/CasinoOdoRollupMeter.h"

#include "integration/ICabinetManager.h"
#include "integration/IProgressiveManager.h"

namespace Pelzo::Casino {

PELZO_REGISTER(CasinoOdoRollupMeter);

void CasinoOdoRollupMeter::Describe(Description<CasinoOdoRollupMeter>& d) {
  d.Base<UvOdoRollupMeter>()
      .Field("availabilityOverlay", &CasinoOdoRollupMeter::availabilityOverlay)
      .Field("scaleReference", &CasinoOdoRollupMeter::scaleReference, Required)
      .Field("hitLight", &CasinoOdoRollupMeter::hitLight)
      .Field("activeColor", &CasinoOdoRollupMeter::activeColor)
      .Field("disabledColor", &CasinoOdoRollupMeter::disabledColor);
}

void CasinoOdoRollupMeter::SetProgressiveIds(std::string gameId, std::string progressiveId) {
  gameName = std::move(gameId);
  progressiveName = std::move(progressiveId);
  // A game begins, and what fell in the one before must not light up in it.
  untilCounted.Clear();
  SetActive(hitLight, false);
}

void CasinoOdoRollupMeter::SetAvailability(bool available) {
  SetActive(availabilityOverlay, !available);
  Mesh().color = available ? activeColor : disabledColor;
}

void CasinoOdoRollupMeter::EnableStep() {
  UvOdoRollupMeter::EnableStep();
  whileEnabled.Add(scaleReference->SizeChangedEvent, {this, &CasinoOdoRollupMeter::FitIntoReference});
  whileEnabled.Add(Instance<IProgressiveManager>().ProgressiveHit, {this, &CasinoOdoRollupMeter::HitHandler});
  FitIntoReference();
}

void CasinoOdoRollupMeter::FitIntoReference() {
  const Vec2 room = scaleReference->Size() / MeterDimensions;
  GetTransform().scale = {Vec2(std::min(room.x, room.y)), 1};
}

void CasinoOdoRollupMeter::HitHandler(const IProgressiveHit& hit) {
  if (hit.TriggerType != ProgressiveTriggerType::CasinoTriggered || hit.Name != progressiveName) return;
  untilCounted.Add(Instance<ICabinetManager>().WinRollupCompleteEvent, {this, &CasinoOdoRollupMeter::LightUp});
}

void CasinoOdoRollupMeter::LightUp() {
  untilCounted.Clear();
  for (const bool on : {false, true}) SetActive(hitLight, on);
}

}  // namespace Pelzo::Casino
