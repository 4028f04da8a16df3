#include "cabinet/buttons/IncrementBetButton.h"

namespace Pelzo {

PELZO_REGISTER(IncrementBetButton);

void IncrementBetButton::Describe(Description<IncrementBetButton>& d) {
  d.Base<DashButton>().Field("LimitReachedSkin", &IncrementBetButton::LimitReachedSkin);
}

IncrementBetButton::IncrementBetButton() {
  using enum IncrementBetButtonSkin;
  buttonSkins = {{Active, &DefaultSkin}, {LimitReached, &LimitReachedSkin}};
}

}  // namespace Pelzo
