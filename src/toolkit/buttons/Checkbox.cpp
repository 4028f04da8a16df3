#include "toolkit/buttons/Checkbox.h"

#include "model/CasinoModel.h"

namespace Pelzo {

PELZO_REGISTER(Checkbox);

void Checkbox::Describe(Description<Checkbox>& d) {
  d.Field("Checked", &Checkbox::Checked).Field("Unchecked", &Checkbox::Unchecked);
}

void Checkbox::SetState(CheckState newState) {
  state = newState;
  SetActive(Checked, state == CheckState::On);
  SetActive(Unchecked, state == CheckState::Off);
}

void Checkbox::PointerClicked(const PointerState&) {
  SetState(state == CheckState::On ? CheckState::Off : CheckState::On);
  Casino::CasinoModel::SetShareFlag(state == CheckState::On);
  CheckboxStateChangeEvent(state);
}

void Checkbox::EnableStep() { SetState(Casino::CasinoModel::ShareFlag() ? CheckState::On : CheckState::Off); }

}  // namespace Pelzo
