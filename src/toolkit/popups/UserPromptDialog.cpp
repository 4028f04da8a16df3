/*
 * Turns a click on either button into a recorded answer and a hide. The clicks are subscribed at
 * each enable, and both handlers end in `Close`.
 */
#include "toolkit/popups/UserPromptDialog.h"

namespace Pelzo {

PELZO_REGISTER(UserPromptDialog);

void UserPromptDialog::Describe(Description<UserPromptDialog>& d) {
  d.Base<GenericDialog>()
      .Field("AcceptButton", &UserPromptDialog::AcceptButton, Required)
      .Field("CancelButton", &UserPromptDialog::CancelButton);
}

void UserPromptDialog::EnableStep() {
  GenericDialog::EnableStep();
  whileEnabled.Add(AcceptButton->ClickEvent, {this, &UserPromptDialog::AcceptClickHandler});
  if (CancelButton) whileEnabled.Add(CancelButton->ClickEvent, {this, &UserPromptDialog::CancelClickHandler});
}

void UserPromptDialog::Close(bool accepted) {
  // Set before `Hide`, so that whatever runs during the hide can already read the answer.
  CloseMethod = accepted;
  Hide();
}

}  // namespace Pelzo
