#include "app/showcase/DialogHost.h"

#include "runtime/Runtime.h"

namespace Pelzo {

PELZO_REGISTER(DialogHost);

void DialogHost::Describe(Description<DialogHost>& d) {
  d.Field("dim", &DialogHost::dim, Required).Field("dialog", &DialogHost::dialog, Required);
}

void DialogHost::Show(bool autoClose) {
  Owner().SetActive(true);
  dim->Show();
  dialog->Show(autoClose);
}

void DialogHost::RegisterSubComponents() {
  RegisterSubComponent(*dim);
  RegisterSubComponent(*dialog);
  whileEnabled.Add(dialog->ComponentHidingEvent, {this, &DialogHost::Hide});
}

}  // namespace Pelzo
