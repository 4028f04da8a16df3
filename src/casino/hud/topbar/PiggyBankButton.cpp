#include "casino/hud/topbar/PiggyBankButton.h"

#include <utility>

namespace Pelzo::Casino {

PELZO_REGISTER(PiggyBankButton);

void PiggyBankButton::Describe(Description<PiggyBankButton>& d) {
  d.Base<ImageButton>()
      .Field("PiggyBankFullSkin", &PiggyBankButton::PiggyBankFullSkin)
      .Field("PiggyBankAnims", &PiggyBankButton::PiggyBankAnims, Required);
}

PiggyBankButton::PiggyBankButton() {
  using enum PiggyBankButtonSkin;
  buttonSkins = {{PiggyBankFilling, &DefaultSkin}, {PiggyBankFull, &PiggyBankFullSkin}};
}

void PiggyBankButton::SetPiggyBankFull(bool full) {
  if (std::exchange(piggyBankFull, full) != full && IsActiveAndEnabled()) ShowState();
}

void PiggyBankButton::PlayAddAnimation() {
  if (!IsFull()) PiggyBankAnims->Play("CoinAdd", 0);
}

void PiggyBankButton::ShowState() {
  SetButtonSkin(IsFull() ? PiggyBankButtonSkin::PiggyBankFull : PiggyBankButtonSkin::PiggyBankFilling);
  PiggyBankAnims->Play(IsFull() ? "BankFull" : "Default", 0);
}

}  // namespace Pelzo::Casino
