#pragma once

#include "bonuses/nudge/NudgeSymbol.h"

namespace Pelzo::Games {

/// A symbol that can carry jackpot badges, so that they move with it.
class ISymbolWithOverlay {
 public:
  virtual ~ISymbolWithOverlay() = default;

  /// Makes the badge its child. The row is the one in which the symbol will come to rest.
  virtual void PlaceOverlay(Object& overlay, int stopIndex) = 0;
  virtual void ReturnOverlay(Object& newContainer) = 0;
};

/// Where badges sit on such a symbol, as a field of whatever class the symbol has.
class SymbolWithOverlayContainer : public ISymbolWithOverlay {
 public:
  struct OverlayPosition {
    static void Describe(Description<OverlayPosition>& d);

    int stopIndex = 0;
    Vec3 position{0, 0, -1};
  };

  static void Describe(Description<SymbolWithOverlayContainer>& d);

  void PlaceOverlay(Object& overlay, int stopIndex) override;
  void ReturnOverlay(Object& newContainer) override;

 private:
  Ref<Object> overlayContainer;
  Vec3 defaultPosition{0, 0, -1};
  std::vector<OverlayPosition> overlayPositions;
};

/// Any class of symbol, made a carrier.
template <class Base>
class CarryingOverlays : public Base, public ISymbolWithOverlay {
 public:
  static void Describe(Description<CarryingOverlays>& d) {
    d.template Base<Base>().Field("symbolWithOverlay", &CarryingOverlays::symbolWithOverlay);
  }

  void PlaceOverlay(Object& overlay, int stopIndex) override { symbolWithOverlay.PlaceOverlay(overlay, stopIndex); }
  void ReturnOverlay(Object& newContainer) override { symbolWithOverlay.ReturnOverlay(newContainer); }

 private:
  SymbolWithOverlayContainer symbolWithOverlay;
};

class SymbolWithOverlay : public CarryingOverlays<Symbol> {};
class NudgeSymbolWithOverlay : public CarryingOverlays<NudgeSymbol> {};

}  // namespace Pelzo::Games
