#pragma once

#include "cabinet/buttons/DashButton.h"
#include "toolkit/buttons/ExtraSkinButton.h"

namespace Pelzo {

enum class IncrementBetButtonSkin { Active, LimitReached };

/// Moves the bet one stop up or down, and has another look where it can go no further.
class IncrementBetButton : public ExtraSkinButton<DashButton, IncrementBetButtonSkin> {
 public:
  static void Describe(Description<IncrementBetButton>& d);
  IncrementBetButton();

  ButtonSkin LimitReachedSkin;
};

}  // namespace Pelzo
