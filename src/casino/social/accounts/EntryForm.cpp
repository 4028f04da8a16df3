#include "casino/social/accounts/EntryForm.h"

#include "runtime/core/Object.h"

namespace Pelzo::Casino {

PELZO_REGISTER(EntryForm);

void EntryForm::Describe(Description<EntryForm>& d) {
  d.Base<AccountScreenView>()
      .Field("InputText", &EntryForm::InputText, Required)
      .Field("InputConfirmationText", &EntryForm::InputConfirmationText)
      .Field("passwordText", &EntryForm::passwordText)
      .Field("SubmitButton", &EntryForm::SubmitButton, Required)
      .Field("busySign", &EntryForm::busySign);
}

void EntryForm::ResetInput() {
  for (InputField* field : Fields()) field->SetText("");
}

void EntryForm::EnableStep() {
  for (InputField* field : Fields()) {
    whileEnabled.Add(field->ValueChangedEvent, {this, &EntryForm::ValidateTextEntry});
    whileEnabled.Add(field->SubmittedEvent, {this, &EntryForm::Submit});
  }
  whileEnabled.Add(SubmitButton->ClickEvent, {this, &EntryForm::Submit});
  EnableAfterProcessing();
}

std::vector<InputField*> EntryForm::Fields() const {
  std::vector fields{InputText.Get(), InputConfirmationText.Get(), passwordText.Get()};
  std::erase(fields, nullptr);
  return fields;
}

void EntryForm::SetProcessing(bool on) {
  for (InputField* field : Fields()) field->SetLocked(on);
  SetActive(busySign, on);
  ValidateTextEntry();
}

void EntryForm::ValidateTextEntry() {
  const auto isReady = [](const InputField* field) { return !field->IsLocked() && !field->Text().empty(); };
  SubmitButton->SetEnabledState(std::ranges::all_of(Fields(), isReady));
}

void EntryForm::Submit() {
  if (SubmitButton->EnabledState()) FormSubmittedEvent();
}

}  // namespace Pelzo::Casino
