#include "cabinet/window/CabinetFrame.h"

namespace Pelzo {

PELZO_REGISTER(CabinetFrame);

void CabinetFrame::CabinetColor::Describe(Description<CabinetColor>& d) {
  d.Field("GameId", &CabinetColor::GameId).Field("Color", &CabinetColor::Color);
}

void CabinetFrame::Describe(Description<CabinetFrame>& d) {
  d.Field("leftTrim", &CabinetFrame::leftTrim, Required)
      .Field("rightTrim", &CabinetFrame::rightTrim, Required)
      .Field("colors", &CabinetFrame::colors);
}

void CabinetFrame::SetCabinetColor(const std::string& gameId) {
  const auto listed = std::ranges::find(colors.rbegin(), colors.rend(), gameId, &CabinetColor::GameId);
  leftTrim->color = rightTrim->color = listed == colors.rend() ? Color::FromBytes(193, 193, 193) : listed->Color;
}

}  // namespace Pelzo
