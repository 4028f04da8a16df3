#pragma once

#include "runtime/text/ITextSink.h"
#include "toolkit/buttons/Pressable.h"
#include "toolkit/panels/AnimatedComponent.h"

namespace Pelzo::Casino {

/// The one message box of the account screens.
class AccountDialog : public AnimatedComponent {
 public:
  enum class DialogType {
    ConfirmExit,
    ConfirmSwitch,
    EmailAdded,
    EmailAlreadyExists,
    EmailInvalid,
    EmailLoginFailed,
    EmailMatch,
    EmailMismatch,
    EmailNotFound,
    EmailUpdated,
    PasswordIncorrect,
    PasswordLength,
    PasswordsMatch,
    PasswordMismatch,
    PasswordReset,
    PasswordUpdated,
    VerificationEmailSent,
  };

  static void Describe(Description<AccountDialog>& d);

  /// Raised when it has hidden, with the answer to a question. A message has none.
  Event<DialogType, std::optional<bool>> DialogClosedEvent;

  DialogType CurrentDialog() const { return currentDialog; }
  void SetDialogType(DialogType type, std::string_view dynamicEmail = "");

 protected:
  void ComponentHidden() override;
  void EnableStep() override;

 private:
  void Close(std::optional<bool> accepted);

  Ref<Pressable> cancelButton;
  Ref<Pressable> confirmButton;
  Ref<Pressable> dismissButton;
  Ref<ITextSink> dialogText;
  /// One of them is shown: a heading and a picture for a question, for good news and for bad.
  Ref<Object> questionLook;
  Ref<Object> successLook;
  Ref<Object> failureLook;

  DialogType currentDialog{};
  std::optional<bool> dialogAccepted;
};

}  // namespace Pelzo::Casino
