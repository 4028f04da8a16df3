#pragma once

#include "runtime/drawing/Image.h"

namespace Pelzo {

/// The border around a game's window, whose two side trims take the game's colour.
class CabinetFrame : public Component {
 public:
  struct CabinetColor {
    static void Describe(Description<CabinetColor>& d);

    std::string GameId;
    Pelzo::Color Color{0, 0, 0, 0};
  };

  static void Describe(Description<CabinetFrame>& d);

  /// A game that is not listed gets silver.
  void SetCabinetColor(const std::string& gameId);

 private:
  Ref<Image> leftTrim;
  Ref<Image> rightTrim;
  std::vector<CabinetColor> colors;
};

}  // namespace Pelzo
