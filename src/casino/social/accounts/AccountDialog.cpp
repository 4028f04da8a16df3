#include "casino/social/accounts/AccountDialog.h"

#include "runtime/core/Object.h"
#include "runtime/text/Markup.h"
#include "runtime/text/TextPattern.h"

namespace Pelzo::Casino {
namespace {

struct AccountMessage {
  enum Kind { Question, Success, Failure };

  AccountDialog::DialogType type;
  Kind kind;
  std::string_view text;
};

const AccountMessage& MessageOf(AccountDialog::DialogType type) {
  using enum AccountDialog::DialogType;
  using enum AccountMessage::Kind;
  static constexpr AccountMessage Rows[] = {
      {ConfirmExit, Question,
       "Are you sure?\n If you cancel without adding a password, your email will not be added to your account."},
      {ConfirmSwitch, Question,
       "Are you sure?\n Once you switch accounts you will lose all progress you've made so far with the current "
       "account."},
      {EmailAdded, Success, "$EMAIL_ADDRESS\nwas successfully added to your account."},
      {EmailAlreadyExists, Failure, "Email account already exists."},
      {EmailInvalid, Failure, "Not a valid email address."},
      {EmailLoginFailed, Failure, "No account exists for that email address or password is incorrect."},
      {EmailMatch, Failure, "New email matches current email."},
      {EmailMismatch, Failure, "Emails do not match."},
      {EmailNotFound, Failure, "No account exists for that email address."},
      {EmailUpdated, Success, "Your email address has been successfully changed."},
      {PasswordIncorrect, Failure, "The password you entered is incorrect."},
      {PasswordLength, Failure,
       "Password not long enough. Please enter a password that contains at least 6 characters."},
      {PasswordsMatch, Failure, "New password matches current password."},
      {PasswordMismatch, Failure, "Passwords do not match."},
      {PasswordReset, Success, "A reset password has been sent to the provided email address."},
      {PasswordUpdated, Success, "Your password has been successfully changed."},
      {VerificationEmailSent, Success, "A new verification email has been sent."},
  };
  return *std::ranges::find(Rows, type, &AccountMessage::type);
}

}  // namespace

PELZO_REGISTER(AccountDialog);

void AccountDialog::Describe(Description<AccountDialog>& d) {
  d.Base<AnimatedComponent>()
      .Field("cancelButton", &AccountDialog::cancelButton, Required)
      .Field("confirmButton", &AccountDialog::confirmButton, Required)
      .Field("dismissButton", &AccountDialog::dismissButton, Required)
      .Field("dialogText", &AccountDialog::dialogText, Required)
      .Field("questionLook", &AccountDialog::questionLook)
      .Field("successLook", &AccountDialog::successLook)
      .Field("failureLook", &AccountDialog::failureLook);
}

void AccountDialog::SetDialogType(DialogType type, std::string_view dynamicEmail) {
  const AccountMessage& message = MessageOf(currentDialog = type);
  const bool asks = message.kind == AccountMessage::Question;
  cancelButton->SetActive(asks);
  confirmButton->SetActive(asks);
  dismissButton->SetActive(!asks);
  SetActive(questionLook, asks);
  SetActive(successLook, message.kind == AccountMessage::Success);
  SetActive(failureLook, message.kind == AccountMessage::Failure);
  dialogText->SetText(FillPattern(message.text, {{"$EMAIL_ADDRESS", Markup::Inert(dynamicEmail)}}));
}

void AccountDialog::ComponentHidden() {
  AnimatedComponent::ComponentHidden();
  DialogClosedEvent(currentDialog, dialogAccepted);
}

void AccountDialog::EnableStep() {
  AnimatedComponent::EnableStep();
  // As in a popup, which draws them at rest though the last showing may have ended in mid-press.
  for (const auto& button : {cancelButton, confirmButton, dismissButton}) button->Enable();
  whileEnabled.Add(cancelButton->ClickEvent, {this, [this] { Close(false); }});
  whileEnabled.Add(confirmButton->ClickEvent, {this, [this] { Close(true); }});
  whileEnabled.Add(dismissButton->ClickEvent, {this, [this] { Close(std::nullopt); }});
}

// The first answer counts, though the buttons can still be hit while it hides.
void AccountDialog::Close(std::optional<bool> accepted) {
  if (HiddenOrHiding()) return;
  dialogAccepted = accepted;
  Hide();
}

}  // namespace Pelzo::Casino
