#include "casino/hud/topbar/CoinFlight.h"

#include "runtime/core/Object.h"
#include "runtime/core/Tween.h"

namespace Pelzo::Casino {

PELZO_REGISTER(CoinFlight);

void CoinFlight::Describe(Description<CoinFlight>& d) {
  d.Field("coins", &CoinFlight::coins, Required)
      .Field("duration", &CoinFlight::duration)
      .Field("interval", &CoinFlight::interval);
}

void CoinFlight::Fly(Vec2 screenPoint) {
  const Vec2 start = GetTransform().ToLocal(Vec3(screenPoint, 0));
  const float whole = duration + interval * static_cast<float>(coins.size());
  Run(flight, Tween(whole, [=, this](float t) {
        for (std::size_t i = 0; i < coins.size(); ++i) {
          Pose(i, (t * whole - interval * static_cast<float>(i)) / duration, start);
        }
      }));
}

void CoinFlight::End() {
  flight.Stop();
  SetActive(coins, false);
}

void CoinFlight::DisableStep() { End(); }

// The coins fan out upwards before they hurry to their goal.
void CoinFlight::Pose(std::size_t coin, float share, Vec2 start) const {
  coins[coin]->SetActive(share > 0 && share < 1);
  const float way = share * Lerp(0.4f, 1.f, share);
  const Vec2 bend = start + Vec2(70 * (static_cast<float>(coin % 5) - 2), 150);
  coins[coin]->GetTransform().position = Vec3(Lerp(Lerp(start, bend, way), Lerp(bend, Vec2(0), way), way), 0);
}

}  // namespace Pelzo::Casino
