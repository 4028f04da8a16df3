#pragma once

#include "casino/social/accounts/AccountScreenView.h"
#include "toolkit/buttons/Pressable.h"
#include "toolkit/controls/InputField.h"

namespace Pelzo::Casino {

/// An account screen with up to three fields, which can be submitted once all are filled in. What was typed outlasts
/// hiding, but the lock of a request does not.
class EntryForm : public AccountScreenView {
 public:
  static void Describe(Description<EntryForm>& d);

  /// Raised by the button, and by Enter in the last field.
  Event<> FormSubmittedEvent;

  // Each is empty on a form without that field.
  std::string Entry() const { return TextOf(InputText); }
  std::string Confirmation() const { return TextOf(InputConfirmationText); }
  std::string EnteredPassword() const { return TextOf(passwordText); }

  void ResetInput();
  void DisableWhileProcessing() { SetProcessing(true); }
  void EnableAfterProcessing() { SetProcessing(false); }

 protected:
  void EnableStep() override;

 private:
  static std::string TextOf(const Ref<InputField>& field) { return field ? field->Text() : ""; }

  std::vector<InputField*> Fields() const;
  void SetProcessing(bool on);
  void ValidateTextEntry();
  void Submit();

  Ref<InputField> InputText;
  Ref<InputField> InputConfirmationText;
  /// For the password that the account has now.
  Ref<InputField> passwordText;
  Ref<Pressable> SubmitButton;
  /// Shown while the server is asked.
  Ref<Object> busySign;
};

}  // namespace Pelzo::Casino
