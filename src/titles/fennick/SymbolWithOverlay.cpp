#include "titles/fennick/SymbolWithOverlay.h"

namespace Pelzo::Games {

PELZO_REGISTER(SymbolWithOverlay);
PELZO_REGISTER(NudgeSymbolWithOverlay);

void SymbolWithOverlayContainer::OverlayPosition::Describe(Description<OverlayPosition>& d) {
  d.Field("stopIndex", &OverlayPosition::stopIndex).Field("position", &OverlayPosition::position);
}

void SymbolWithOverlayContainer::Describe(Description<SymbolWithOverlayContainer>& d) {
  d.Field("overlayContainer", &SymbolWithOverlayContainer::overlayContainer, Required)
      .Field("defaultPosition", &SymbolWithOverlayContainer::defaultPosition)
      .Field("overlayPositions", &SymbolWithOverlayContainer::overlayPositions);
}

void SymbolWithOverlayContainer::PlaceOverlay(Object& overlay, int stopIndex) {
  overlay.SetParent(overlayContainer.Get());
  overlayContainer->SetActive(true);
  overlay.SetActive(true);
  const auto own = std::ranges::find(overlayPositions, stopIndex, &OverlayPosition::stopIndex);
  overlay.GetTransform().position = own == overlayPositions.end() ? defaultPosition : own->position;
}

void SymbolWithOverlayContainer::ReturnOverlay(Object& newContainer) {
  for (Object* overlay : overlayContainer->Children()) overlay->SetParent(&newContainer);
}

}  // namespace Pelzo::Games
